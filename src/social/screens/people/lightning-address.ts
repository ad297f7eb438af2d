/** As an e-mail address looks; empty for none. */
export const isLightningAddress = (text: string): boolean =>
  text === '' || /^[^\s@]+@[^\s@]+$/.test(text);

export const MAX_LIGHTNING_ADDRESS = 96;

/** True for an address in the form of an e-mail address, and for an empty text. */
export const isLightningAddress = (text: string): boolean =>
  text === '' || /^[^\s@]+@[^\s@]+$/.test(text);

export const MAX_LIGHTNING_ADDRESS = 96;

import { lazySheet } from '../ui/lazy-screen.ts';

/** The Lightning wallet over any screen; its code comes when it is opened. */
export const LightningSheet = lazySheet(
  async () => (await import('./wallet/LightningWalletSheet.tsx')).LightningWalletSheet,
);

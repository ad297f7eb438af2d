import { lazySheet } from '../ui/lazy-screen.ts';

/** The Lightning wallet as a sheet above any screen. Its code is loaded when it is first opened. */
export const LightningSheet = lazySheet(
  async () => (await import('./wallet/LightningWalletSheet.tsx')).LightningWalletSheet,
);

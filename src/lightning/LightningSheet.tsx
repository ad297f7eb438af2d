import { type ComponentProps, lazy, Suspense } from 'react';

const WalletSheet = lazy(async () => ({
  default: (await import('./wallet/LightningWalletSheet.tsx')).LightningWalletSheet,
}));

/** The Lightning wallet over any screen; its code comes when it is opened. */
export const LightningSheet = (props: ComponentProps<typeof WalletSheet>) => (
  <Suspense>
    <WalletSheet {...props} />
  </Suspense>
);

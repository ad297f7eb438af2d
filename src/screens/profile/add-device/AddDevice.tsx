import { useEffect, useSyncExternalStore } from 'react';
import { parsePairOffer } from '../../../core/pairing.ts';
import { subscribeAppState } from '../../../platform/app-state.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { ScanQR } from '../../../ui/qr/ScanQR.tsx';
import { ConfirmPanel } from './ConfirmPanel.tsx';
import type { Handoff } from './handoff.ts';
import { SealedPhrasePanel } from './SealedPhrasePanel.tsx';

type Props = { readonly handoff: Handoff; readonly sessionToken: SessionToken };

/** The panel of the stage at which the hand-off stands. */
export function AddDevice({ handoff, sessionToken }: Props) {
  const { endAddDevice, endOutOfSight, takeOffer, runHandoff } = handoff;
  const pairing = useSyncExternalStore(handoff.subscribe, handoff.get);

  useEffect(() => {
    const unsubscribe = subscribeAppState(endOutOfSight);
    return () => {
      unsubscribe();
      endAddDevice();
    };
  }, [endOutOfSight, endAddDevice]);

  switch (pairing.pairStage) {
    case 'none':
      return null;
    case 'scan':
      return (
        <ScanQR
          match={(text) => parsePairOffer(text)?.eph}
          onScan={takeOffer}
          onClose={endAddDevice}
        />
      );
    case 'confirm':
      return (
        <ConfirmPanel
          {...pairing}
          onConfirm={() => void runHandoff(sessionToken)}
          onClose={endAddDevice}
        />
      );
    case 'show':
      return <SealedPhrasePanel {...pairing} onClose={endAddDevice} />;
  }
}

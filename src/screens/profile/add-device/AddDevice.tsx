/*
 * Draws the screen for the stage that the `Handoff` is in: the scanner, the confirmation or the
 * code to show, and nothing at 'none'. It keeps no state of its own; scans, confirmations and
 * closing go back to the handoff, whose change then renders the next screen.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { parsePairOffer } from '../../../core/pairing.ts';
import { t } from '../../../i18n/translate.ts';
import { subscribeAppState } from '../../../platform/app-state.ts';
import type { SessionToken } from '../../../platform/wallet-core.ts';
import { FullScreenPanel } from '../../../ui/components/FullScreenPanel.tsx';
import { ScanQR } from '../../../ui/qr/ScanQR.tsx';
import { ConfirmStep } from './ConfirmStep.tsx';
import type { Handoff } from './handoff.ts';
import { ShowStep } from './ShowStep.tsx';

type Props = { readonly handoff: Handoff; readonly sessionToken: SessionToken };

/** Leads the user through all steps of moving his wallet to another phone. */
export function AddDevice({ handoff, sessionToken }: Props) {
  // Called without their object, so these functions must not rely on `this`. The effect below
  // needs them to stay the same between renders.
  const { endAddDevice, endOutOfSight, takeOffer, runHandoff } = handoff;
  const pairing = useSyncExternalStore(handoff.subscribe, handoff.get);

  // Unmounting also ends the pairing. Unsubscribing comes first, so that no change of app state
  // reaches a pairing that has ended.
  useEffect(() => {
    const unsubscribe = subscribeAppState(endOutOfSight);
    return () => {
      unsubscribe();
      endAddDevice();
    };
  }, [endOutOfSight, endAddDevice]);

  // Must stay below the hooks, which React needs to run in the same order on every render.
  if (pairing.pairStage === 'none') return null;
  return (
    <>
      {/* The panel is open behind the scanner, so that the next step appears at once. */}
      <FullScreenPanel onClose={endAddDevice}>
        {pairing.pairStage === 'confirm' && (
          <ConfirmStep
            {...pairing}
            onConfirm={() => void runHandoff(sessionToken)}
            onCancel={endAddDevice}
          />
        )}
        {pairing.pairStage === 'show' && <ShowStep {...pairing} onDone={endAddDevice} />}
      </FullScreenPanel>
      {pairing.pairStage === 'scan' && (
        <ScanQR
          hint={t('Point at the code on your new device')}
          match={(text) => parsePairOffer(text)?.eph}
          onScan={takeOffer}
          onClose={endAddDevice}
        />
      )}
    </>
  );
}

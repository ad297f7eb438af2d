/*
 * Joins the nearby button to the receiving sheet, asking for the relay's permissions where they
 * are missing.
 */
import { useState } from 'react';
import { t } from '../../i18n/translate.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import { NearbyButton } from './NearbyButton.tsx';
import { NearbyReceiveSheet } from './NearbyReceiveSheet.tsx';
import { requestRelayPerms } from './nearby-state.ts';

type Props = { readonly onReceived: (packet: SignedPacket) => void };

/** A button that takes a signed payment from a phone nearby. */
export function TakeNearby({ onReceived }: Props) {
  // Closing unmounts the sheet, so its component state doesn't carry over to the next opening. The
  // received packet goes straight to the parent and isn't kept here.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <NearbyButton
        title={t('Take from a nearby phone')}
        allowTitle={t('Allow Nearby devices to receive')}
        requestPerms={requestRelayPerms}
        onOpen={() => setIsOpen(true)}
      />
      {isOpen && <NearbyReceiveSheet onClose={() => setIsOpen(false)} onReceived={onReceived} />}
    </>
  );
}

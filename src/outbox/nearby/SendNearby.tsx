/*
 * Joins the nearby button to the hand-off sheet, asking for the holder's permissions where they
 * are missing.
 */
import { useState } from 'react';
import { t } from '../../i18n/translate.ts';
import { NearbyButton } from './NearbyButton.tsx';
import { NearbyHandoffSheet } from './NearbyHandoffSheet.tsx';
import { requestHolderPerms } from './nearby-state.ts';

/** A button that hands this signed payment to a phone nearby. */
export function SendNearby({ envelope }: { readonly envelope: string }) {
  // Closing unmounts the sheet, so the next opening starts again with the consent question's
  // component state reset.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <NearbyButton
        title={t('Send to a nearby phone')}
        allowTitle={t('Allow Nearby devices to send')}
        requestPerms={requestHolderPerms}
        onOpen={() => setIsOpen(true)}
      />
      {isOpen && <NearbyHandoffSheet envelope={envelope} onClose={() => setIsOpen(false)} />}
    </>
  );
}

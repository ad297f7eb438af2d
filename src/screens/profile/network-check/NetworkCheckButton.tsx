/*
 * Holds the flag that mounts the network check; since mounting starts the check, every opening
 * begins a new one.
 */
import { useState } from 'react';
import { useGate } from '../../../core/gates.ts';
import { t } from '../../../i18n/translate.ts';
import { BorderedButton } from '../../../ui/components/BorderedButton.tsx';
import type { AccountMap } from '../../../wallet/accounts.ts';
import { NetworkCheck } from './NetworkCheck.tsx';

/** Opens the network check. It is shown only in the advanced mode. */
export function NetworkCheckButton({ accounts }: { readonly accounts: AccountMap }) {
  const isAdvanced = useGate('advanced');
  const [isOpen, setIsOpen] = useState(false);
  // Must come after both hooks, because React needs the same hooks in every render. If the gate
  // closes while the panel is open, the panel goes too.
  if (!isAdvanced) return null;
  return (
    <>
      <BorderedButton
        title={t('Network Check')}
        accessibilityLabel={t('Check balance providers')}
        onPress={() => setIsOpen(true)}
        style={{ marginTop: 24 }}
      />
      {isOpen && <NetworkCheck accounts={accounts} onClose={() => setIsOpen(false)} />}
    </>
  );
}

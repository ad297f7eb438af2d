/*
 * Shows switches whose state lives in the shared `advancedFlags` store, not in the component. A
 * press writes a flag, and the store's subscription then renders the rows again. The first switch
 * controls whether the others are shown, and some of them also depend on the deployment.
 */
import { useSyncExternalStore } from 'react';
import { PushNotifyRow } from '../../chat/notifications/PushNotifyRow.tsx';
import { advancedFlags, setAdvancedFlag } from '../../core/advanced-flags.ts';
import { t } from '../../i18n/translate.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { settings } from '../../settings.ts';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { SwitchRow } from '../../ui/components/SwitchRow.tsx';
import { toast } from '../../ui/toast.tsx';

type Props = {
  readonly sessionToken: SessionToken;
  /** Null if the deployment has no gold packets. */
  readonly onOpenPackets: (() => void) | null;
};

/** Settings for advanced users. */
export function AdvancedSection({ sessionToken, onOpenPackets }: Props) {
  // React compares the results of `get` by identity, so it must return the same object until a
  // flag changes; a new one on each call would cause endless rendering.
  const { enabled, devHosts, redpacket } = useSyncExternalStore(
    advancedFlags.subscribe,
    advancedFlags.get,
  );
  return (
    <>
      <SectionLabel>{t('Advanced')}</SectionLabel>
      <GroupedList>
        <SwitchRow
          title={t('Advanced Mode')}
          caption={t('Early modules and unfeatured Reviv apps. Nothing about your wallet changes.')}
          isOn={enabled}
          onPress={() => setAdvancedFlag('enabled', !enabled)}
        />
        {enabled && settings.accountsOrigin !== '' && (
          <SwitchRow
            title={t('Show unfeatured apps')}
            isOn={devHosts}
            onPress={() => setAdvancedFlag('devHosts', !devHosts)}
          />
        )}
        {enabled && <PushNotifyRow sessionToken={sessionToken} />}
        {enabled && onOpenPackets && (
          <SwitchRow
            title={t('Gold packets')}
            caption={t('Gift links anyone can claim from chat or a QR code.')}
            isOn={redpacket}
            leadsOn
            onPress={redpacket ? onOpenPackets : turnPacketsOn}
          />
        )}
      </GroupedList>
    </>
  );
}

/**
 * Handles only the first press on the packets row. Once the flag is true, the row renders with
 * `onOpenPackets` instead, so the next press opens the packets and this row can't turn them off.
 */
function turnPacketsOn(): void {
  setAdvancedFlag('redpacket', true);
  toast(t('Turned on - tap the row to open.'));
}

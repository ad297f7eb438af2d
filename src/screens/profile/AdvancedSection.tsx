import { useSyncExternalStore } from 'react';
import { getAdvanced, setAdvancedFlag, subscribeAdvanced } from '../../core/advanced-flags.ts';
import { t } from '../../i18n/translate.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { PushNotifyRow } from './pay/PushNotifyRow.tsx';
import { SwitchRow } from './SwitchRow.tsx';

/** What isn't for everybody. */
export function AdvancedSection({ sessionToken }: { readonly sessionToken: SessionToken }) {
  const { enabled } = useSyncExternalStore(subscribeAdvanced, getAdvanced);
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
        {enabled && <PushNotifyRow sessionToken={sessionToken} />}
      </GroupedList>
    </>
  );
}

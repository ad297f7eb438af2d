import { StyleSheet, Text } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { ActivityRow } from '../activity/ActivityRow.tsx';
import type { CoinHistory } from './coin-family.ts';
import type { Holding } from './coin-page.ts';
import { EntryRow } from './EntryRow.tsx';

type Props = {
  readonly asset: SendAsset;
  readonly history: CoinHistory;
  readonly holding: Holding | undefined;
  readonly onOpen: (item: ActivityItem) => void;
};

export function CoinHistorySection({ asset, history, holding = {}, onOpen }: Props) {
  const { idEnds } = history;
  const { entries = [] } = holding;
  const notice = describeState(holding, asset);
  return (
    <>
      <SectionLabel>{t('Activity')}</SectionLabel>
      {notice && <Notice text={notice} />}
      {entries.length > 0 && (
        <GroupedList inset={60}>
          {entries.map((entry, at) =>
            'hash' in entry ? (
              // biome-ignore lint/suspicious/noArrayIndexKey: a transaction may have several entries
              <ActivityRow key={`${entry.hash} ${at}`} r={entry} onOpen={onOpen} />
            ) : (
              // biome-ignore lint/suspicious/noArrayIndexKey: the same
              <Contained key={`${entry.txid} ${at}`} name="coin entry" of={entry}>
                <EntryRow entry={entry} asset={asset} idEnds={idEnds} />
              </Contained>
            ),
          )}
        </GroupedList>
      )}
    </>
  );
}

function describeState({ entries, isUnread }: Holding, { symbol }: SendAsset): string | null {
  if (isUnread) return t('Could not load activity');
  if (!entries) return t('Loading…');
  return entries.length > 0 ? null : t('No {symbol} activity yet.', { symbol });
}

function Notice({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  return <Text style={styles.notice}>{text}</Text>;
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    notice: { ...TYPE.secondary, color: muted, textAlign: 'center', paddingVertical: space.lg },
  });

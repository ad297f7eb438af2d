/*
 * Lists a wallet's activity in one coin, with payments under way above the entries of the history.
 * The known entries, and the chain whose history is still awaited, go into useUnderWay, which
 * returns the payments to show on top. The holding also decides the notice above the list, which
 * tells of loading, of a failure or of an empty history. Without a history and without payments
 * under way, nothing is rendered.
 */
import { useMemo } from 'react';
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
import type { CoinHistory, HistoryEntry } from './coin-family.ts';
import type { Holding } from './coin-page.ts';
import { EntryRow } from './EntryRow.tsx';
import { UnderWayRow } from './UnderWayRow.tsx';
import { useUnderWay } from './use-under-way.ts';

type Props = {
  readonly asset: SendAsset;
  /** The address of the displayed wallet. */
  readonly address: string;
  /** Null if no service has the history of this coin. The section then shows only pending payments. */
  readonly history: CoinHistory | null;
  readonly holding: Holding | undefined;
  readonly onOpen: (item: ActivityItem) => void;
};

export function CoinHistorySection({ asset, address, history, holding = {}, onOpen }: Props) {
  const { entries = NONE } = holding;
  // True only until the first outcome: both entries, even an empty list, and a failed read end the
  // wait.
  const isAwaited = !!history && !holding.entries && !holding.isUnread;
  // Memoized so that useUnderWay gets the same array until the flag or the chain changes. A plain
  // literal would be a new array at each render.
  const awaitedChains = useMemo(
    () => (isAwaited ? [asset.chainId] : []),
    [isAwaited, asset.chainId],
  );
  const underWay = useUnderWay(address, entries, awaitedChains, asset.key);
  // This return must stay below the hooks, because React needs the same hooks to run at each
  // render.
  if (!history && underWay.length === 0) return null;
  const notice = history && describeState(holding, asset, underWay.length > 0);
  return (
    <>
      <SectionLabel>{t('Activity')}</SectionLabel>
      {notice && <Notice text={notice} />}
      {entries.length + underWay.length > 0 && (
        <GroupedList inset={60}>
          {underWay.map((one) => (
            <Contained key={one.id} name="payment under way" of={one}>
              <UnderWayRow underWay={one} asset={asset} />
            </Contained>
          ))}
          {entries.map((entry, at) =>
            'hash' in entry ? (
              // biome-ignore lint/suspicious/noArrayIndexKey: a transaction may have several entries
              <ActivityRow key={`${entry.hash} ${at}`} r={entry} onOpen={onOpen} />
            ) : (
              // biome-ignore lint/suspicious/noArrayIndexKey: a transaction may have several entries
              <Contained key={`${entry.txid} ${at}`} name="coin entry" of={entry}>
                <EntryRow entry={entry} asset={asset} idEnds={history?.idEnds} />
              </Contained>
            ),
          )}
        </GroupedList>
      )}
    </>
  );
}

/**
 * One shared array, so that missing entries keep the same identity between renders, which a
 * default of [] would not.
 */
const NONE: readonly HistoryEntry[] = [];

/**
 * The failure is tested first, so it is told even if entries from an earlier read are still listed
 * below it. An empty list gives the "No activity yet" text only if no payment is under way; with
 * one, the result is null and the list speaks for itself.
 */
function describeState(
  { entries, isUnread }: Holding,
  { symbol }: SendAsset,
  hasOthers: boolean,
): string | null {
  if (isUnread) return t('Could not load activity');
  if (!entries) return t('Loading…');
  return entries.length > 0 || hasOthers ? null : t('No {symbol} activity yet.', { symbol });
}

function Notice({ text }: { readonly text: string }) {
  const styles = useStyles(makeStyles);
  return <Text style={styles.notice}>{text}</Text>;
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    notice: { ...TYPE.secondary, color: muted, textAlign: 'center', paddingVertical: space.lg },
  });

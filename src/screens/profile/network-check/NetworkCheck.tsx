/*
 * Shows the progress of a balance check as a list with a summary line above it. The check starts
 * when the panel is mounted and hands over a complete new list of rows after each result, which
 * replaces the old one in the state. The summary and the rows are both worked out from that list,
 * so they can't disagree. Unmounting the panel stops the check.
 */
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { FullScreenPanel } from '../../../ui/components/FullScreenPanel.tsx';
import { Spinner } from '../../../ui/components/Spinner.tsx';
import { TextButton } from '../../../ui/components/TextButton.tsx';
import { Check, Close } from '../../../ui/icons/icons.tsx';
import { useStyles, useT } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import { PanelBar } from '../PanelBar.tsx';
import { type CheckRow, runNetworkCheck } from './run-network-check.ts';

type Props = { readonly accounts: AccountMap; readonly onClose: () => void };

/** Checks for every asset whether its balance can be read. Closing the panel stops the check. */
export function NetworkCheck({ accounts, onClose }: Props) {
  const styles = useStyles(makeStyles);
  const [rows, setRows] = useState<readonly CheckRow[]>([]);
  // `runNetworkCheck` returns its stop function, which React calls on unmount and before the
  // effect runs again. The effect depends on the identity of `accounts`, so a caller that passes a
  // new object on every render would restart the check each time. The first rows arrive during the
  // effect, so the list is empty only in the first render.
  useEffect(() => runNetworkCheck(accounts, setRows), [accounts]);
  return (
    <FullScreenPanel onClose={onClose}>
      <PanelBar title={t('Network Check')}>
        <TextButton
          title={t('Close')}
          accessibilityLabel={t('Close network check')}
          onPress={onClose}
        />
      </PanelBar>
      <FlatList
        // Lets the keyboard scroll the list, which has no buttons.
        tabIndex={0}
        data={rows}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => <Row row={item} />}
        ListHeaderComponent={<Text style={styles.summary}>{summarise(rows)}</Text>}
        initialNumToRender={20}
        contentContainerStyle={styles.rows}
      />
    </FullScreenPanel>
  );
}

/**
 * Failed rows count as done but not as OK. With 30 rows of which 18 are pending it says 12/30;
 * when none is pending and 2 have failed it says 28 of 30. An empty list counts as finished and
 * gives the second text with zeros.
 */
function summarise(rows: readonly CheckRow[]): string {
  const total = rows.length;
  const done = rows.filter(({ state }) => state !== 'pending').length;
  if (done < total) return t('Checking providers… {done}/{total}', { done, total });
  const ok = rows.filter(({ state }) => state === 'ok').length;
  return t('{ok} of {total} providers OK', { ok, total });
}

/**
 * Kept in English and translated in `Row`, because this constant is built once, when the module
 * loads. The type demands a text for every state.
 */
const STATE_TEXTS: Readonly<Record<CheckRow['state'], string>> = en({
  ok: 'working',
  fail: 'failed',
  pending: 'checking',
});

/**
 * `accessible` makes the row a single element for a screen reader, which reads the label in place
 * of the icon and texts. The state must therefore be in the label; the detail is not.
 */
function Row({ row }: { readonly row: CheckRow }) {
  const styles = useStyles(makeStyles);
  const { red } = useT();
  const { symbol, label: chain, state, detail } = row;
  return (
    <View
      accessible
      accessibilityLabel={t('{symbol} on {chain}, {state}', {
        symbol,
        chain,
        state: t(STATE_TEXTS[state]),
      })}
      style={styles.row}
    >
      <View style={styles.icon}>
        {state === 'ok' && <Check size={18} />}
        {state === 'fail' && <Close size={18} color={red} />}
        {state === 'pending' && <Spinner isStill />}
      </View>
      <View style={styles.main}>
        <Text numberOfLines={1} style={styles.name}>
          {`${symbol} · ${chain}`}
        </Text>
        {detail !== '' && (
          <Text numberOfLines={2} style={[styles.detail, state === 'fail' && styles.failed]}>
            {detail}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * `failed` is applied after `detail`, so its red replaces the muted colour.
 */
const makeStyles = ({ text, muted, red, space }: ThemeTokens) =>
  StyleSheet.create({
    rows: { padding: space.gutter },
    summary: { ...TYPE.bodyEmphasis, color: text, marginBottom: space.md },
    row: { flexDirection: 'row', gap: space.md, paddingVertical: space.sm },
    icon: { width: 24, alignItems: 'center', paddingTop: 2 },
    main: { flex: 1, gap: 2 },
    name: { ...TYPE.body, color: text },
    detail: { ...TYPE.monoBody, color: muted },
    failed: { color: red },
  });

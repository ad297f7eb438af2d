/*
 * Loads the log once on mount, lists it, and offers to copy or clear it. All of this works on one
 * state, `entries`: null means still loading, an empty array means nothing was logged. Copying
 * takes this state and not the stored log, so the text matches the list on the screen.
 */
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text } from 'react-native';
import { clearDiag, type DiagEntry, diagMark, loadDiag } from '../../core/diagnostics.ts';
import { t } from '../../i18n/translate.ts';
import { writeClipboard } from '../../platform/clipboard.ts';
import { FullScreenPanel } from '../../ui/components/FullScreenPanel.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { PanelBar } from './PanelBar.tsx';

/** Shows the app's log as it was when the panel was opened. */
export function Diagnostics({ onClose }: { readonly onClose: () => void }) {
  const styles = useStyles(makeStyles);
  /** Null while the log is loading. */
  const [entries, setEntries] = useState<readonly DiagEntry[] | null>(null);

  useEffect(() => {
    // The load may finish after the panel was closed; the flag then keeps its result from being
    // set on an unmounted component.
    let isOpen = true;
    void loadDiag().then((stored) => isOpen && setEntries(stored));
    diagMark('diag-open');
    return () => {
      isOpen = false;
    };
  }, []);

  // The list shows its own copy, so clearing the stored log alone would leave the old lines
  // visible. An empty array, unlike null, brings up 'no entries'.
  function clear(): void {
    clearDiag();
    setEntries([]);
  }

  return (
    <FullScreenPanel onClose={onClose}>
      <PanelBar title={t('Diagnostics')}>
        <TextButton
          title={t('Copy')}
          accessibilityLabel={t('Copy diagnostics')}
          onPress={() => void copyEntries(entries ?? [])}
        />
        <TextButton
          title={t('Clear')}
          accessibilityLabel={t('Clear diagnostics')}
          onPress={clear}
        />
        <TextButton
          title={t('Close')}
          accessibilityLabel={t('Close diagnostics')}
          onPress={onClose}
        />
      </PanelBar>
      <FlatList
        data={entries}
        keyExtractor={(_, at) => String(at)}
        renderItem={({ item }) => (
          <Text selectable style={styles.line}>
            {item.msg}
          </Text>
        )}
        ListEmptyComponent={entries && <Text style={styles.line}>{t('no entries')}</Text>}
        initialNumToRender={40}
        contentContainerStyle={styles.lines}
      />
    </FullScreenPanel>
  );
}

/**
 * A refused write ends in an error toast and not in a rejection, as the caller drops the promise
 * with `void`.
 */
async function copyEntries(entries: readonly DiagEntry[]): Promise<void> {
  try {
    await writeClipboard(entriesToText(entries));
    toast(t('Diagnostics copied'), 'ok');
  } catch {
    toast(t('Could not copy.'), 'error');
  }
}

/**
 * An empty log still gives one line, 'no entries' stamped with time 0, the start of the Unix
 * epoch. `toISOString` throws on an invalid time, so the call belongs inside the `try` of
 * `copyEntries`.
 */
function entriesToText(entries: readonly DiagEntry[]): string {
  const copied = entries.length > 0 ? entries : [{ t: 0, msg: 'no entries' }];
  return copied.map((entry) => `[${new Date(entry.t).toISOString()}] ${entry.msg}`).join('\n');
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    lines: { gap: space.sm, padding: space.gutter },
    line: { ...TYPE.monoBody, color: muted },
  });

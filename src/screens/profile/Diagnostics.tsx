import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { clearDiag, type DiagEntry, diagMark, loadDiag } from '../../core/diagnostics.ts';
import { t } from '../../i18n/translate.ts';
import { writeClipboard } from '../../platform/clipboard.ts';
import { GoldText } from '../../ui/components/GoldText.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { ToastHost, toast } from '../../ui/toast.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { FullScreenPanel } from './FullScreenPanel.tsx';

/** The app's log as it stood when this was opened. */
export function Diagnostics({ onClose }: { readonly onClose: () => void }) {
  const styles = useStyles(makeStyles);
  /** Null while it is read. */
  const [entries, setEntries] = useState<readonly DiagEntry[] | null>(null);

  useEffect(() => {
    let isOpen = true;
    void loadDiag().then((stored) => isOpen && setEntries(stored));
    diagMark('diag-open');
    return () => {
      isOpen = false;
    };
  }, []);

  function clear(): void {
    clearDiag();
    setEntries([]);
  }

  return (
    <FullScreenPanel onClose={onClose}>
      <View style={styles.bar}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('Diagnostics')}
        </Text>
        <BarButton
          title={t('Copy')}
          accessibilityLabel={t('Copy diagnostics')}
          onPress={() => void copyEntries(entries ?? [])}
        />
        <BarButton title={t('Clear')} accessibilityLabel={t('Clear diagnostics')} onPress={clear} />
        <BarButton
          title={t('Close')}
          accessibilityLabel={t('Close diagnostics')}
          onPress={onClose}
        />
      </View>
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
      {/* The shell's toasts lie below the panel. */}
      <ToastHost />
    </FullScreenPanel>
  );
}

async function copyEntries(entries: readonly DiagEntry[]): Promise<void> {
  try {
    await writeClipboard(entriesToText(entries));
    toast(t('Diagnostics copied'), 'ok');
  } catch {
    toast(t('Could not copy.'), 'error');
  }
}

function entriesToText(entries: readonly DiagEntry[]): string {
  const copied = entries.length > 0 ? entries : [{ t: 0, msg: 'no entries' }];
  return copied.map((entry) => `[${new Date(entry.t).toISOString()}] ${entry.msg}`).join('\n');
}

type BarButtonProps = {
  readonly title: string;
  readonly accessibilityLabel: string;
  readonly onPress: () => void;
};

function BarButton({ title, accessibilityLabel, onPress }: BarButtonProps) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={styles.button}
    >
      <GoldText text={title} style={styles.buttonTitle} />
    </PressableScale>
  );
}

const makeStyles = ({ text, muted, line, space }: ThemeTokens) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: space.sm,
      paddingVertical: space.xs,
      paddingLeft: space.gutter,
      paddingRight: space.sm,
      borderBottomWidth: 1,
      borderBottomColor: line,
    },
    title: { ...TYPE.screenTitle, flexGrow: 1, color: text },
    button: { minHeight: 44, justifyContent: 'center', paddingHorizontal: space.sm },
    buttonTitle: TYPE.bodyEmphasis,
    lines: { gap: space.sm, padding: space.gutter },
    line: { ...TYPE.monoBody, color: muted },
  });

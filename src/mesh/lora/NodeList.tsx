/*
 * Draws the found nodes as rows of buttons and reports the id of the tapped one through
 * `onChoose`. It keeps no state: the parent supplies the nodes and says when pairing runs, which
 * dims and blocks all rows at once.
 */
import { StyleSheet, Text } from 'react-native';
import { t } from '../../i18n/translate.ts';
import type { NodeScanEntry } from '../../platform/meshtastic/meshtastic.ts';
import { GroupedList } from '../../ui/components/GroupedList.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { SheetNote } from './SheetNote.tsx';

type Props = {
  readonly nodes: readonly NodeScanEntry[];
  /**
   * While this is true no row reacts, so a second tap can't start another pairing beside the
   * first.
   */
  readonly isPairing: boolean;
  readonly onChoose: (id: string) => void;
};

/** Lists the nodes that were found, so that the user can choose one. */
export function NodeList({ nodes, isPairing, onChoose }: Props) {
  const styles = useStyles(makeStyles);
  // A node without a name is shown, and read out, by its id. The signal strength is compared with
  // undefined, so that a reading of 0 would still appear.
  return (
    <>
      <SheetNote>
        {t('Tap a node to pair. Names come from the node; nothing identifying is ever sent.')}
      </SheetNote>
      <GroupedList>
        {nodes.map(({ id, name = id, rssi }) => (
          <PressableScale
            key={id}
            accessibilityRole="button"
            accessibilityLabel={t('Pair with {name}', { name })}
            disabled={isPairing}
            onPress={() => onChoose(id)}
            style={[styles.row, isPairing && styles.disabled]}
          >
            <Text style={styles.name}>{name}</Text>
            {rssi !== undefined && <Text style={styles.strength}>{`${rssi} dBm`}</Text>}
          </PressableScale>
        ))}
      </GroupedList>
      {isPairing && <SheetNote>{t('Pairing…')}</SheetNote>}
    </>
  );
}

/**
 * The name takes all free width, which pushes the strength to the row's end. The `disabled` style
 * changes the look alone; the button's `disabled` property is what stops taps.
 */
const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: space.md,
      minHeight: 48,
      paddingVertical: space.md,
      paddingHorizontal: space.lg,
    },
    disabled: { opacity: 0.5 },
    name: { ...TYPE.bodyEmphasis, color: text, flex: 1 },
    strength: { ...TYPE.secondary, color: muted },
  });

/*
 * Draws one transaction from the search results as a row: the shortened hash, and below it the
 * token or chain with the direction. A press hands the whole item back to the caller, which
 * decides what opens.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { ActivityItem } from '../../../wallet/activity/activity-item.ts';
import { chainLabel } from '../../../wallet/evm-chains.ts';
import { symbolOf } from '../activity/describe-item.ts';

type Props = { readonly item: ActivityItem; readonly onOpen: (item: ActivityItem) => void };

export function FoundTransaction({ item, onOpen }: Props) {
  const styles = useStyles(makeStyles);
  // The row knows two directions: "in" reads as received, and any other value as sent.
  const { hash, chainId, direction } = item;
  // A token transfer goes by its symbol. Other kinds, and tokens whose symbol comes back empty,
  // fall through to the chain's label.
  const subject = (item.kind === 'token' && symbolOf(item)) || chainLabel(chainId);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('Transaction {hash}', { hash: hash.slice(0, 12) })}
      onPress={() => onOpen(item)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <Text style={styles.hash}>{shortAddr(hash, 10, 8)}</Text>
      <Text style={styles.details}>
        {`${subject} · ${direction === 'in' ? t('Received') : t('Sent')}`}
      </Text>
    </Pressable>
  );
}

/**
 * The pressed style comes after the row's in the array and sets only a background, so the layout
 * stays still under the finger.
 */
const makeStyles = ({ text, muted, goldDim, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { minHeight: 56, justifyContent: 'center', padding: space.md },
    pressed: { backgroundColor: goldDim },
    hash: { ...TYPE.monoBody, color: text },
    details: { ...TYPE.caption, color: muted },
  });

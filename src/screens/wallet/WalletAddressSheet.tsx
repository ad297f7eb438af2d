/*
 * Lists the wallets of one asset in a sheet, where pressing a row reports it through onSelect and
 * then closes the sheet. If the caller passes onEdit, each row also gets a pencil and a long
 * press, both of which report the row for renaming and leave closing to the caller. The sheet
 * holds no selection of its own: the highlighted row comes from isCurrent in the data.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { onHold } from '../../platform/hold.ts';
import { CoinIcon } from '../../ui/CoinIcon.tsx';
import { makeAssetRowStyles } from '../../ui/components/asset-row.ts';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { Spinner } from '../../ui/components/Spinner.tsx';
import { Pencil } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import type { AddressRow } from '../../wallet/wallet-rows.ts';
import { BalanceText } from './home/RowBalance.tsx';
import { Tag } from './home/Tag.tsx';

type Props = {
  readonly visible: boolean;
  readonly title: string;
  /** The name of rows without a label. */
  readonly coinSymbol: string;
  /**
   * Shown in the given order. The ids serve as React keys, so they must be unique.
   */
  readonly rows: readonly AddressRow[];
  /**
   * Gets the whole row, not only its id.
   */
  readonly onSelect: (row: AddressRow) => void;
  /** Also called after the user has selected a row. */
  readonly onClose: () => void;
  /** Absent if rows can't be renamed. */
  readonly onEdit?: (row: AddressRow) => void;
};

/** A sheet for selecting one of several wallets of the same asset. */
export function WalletAddressSheet({ visible, title, onClose, ...list }: Props) {
  // Comes before the early return, because React needs the same hooks in the same order on each
  // render, whether the sheet is visible or not.
  const styles = useStyles(makeStyles);
  if (!visible) return null;
  return (
    <FittedSheet onClose={onClose} closeLabel={t('Close {title} sheet', { title })}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={styles.scroller}
        contentContainerStyle={styles.rows}
      >
        {list.rows.map((row) => (
          <Row key={row.id} row={row} onClose={onClose} {...list} />
        ))}
      </ScrollView>
    </FittedSheet>
  );
}

/**
 * Taken from the sheet's props, so that the callbacks of a row can't drift from those of the
 * sheet.
 */
type RowProps = Pick<Props, 'coinSymbol' | 'onSelect' | 'onClose' | 'onEdit'> & {
  readonly row: AddressRow;
};

/**
 * Draws one wallet. The name, address and balance are worked out once, for the visible texts as
 * well as for the spoken label.
 */
function Row({ row, coinSymbol, onSelect, onClose, onEdit }: RowProps) {
  const layout = useStyles(makeAssetRowStyles);
  const styles = useStyles(makeStyles);
  const { label, shortAddress, balanceText, pendingText, isUnread, stale, watchOnly, isCurrent } =
    row;
  // With || an empty label also falls back to the coin symbol, not only null.
  const name = label || coinSymbol;
  // A missing balance has two meanings: still loading if the row is unread, otherwise not
  // obtainable. An amount that is present is spoken as it is.
  const balance = balanceText ?? t(isUnread ? 'Loading' : 'Unavailable');
  // The label replaces the texts inside the button for a screen reader, so it has to name the
  // wallet in full, such as "Savings, bc1qex…xample, Unavailable".
  const spoken = `${name}, ${shortAddress}, ${balance}`;

  // The row is reported before the sheet closes. Since onClose also follows a selection, a caller
  // can't read it as a cancellation.
  function select(): void {
    onSelect(row);
    onClose();
  }

  // The pencil is beside the selecting button, not inside it, so pressing it doesn't select the
  // wallet. Without onEdit the pencil, the long press and the spoken hint about renaming are all
  // left out. An unread row shows a still spinner in place of the amount.
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={onEdit ? t('{wallet}, pencil renames', { wallet: spoken }) : spoken}
        aria-pressed={isCurrent}
        onPress={select}
        {...(onEdit && onHold(() => onEdit(row)))}
        style={({ pressed }) => [
          layout.row,
          styles.choice,
          isCurrent && styles.current,
          pressed && styles.pressed,
        ]}
      >
        <CoinIcon symbol={coinSymbol} size={34} />
        <View style={layout.names}>
          <View style={styles.heading}>
            <Text numberOfLines={1} style={[layout.symbol, styles.name]}>
              {name}
            </Text>
            {watchOnly && <Tag>{t('WATCH')}</Tag>}
          </View>
          <Text numberOfLines={1} style={layout.name}>
            {shortAddress}
          </Text>
        </View>
        <View style={styles.amounts}>
          {isUnread ? <Spinner isStill /> : <BalanceText amount={balanceText} isStale={stale} />}
          {pendingText && <Text style={styles.pending}>{pendingText}</Text>}
        </View>
      </Pressable>
      {onEdit && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('Rename wallet')}
          onPress={() => onEdit(row)}
          style={({ pressed }) => [styles.pencil, pressed && styles.pressed]}
        >
          <Pencil size={15} />
        </Pressable>
      )}
    </View>
  );
}

/**
 * The choice may shrink below the width of its texts (minWidth 0), so that a long name is cut off
 * and the pencil keeps its place. The scroller doesn't grow, which keeps the sheet low when there
 * are few wallets.
 */
const makeStyles = ({ text, goldText, goldDim, line, r, rS, space }: ThemeTokens) =>
  StyleSheet.create({
    title: {
      ...TYPE.screenTitle,
      color: text,
      textAlign: 'center',
      marginHorizontal: space.gutter,
      marginBottom: space.md,
    },
    scroller: { flexGrow: 0 },
    rows: { paddingHorizontal: space.xs, paddingBottom: 40 },
    row: { flexDirection: 'row', alignItems: 'center', paddingRight: space.md },
    choice: { flex: 1, minWidth: 0, borderRadius: r },
    current: { backgroundColor: goldDim },
    pressed: { backgroundColor: goldDim },
    // Next to a long balance the tag wraps below the name, so that the name stays readable.
    heading: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: space.xs + 2,
    },
    name: { flexShrink: 1 },
    amounts: { flexShrink: 1, alignItems: 'flex-end' },
    pending: { ...TYPE.caption, color: goldText, textAlign: 'right' },
    pencil: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: line,
      borderRadius: rS,
    },
  });

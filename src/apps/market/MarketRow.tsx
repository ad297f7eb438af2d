/*
 * Draws a row that the market's three lists share: an icon, a title with a line of details, and
 * optionally a price, an extra element and a chevron. The exported component passes its props on
 * unchanged and puts the row inside `Contained`, identified by its title and details. The row
 * itself is a separate component so that its code runs below `Contained` in the tree and not
 * beside it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Contained } from '../../ui/components/Contained.tsx';
import { ListRow } from '../../ui/components/ListRow.tsx';
import { ChevronRight } from '../../ui/icons/icons.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { Badge } from '../Badge.tsx';

type Props = {
  readonly icon: ReactNode;
  /**
   * A row without this prop counts as not online.
   */
  readonly isOnline?: boolean;
  readonly title: string;
  /** Further facts, joined by dots. */
  readonly details: readonly string[];
  /**
   * An empty text works like a missing price. The product list passes one when either the price or
   * the currency is unknown.
   */
  readonly price?: string;
  readonly right?: ReactNode;
  /**
   * Also decides whether the chevron is shown, so a row without it doesn't look as if it opened
   * something.
   */
  readonly onPress?: () => void;
};

/** One row in the market's lists. */
export const MarketRow = (props: Props) => (
  <Contained name="market" of={[props.title, ...props.details].join()}>
    <Row {...props} />
  </Contained>
);

function Row({ icon, isOnline = false, title, details, price = '', right, onPress }: Props) {
  const styles = useStyles(makeStyles);
  // Empty texts are left out, so that no stray commas are read aloud. "Tea" with the details
  // "Shop" and "shop.test" and the price "5 USD" becomes "Tea, Shop, shop.test, 5 USD".
  const label = [title, ...details, price].filter((text) => text !== '').join(', ');
  return (
    <ListRow accessibilityLabel={label} onPress={onPress} style={styles.row}>
      <Badge isOnline={isOnline}>{icon}</Badge>
      <View style={styles.main}>
        {/* In large type, one line has room for only one word. */}
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
        <Text numberOfLines={1} style={styles.detail}>
          {details.join(' · ')}
        </Text>
      </View>
      {price !== '' && (
        <Text numberOfLines={1} style={styles.price}>
          {price}
        </Text>
      )}
      {right}
      {onPress && <ChevronRight size={18} />}
    </ListRow>
  );
}

/**
 * The middle column takes the free width, and the price may use at most 40% of the row, so a long
 * price is cut before it squeezes out the title.
 */
const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { minHeight: 60, paddingVertical: space.sm },
    main: { flex: 1, gap: 2 },
    title: { ...TYPE.bodyEmphasis, color: text },
    detail: { ...TYPE.secondary, color: muted },
    price: { ...TYPE.secondary, maxWidth: '40%', color: text, fontVariant: ['tabular-nums'] },
  });

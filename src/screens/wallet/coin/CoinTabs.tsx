/*
 * Draws the tabs by which the user chooses an action for the asset. Receiving comes first,
 * followed by the panels of COIN_PANELS in the order of their keys, without those that declare
 * themselves unfit for the asset. The selection isn't kept here: a press is reported to the
 * parent, which passes the selected tab back in. While offline, a tab whose panel needs the
 * network stays visible but dimmed, and a press on it calls tellOffline instead of selecting it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../../i18n/translate.ts';
import { TouchRoom } from '../../../ui/components/TouchRoom.tsx';
import { DIMMED, tellOffline, useOnline } from '../../../ui/need-network.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE, WHOLE_WORDS } from '../../../ui/typography.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import type { CoinTab } from './coin-page.ts';
import { COIN_PANELS } from './coin-panels.tsx';

type Props = {
  readonly asset: SendAsset;
  readonly selected: CoinTab;
  readonly onSelect: (tab: CoinTab) => void;
};

/**
 * Object.keys returns plain strings, hence the cast. It holds as long as COIN_PANELS has no keys
 * but the tabs other than 'receive'.
 */
const PANELS = Object.keys(COIN_PANELS) as readonly Exclude<CoinTab, 'receive'>[];
/** With more tabs than this, they stand in rows of three. */
const MOST_IN_A_ROW = 4;
/** Tabs of equal width fill only this much of a row, which leaves room for a tab with a long word. */
const FILLED_PERCENT = 85;

/** The tabs with the actions for the asset. */
export function CoinTabs({ asset, selected, onSelect }: Props) {
  const styles = useStyles(makeStyles);
  const online = useOnline();
  // A panel without isFor suits every asset, which is what the fallback to true means.
  const tabs: readonly CoinTab[] = [
    'receive',
    ...PANELS.filter((tab) => COIN_PANELS[tab].isFor?.(asset) ?? true),
  ];
  const label = t('Receive, send, buy, sell, swap, or bridge {symbol}', { symbol: asset.symbol });
  return (
    <View accessibilityRole="tablist" accessibilityLabel={label} style={styles.tabs}>
      {tabs.map((tab) => {
        const title = tab === 'receive' ? t('Receive') : t(COIN_PANELS[tab].title);
        // Receiving works offline. The comparison also has to come before the lookup, since
        // COIN_PANELS has no 'receive' panel.
        const isBlocked = !online && tab !== 'receive' && !!COIN_PANELS[tab].needsNetwork;
        // The share is a starting width that flexGrow then stretches to fill the row. Four tabs
        // get 85 / 4 = 21.25% each and stay in one row. Five get 85 / 3, about 28.3%, so three
        // take 85% and the fourth, which would make 113%, wraps.
        const width =
          `${FILLED_PERCENT / (tabs.length > MOST_IN_A_ROW ? 3 : tabs.length)}%` as const;
        return (
          <Pressable
            key={tab}
            accessibilityRole="tab"
            accessibilityLabel={title}
            accessibilityState={{ selected: tab === selected }}
            onPress={() => (isBlocked ? tellOffline() : onSelect(tab))}
            style={[styles.tab, { width }, tab === selected && styles.selected]}
          >
            <TouchRoom x={0} y={ROW_GAP / 2} />
            <Text
              style={[styles.label, tab === selected && styles.selectedLabel, isBlocked && DIMMED]}
            >
              {title}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * Also part of the outer radius, 19 + 3 + 1 = 23 with the border, so that the outer corners run
 * parallel to those of the tabs.
 */
const PADDING = 3;
const TAB_HEIGHT = 38;
/**
 * Half of it goes to each tab's TouchRoom, so that the extra room of two stacked rows adds up to
 * the gap.
 */
const ROW_GAP = 6;
/**
 * Half the height of a one-line tab. With a larger radius, the corners would cut into texts of several
 * lines.
 */
const RADIUS = TAB_HEIGHT / 2;

const makeStyles = ({ panel, line, gold, muted, onGold }: ThemeTokens) =>
  StyleSheet.create({
    tabs: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      rowGap: ROW_GAP,
      padding: PADDING,
      backgroundColor: panel,
      borderWidth: 1,
      borderColor: line,
      borderRadius: RADIUS + PADDING + 1,
    },
    tab: {
      ...WHOLE_WORDS,
      flexGrow: 1,
      minHeight: TAB_HEIGHT,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 4,
      paddingVertical: 6,
      borderRadius: RADIUS,
    },
    selected: { backgroundColor: gold },
    label: { ...TYPE.secondary, color: muted, textAlign: 'center', maxWidth: '100%' },
    selectedLabel: { color: onGold },
  });

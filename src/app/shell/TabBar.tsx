/*
 * Draws one button for each entry of `TABS`, in the order of its keys, with an icon, an unread
 * badge and a mark under the selected tab. The bar holds no selection of its own: a press goes to
 * `onSelect`, and the new `active` value comes back from the parent. The profile tab shows the
 * user's picture when one can be loaded, and its icon otherwise.
 */
import { type ComponentType, useLayoutEffect, useRef } from 'react';
import { Image, Pressable, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { spring } from '../../platform/animate.ts';
import { avatarUrl } from '../../screens/profile/avatar-url.ts';
import type { IconProps } from '../../ui/icons/Icon.tsx';
import { ChatBubble, TabDiscover, TabPeople, TabUser, TabWallet } from '../../ui/icons/icons.tsx';
import { play } from '../../ui/motion.ts';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import { FONT, type ThemeTokens } from '../../ui/tokens.ts';
import { FIXED_TYPE } from '../../ui/typography.ts';
import { useLoadFailure } from '../../ui/use-load-failure.ts';
import type { TabKey } from '../navigation.ts';
import { TABS } from '../screens.tsx';

type Props = {
  /**
   * A press on the active tab is reported through `onSelect` too, because the shell gives it a
   * meaning of its own.
   */
  readonly active: TabKey;
  readonly onSelect: (tab: TabKey) => void;
  readonly avatarKey: string | null;
  /** The number of unread items on each tab. */
  readonly badges: Readonly<Partial<Record<TabKey, number>>>;
};

/**
 * The `Record` type makes the compiler demand an icon for each `TabKey`, so a new tab can't be
 * added without one.
 */
const ICONS: Readonly<Record<TabKey, ComponentType<IconProps>>> = {
  wallet: TabWallet,
  discover: TabDiscover,
  chat: ChatBubble,
  people: TabPeople,
  profile: TabUser,
};

/**
 * Also sizes the avatar and places the badge: its left edge is at 26 - 10 = 16 and its bottom edge
 * at 26 - 12 = 14, so it overlaps the top right corner of the icon.
 */
const ICON_SIZE = 26;

export function TabBar({ active, onSelect, avatarKey, badges }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View accessibilityRole="tablist" style={styles.bar}>
      {(Object.keys(TABS) as TabKey[]).map((tab) => {
        const isSelected = tab === active;
        const label = t(TABS[tab]?.title ?? '');
        // A tab without an entry counts as 0 and gets no badge. With 120 unread items the badge
        // shows 99+, while the label for screen readers gives the full 120.
        const count = badges[tab] ?? 0;
        return (
          <Pressable
            key={tab}
            accessibilityRole="tab"
            accessibilityLabel={count > 0 ? `${label}, ${t('{count} unread', { count })}` : label}
            accessibilityState={{ selected: isSelected }}
            onPress={() => onSelect(tab)}
            style={({ pressed }) => [styles.tab, pressed && styles.tabPressed]}
          >
            <View>
              <TabIcon tab={tab} isSelected={isSelected} avatarKey={avatarKey} />
              {count > 0 && <Text style={styles.badge}>{count > 99 ? '99+' : count}</Text>}
            </View>
            {isSelected ? <Indicator /> : <View style={styles.spacer} />}
          </Pressable>
        );
      })}
    </View>
  );
}

type TabIconProps = {
  readonly tab: TabKey;
  readonly isSelected: boolean;
  readonly avatarKey: string | null;
};

function TabIcon({ tab, isSelected, avatarKey }: TabIconProps) {
  const { tokens, scheme } = useTheme();
  const styles = useStyles(makeStyles);
  const uri = tab === 'profile' ? avatarUrl(avatarKey, scheme) : null;
  // Hooks can't be called conditionally, so tabs without a picture pass an empty string here. The
  // check of `uri` below keeps them on the icon.
  const [hasFailed, fail] = useLoadFailure(uri ?? '');
  if (uri && !hasFailed) {
    return <Image source={{ uri }} resizeMode="cover" onError={fail} style={styles.avatar} />;
  }
  const Icon = ICONS[tab];
  return <Icon size={ICON_SIZE} color={isSelected ? tokens.goldText : tokens.muted} />;
}

function Indicator() {
  const styles = useStyles(makeStyles);
  const pill = useRef<View>(null);
  // The indicator mounts when its tab becomes selected, so the animation plays on each change of
  // tab. A layout effect runs before the browser paints, which avoids a flash of the pill at full
  // size. The returned `cancel` stops the animation on unmount.
  useLayoutEffect(() => play(pill.current, [{ scale: 0 }, { scale: 1 }], APPEARING).cancel, []);
  return <View ref={pill} style={styles.indicator} />;
}

const APPEARING = spring({ stiffness: 590, damping: 34 });

/**
 * `spacer` and `indicator` have the same height and top margin, 3 + 5 = 8, so the icon doesn't
 * shift when its tab is selected. In the badge, the line height of 16 and two borders of 2 fill
 * the height of 20.
 */
const makeStyles = ({ bg, gold, goldDim, line, onGold, pill, r }: ThemeTokens) =>
  StyleSheet.create({
    bar: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: line, backgroundColor: bg },
    tab: {
      flex: 1,
      minHeight: 56,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: r,
    },
    tabPressed: { backgroundColor: goldDim },
    avatar: { width: ICON_SIZE, height: ICON_SIZE, borderRadius: ICON_SIZE / 2 },
    badge: {
      ...FIXED_TYPE,
      position: 'absolute',
      left: ICON_SIZE - 10,
      bottom: ICON_SIZE - 12,
      minWidth: 20,
      height: 20,
      paddingHorizontal: 4,
      fontFamily: FONT.semi,
      fontSize: 10,
      lineHeight: 16,
      fontVariant: ['tabular-nums'],
      textAlign: 'center',
      color: onGold,
      backgroundColor: gold,
      borderWidth: 2,
      borderColor: bg,
      borderRadius: pill,
    },
    spacer: { height: 3, marginTop: 5 },
    indicator: { width: 14, height: 3, marginTop: 5, borderRadius: 2, backgroundColor: gold },
  });

/*
 * Draws the bar at the top of a screen in one of two forms. With the logo, it shows the brand, a
 * title on one line and buttons for search, notifications and apps. With the back button, it has a
 * line below and leaves those buttons out, so the title gets the room and may take two lines.
 * AppHeader handles the title and the left side itself and passes the remaining props on to
 * Actions.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, Text, View } from 'react-native';
import iconDark from '../../assets/images/dadu-icon-dark.png';
import iconLight from '../../assets/images/dadu-icon-light.png';
import logoDark from '../../assets/images/dadu-logo-dark.png';
import logoLight from '../../assets/images/dadu-logo-light.png';
import { getLanguage, t } from '../../i18n/translate.ts';
import { useScreenSize } from '../../platform/screen-size.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { GridNineGlyph, SearchGlyph } from '../../ui/icons/glyphs.tsx';
import { Bell, ChevronLeft } from '../../ui/icons/icons.tsx';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { FIXED_TYPE, sizeToFit, TYPE } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  /**
   * Decides more than the left side: onBack is used only with "back", and the other handlers only
   * with "logo".
   */
  readonly left: 'back' | 'logo';
  readonly onBack: () => void;
  readonly onSearch: () => void;
  readonly onApps: () => void;
  /** Without it, the header has no bell button. */
  readonly onNotifications?: () => void;
  /**
   * Only decides whether the bell has a dot. The number itself isn't shown, and without
   * onNotifications it has no effect.
   */
  readonly notificationsUnseen?: number;
};

export function AppHeader({ title, left, onBack, ...actions }: Props) {
  const styles = useStyles(makeStyles);
  const { width } = useScreenSize();
  // On a screen 390 wide, 390 - 224 = 166 remain for the title. The size is applied only next to
  // the logo, where the title must fit on one line.
  const fontSize = sizeToFit(title, TYPE.screenTitle, width - BESIDE_PX);
  return (
    <View style={[styles.bar, left === 'back' && styles.barLined]}>
      {left === 'logo' ? (
        <View style={styles.brand}>
          <Brand />
        </View>
      ) : (
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Go back')}
          hitSlop={14}
          onPress={onBack}
          style={styles.back}
        >
          <ChevronLeft size={24} />
        </PressableScale>
      )}
      <Text
        accessibilityRole="header"
        numberOfLines={left === 'logo' ? 1 : 2}
        style={[styles.title, left === 'logo' && [FIXED_TYPE, { fontSize }]]}
      >
        {title.replace(FIRST_SMALL, (letter) => letter.toLocaleUpperCase(getLanguage()))}
      </Text>
      {left === 'logo' && <Actions {...actions} />}
    </View>
  );
}

/** Names such as "eTransfers" keep their small letter. */
const FIRST_SMALL = /^\p{Ll}(?!\p{Lu})/u;
/** The width of the logo and the three buttons. */
const BESIDE_PX = 224;

/**
 * Derived from Props, because AppHeader spreads everything it doesn't use itself into Actions. A
 * new prop there arrives here too.
 */
type ActionsProps = Omit<Props, 'title' | 'left' | 'onBack'>;

function Actions({ onSearch, onApps, onNotifications, notificationsUnseen = 0 }: ActionsProps) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.actions}>
      <BoxedButton label={t('Search')} onPress={onSearch}>
        <SearchGlyph size={20} />
      </BoxedButton>
      {onNotifications && (
        <BoxedButton label={t('Notifications')} onPress={onNotifications}>
          <View>
            <Bell size={22} />
            {notificationsUnseen > 0 && <View style={styles.dot} />}
          </View>
        </BoxedButton>
      )}
      <BoxedButton label={t('Apps')} onPress={onApps}>
        <GridNineGlyph size={20} />
      </BoxedButton>
    </View>
  );
}

type ButtonProps = {
  readonly label: string;
  readonly onPress: () => void;
  readonly children: ReactNode;
};

/**
 * The box is 44 wide and high, and hitSlop adds 4 on each side, so touches count within 52. The
 * children are icons without text, so the label is what a screen reader announces.
 */
function BoxedButton({ label, onPress, children }: ButtonProps) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      accessibilityRole="button"
      accessibilityLabel={label}
      hitSlop={4}
      onPress={onPress}
      style={styles.boxed}
    >
      {children}
    </PressableScale>
  );
}

/** The wordmark in landscape, otherwise the app's icon. */
function Brand() {
  const { width, height } = useScreenSize();
  const isDark = useTheme().scheme === 'dark';
  // A square window counts as portrait and gets the icon.
  const isWide = width > height;
  const source = isWide ? (isDark ? logoDark : logoLight) : isDark ? iconDark : iconLight;
  return (
    <Image
      source={{ uri: source }}
      resizeMode="contain"
      accessibilityRole="image"
      accessibilityLabel="Dadu App"
      style={isWide ? { width: 122, height: 29, marginRight: 8 } : { width: 32, height: 32 }}
    />
  );
}

/**
 * The title starts at the same place in both forms because both left sides take up 40: the brand
 * through its minimum width, the back button through -8 + 36 + 12. Change one only together with
 * the other. The bar always has a bottom border, transparent by default, so its height doesn't
 * change when the line becomes visible.
 */
const makeStyles = ({ line, text, gold, r, space }: ThemeTokens) =>
  StyleSheet.create({
    bar: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: space.gutter,
      borderBottomWidth: 1,
      borderBottomColor: 'transparent',
    },
    barLined: { borderBottomColor: line },
    // Titles start 56 pixels from the left, next to the icon and next to the back button.
    brand: { minWidth: 40, paddingRight: space.sm },
    back: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      marginLeft: -8,
      marginRight: 12,
    },
    actions: { flexDirection: 'row', gap: space.sm },
    dot: {
      position: 'absolute',
      top: -3,
      right: -5,
      width: 8,
      height: 8,
      backgroundColor: gold,
      borderRadius: 4,
    },
    boxed: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    title: { ...TYPE.screenTitle, flex: 1, color: text },
  });

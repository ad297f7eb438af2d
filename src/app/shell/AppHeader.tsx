import { Image, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import iconDark from '../../assets/images/dadu-icon-dark.png';
import iconLight from '../../assets/images/dadu-icon-light.png';
import logoDark from '../../assets/images/dadu-logo-dark.png';
import logoLight from '../../assets/images/dadu-logo-light.png';
import { getLanguage, t } from '../../i18n/translate.ts';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { SearchGlyph } from '../../ui/icons/glyphs.tsx';
import { ChevronLeft } from '../../ui/icons/icons.tsx';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';

type Props = {
  readonly title: string;
  readonly left: 'back' | 'logo';
  readonly onBack: () => void;
  readonly onSearch: () => void;
};

export function AppHeader({ title, left, onBack, onSearch }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={[styles.bar, left === 'back' && styles.barLined]}>
      {left === 'logo' ? (
        <Brand />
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
      <View pointerEvents="none" style={styles.titleBox}>
        <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
          {title.charAt(0).toLocaleUpperCase(getLanguage()) + title.slice(1)}
        </Text>
      </View>
      {left === 'logo' && (
        <PressableScale
          accessibilityRole="button"
          accessibilityLabel={t('Search')}
          hitSlop={8}
          onPress={onSearch}
          style={styles.search}
        >
          <SearchGlyph size={20} />
        </PressableScale>
      )}
    </View>
  );
}

/** The wordmark where there is room for it, else the app's icon. */
function Brand() {
  const { width, height } = useWindowDimensions();
  const isDark = useTheme().scheme === 'dark';
  const isWide = width > height;
  const source = isWide ? (isDark ? logoDark : logoLight) : isDark ? iconDark : iconLight;
  return (
    <Image
      source={{ uri: source }}
      resizeMode="contain"
      accessibilityLabel="Dadu App"
      style={isWide ? { width: 122, height: 29 } : { width: 32, height: 32 }}
    />
  );
}

const makeStyles = ({ line, text, r, space }: ThemeTokens) =>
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
    back: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center', marginLeft: -8 },
    search: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      marginLeft: 'auto',
      borderWidth: 1,
      borderColor: line,
      borderRadius: r,
    },
    titleBox: {
      position: 'absolute',
      left: 56,
      right: 56,
      top: 0,
      bottom: 0,
      justifyContent: 'center',
    },
    title: { ...TYPE.screenTitle, color: text, textAlign: 'center' },
  });

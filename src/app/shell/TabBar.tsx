import { type ComponentType, useLayoutEffect, useRef, useState } from 'react';
import { Image, Pressable, StyleSheet, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { spring } from '../../platform/animate.ts';
import { avatarUrl } from '../../screens/profile/avatar-url.ts';
import type { IconProps } from '../../ui/icons/Icon.tsx';
import { ChatBubble, TabDiscover, TabPeople, TabUser, TabWallet } from '../../ui/icons/icons.tsx';
import { play } from '../../ui/motion.ts';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import type { TabKey } from '../navigation.ts';
import { TABS } from '../screens.tsx';

type Props = {
  readonly active: TabKey;
  readonly onSelect: (tab: TabKey) => void;
  readonly avatarKey: string | null;
};

const ICONS: Readonly<Record<TabKey, ComponentType<IconProps>>> = {
  wallet: TabWallet,
  discover: TabDiscover,
  chat: ChatBubble,
  people: TabPeople,
  profile: TabUser,
};

const ICON_SIZE = 26;

export function TabBar({ active, onSelect, avatarKey }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View accessibilityRole="tablist" style={styles.bar}>
      {(Object.keys(TABS) as TabKey[]).map((tab) => {
        const isSelected = tab === active;
        return (
          <Pressable
            key={tab}
            accessibilityRole="tab"
            accessibilityLabel={t(TABS[tab]?.title ?? '')}
            accessibilityState={{ selected: isSelected }}
            onPress={() => onSelect(tab)}
            style={({ pressed }) => [styles.tab, pressed && styles.tabPressed]}
          >
            <TabIcon tab={tab} isSelected={isSelected} avatarKey={avatarKey} />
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
  const [brokenUri, setBrokenUri] = useState<string | null>(null);
  const uri = tab === 'profile' ? avatarUrl(avatarKey, scheme) : null;
  if (uri && uri !== brokenUri) {
    const onError = () => setBrokenUri(uri);
    return <Image source={{ uri }} resizeMode="cover" onError={onError} style={styles.avatar} />;
  }
  const Icon = ICONS[tab];
  return <Icon size={ICON_SIZE} color={isSelected ? tokens.goldText : tokens.muted} />;
}

function Indicator() {
  const styles = useStyles(makeStyles);
  const pill = useRef<View>(null);
  useLayoutEffect(() => play(pill.current, [{ scale: 0 }, { scale: 1 }], APPEARING).cancel, []);
  return <View ref={pill} style={styles.indicator} />;
}

const APPEARING = spring({ stiffness: 590, damping: 34 });

const makeStyles = ({ bg, gold, goldDim, line, r }: ThemeTokens) =>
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
    spacer: { height: 3, marginTop: 5 },
    indicator: { width: 14, height: 3, marginTop: 5, borderRadius: 2, backgroundColor: gold },
  });

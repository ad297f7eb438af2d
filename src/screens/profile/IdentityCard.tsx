import { StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { AvatarImage } from '../../ui/components/AvatarImage.tsx';
import { HeroCard } from '../../ui/components/HeroCard.tsx';
import { PressableScale } from '../../ui/components/PressableScale.tsx';
import { QrFrame } from '../../ui/icons/icons.tsx';
import { useStyles, useTheme } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { avatarUrl } from './avatar-url.ts';

type Props = {
  readonly ssoEmail: string | null;
  readonly avatarKey: string | null;
  readonly onAddDevice: () => void;
};

/** Who the user is, and the way to be the same person on another phone. */
export function IdentityCard({ ssoEmail, avatarKey, onAddDevice }: Props) {
  const styles = useStyles(makeStyles);
  const { scheme } = useTheme();
  return (
    <HeroCard>
      <View style={styles.person}>
        {avatarKey && <AvatarImage url={avatarUrl(avatarKey, scheme)} size={44} />}
        <Text numberOfLines={1} style={styles.name}>
          {ssoEmail?.split('@')[0] || t('Not signed in')}
        </Text>
      </View>
      <Text style={styles.caption}>{t('Your distributed identity - keys on this device.')}</Text>
      <PressableScale
        accessibilityRole="button"
        accessibilityLabel={t('Add a device')}
        onPress={onAddDevice}
        style={styles.add}
      >
        <QrFrame size={18} />
        <Text style={styles.addTitle}>{t('Add a device')}</Text>
      </PressableScale>
    </HeroCard>
  );
}

const makeStyles = ({ text, muted, goldText, goldDim, lineGold, pill, space }: ThemeTokens) =>
  StyleSheet.create({
    person: { flexDirection: 'row', alignItems: 'center', gap: space.md },
    name: { ...TYPE.screenTitle, flex: 1, color: text },
    caption: { ...TYPE.secondary, marginTop: space.sm, color: muted },
    add: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: space.sm,
      marginTop: space.lg,
      paddingVertical: space.sm,
      paddingHorizontal: space.lg,
      backgroundColor: goldDim,
      borderWidth: 1,
      borderColor: lineGold,
      borderRadius: pill,
    },
    addTitle: { ...TYPE.bodyEmphasis, flexShrink: 1, color: goldText, textAlign: 'center' },
  });

import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type AppRecord, appByKey } from '../../../core/catalogue/apps.ts';
import { t } from '../../../i18n/translate.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { QAReceive, QASend } from '../../../ui/icons/icons.tsx';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';

type Props = {
  readonly onReceive: () => void;
  readonly onOpenApp: (app: AppRecord) => void;
};

const SEND = appByKey('send');

export function QuickActionRow({ onReceive, onOpenApp }: Props) {
  const styles = useStyles(makeStyles);
  return (
    <View style={styles.row}>
      <QuickAction label={t('Receive')} icon={<QAReceive size={24} />} onPress={onReceive} />
      {SEND && (
        <QuickAction
          label={t('Send')}
          icon={<QASend size={24} />}
          onPress={() => onOpenApp(SEND)}
        />
      )}
    </View>
  );
}

type ActionProps = {
  readonly label: string;
  readonly icon: ReactNode;
  readonly onPress: () => void;
};

function QuickAction({ label, icon, onPress }: ActionProps) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      dim
      scaleTo={0.88}
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      style={styles.action}
    >
      <GlassCard style={styles.card}>
        {icon}
        <Text style={styles.label}>{label}</Text>
      </GlassCard>
    </PressableScale>
  );
}

const makeStyles = ({ text, space }: ThemeTokens) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: space.md, marginTop: space.lg },
    action: { flex: 1 },
    card: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      paddingVertical: space.md,
      paddingHorizontal: space.sm,
    },
    label: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
  });

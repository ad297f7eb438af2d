/*
 * Draws the home screen's action buttons: receive first, then those entries of a fixed list whose
 * app is in the catalogue and passes the caller's check. Each render filters that list anew, marks
 * the actions that can't work while the device is offline, and splits the remaining buttons into
 * rows. A press on a usable app button hands the app record to the caller, while a press on a
 * blocked one only reports the missing network.
 */
import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { type AppRecord, appByKey } from '../../../core/catalogue/apps.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { GlassCard } from '../../../ui/components/GlassCard.tsx';
import { PressableScale } from '../../../ui/components/PressableScale.tsx';
import { QABridge, QABuy, QAReceive, QASell, QASend, QASwap } from '../../../ui/icons/icons.tsx';
import { DIMMED, tellOffline, useOnline } from '../../../ui/need-network.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE, WHOLE_WORDS } from '../../../ui/typography.ts';

type Props = {
  readonly onReceive: () => void;
  readonly onOpenApp: (app: AppRecord) => void;
  /** Whether this deployment has the app. */
  readonly canOpenApp: (app: AppRecord) => boolean;
};

type AppAction = {
  /** The app's key in the catalogue. */
  readonly key: string;
  readonly label: string;
  readonly Icon: ComponentType<{ readonly size: number }>;
  readonly needsNetwork: boolean;
};

/**
 * The order here is the order of the buttons. The labels are translated by `t` during render, not
 * when the module loads. Sending is the only app action that stays usable without a network.
 */
const APP_ACTIONS: readonly AppAction[] = [
  { key: 'send', label: en('Send'), Icon: QASend, needsNetwork: false },
  { key: 'swap', label: en('Swap'), Icon: QASwap, needsNetwork: true },
  { key: 'buy', label: en('Buy'), Icon: QABuy, needsNetwork: true },
  { key: 'sell', label: en('Sell'), Icon: QASell, needsNetwork: true },
  { key: 'bridge', label: en('Bridge'), Icon: QABridge, needsNetwork: true },
];

/** Buttons for receiving, sending and trading, as far as the deployment offers them, in at most two rows. */
export function QuickActionRow({ onReceive, onOpenApp, canOpenApp }: Props) {
  const styles = useStyles(makeStyles);
  const online = useOnline();
  const actions = [
    <QuickAction
      key="receive"
      label={t('Receive')}
      icon={<QAReceive size={24} />}
      onPress={onReceive}
    />,
    ...APP_ACTIONS.flatMap(({ key, label, Icon, needsNetwork }) => {
      const app = appByKey(key);
      // An empty array makes `flatMap` drop the action altogether, so it leaves no gap and doesn't
      // count when the rows are split below.
      if (!app || !canOpenApp(app)) return [];
      // Read again by the press handler of the same render, so what a button looks like and what
      // its press does always agree.
      const isBlocked = needsNetwork && !online;
      return (
        <QuickAction
          key={key}
          label={t(label)}
          icon={<Icon size={24} />}
          isBlocked={isBlocked}
          onPress={() => (isBlocked ? tellOffline() : onOpenApp(app))}
        />
      );
    }),
  ];
  // Four buttons stand two by two, because three in a row would leave the fourth alone. Other
  // counts use three: five give 3 + 2, six give 3 + 3, and up to three fill a single row, whose
  // empty successor isn't drawn. The second slice takes all that is left, so a seventh action
  // would make a second row of four.
  const perRow = actions.length === 4 ? 2 : 3;
  return (
    <View style={styles.rows}>
      {[actions.slice(0, perRow), actions.slice(perRow)].map(
        (row) =>
          row.length > 0 && (
            <View key={row[0]?.key} style={styles.row}>
              {row}
            </View>
          ),
      )}
    </View>
  );
}

type ActionProps = {
  readonly label: string;
  readonly icon: ReactNode;
  /** The button looks disabled, but a press explains why. */
  readonly isBlocked?: boolean;
  readonly onPress: () => void;
};

/**
 * Blocking changes only the look and what is announced. The press handler stays attached, since
 * otherwise the offline notice could never appear.
 */
function QuickAction({ label, icon, isBlocked = false, onPress }: ActionProps) {
  const styles = useStyles(makeStyles);
  return (
    <PressableScale
      dim
      scaleTo={0.88}
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={isBlocked}
      onPress={onPress}
      style={styles.action}
    >
      <GlassCard style={styles.card}>
        <View style={[styles.content, isBlocked && DIMMED]}>
          {icon}
          <Text style={styles.label}>{label}</Text>
        </View>
      </GlassCard>
    </PressableScale>
  );
}

/**
 * The card grows to the height of its button, so that cards in one row end level even if one label
 * takes more lines than its neighbours.
 */
const makeStyles = ({ text, rM, space }: ThemeTokens) =>
  StyleSheet.create({
    rows: { gap: space.md, marginTop: space.lg },
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: space.md },
    action: { ...WHOLE_WORDS, flex: 1, borderRadius: rM },
    card: {
      flexGrow: 1,
      justifyContent: 'center',
      paddingVertical: space.md,
      paddingHorizontal: space.sm,
    },
    content: { alignItems: 'center', gap: 6 },
    label: { ...TYPE.bodyEmphasis, color: text, textAlign: 'center' },
  });

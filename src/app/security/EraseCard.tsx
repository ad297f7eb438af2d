import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import type { LockConfig } from '../../platform/vault-lock.ts';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { CenteredPanel } from './CenteredPanel.tsx';
import { Chip } from './Chip.tsx';
import { makeCardStyles, SettingsCard } from './SettingsCard.tsx';

type Props = {
  readonly config: LockConfig;
  readonly isBusy: boolean;
  /** Confirms a change with the current lock before it goes on. */
  readonly onConfirm: (action: () => void) => void;
  readonly onSave: (wipeAfterFails: 0 | 10) => void;
};

const EXPLANATION =
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.';

export function EraseCard({ config, isBusy, onConfirm, onSave }: Props) {
  const styles = useStyles(makeCardStyles);
  const [isAsking, setAsking] = useState(false);
  const isOn = config.wipeAfterFails > 0;
  const hasNoLock = config.method === 'none';

  function turnOn(): void {
    setAsking(false);
    onSave(10);
  }

  return (
    <SettingsCard label={t('ERASE AFTER FAILED ATTEMPTS')}>
      <View style={styles.chips}>
        <Chip
          label={t('Never')}
          accessibilityLabel={t('Never erase')}
          on={!isOn}
          disabled={isBusy || hasNoLock}
          onPress={() => isOn && onConfirm(() => onSave(0))}
        />
        <Chip
          label={t('After 10')}
          accessibilityLabel={t('Erase wallet after 10 failed attempts')}
          on={isOn}
          disabled={isBusy || hasNoLock}
          onPress={() => !isOn && onConfirm(() => setAsking(true))}
        />
      </View>
      <Text style={styles.note}>{t(EXPLANATION)}</Text>
      {hasNoLock && <Text style={styles.warning}>{t('Set a lock first to use this.')}</Text>}
      {isAsking && <EraseQuestion onCancel={() => setAsking(false)} onTurnOn={turnOn} />}
    </SettingsCard>
  );
}

type QuestionProps = { readonly onCancel: () => void; readonly onTurnOn: () => void };

function EraseQuestion({ onCancel, onTurnOn }: QuestionProps) {
  const styles = useStyles(makeStyles);
  return (
    <CenteredPanel fadesIn onClose={onCancel}>
      <Text accessibilityRole="header" style={styles.title}>
        {t('Turn on erase-after-10?')}
      </Text>
      <ScrollView style={styles.scroll}>
        <Text style={styles.text}>{t(EXPLANATION)}</Text>
      </ScrollView>
      <View style={styles.buttons}>
        <TextButton title={t('Cancel')} onPress={onCancel} />
        <GoldButton title={t('Turn on')} onPress={onTurnOn} />
      </View>
    </CenteredPanel>
  );
}

const makeStyles = ({ text, muted, space }: ThemeTokens) =>
  StyleSheet.create({
    title: { ...TYPE.screenTitle, color: text },
    scroll: { flexGrow: 0 },
    text: { ...TYPE.body, color: muted },
    buttons: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'flex-end',
      gap: space.sm,
      marginTop: space.sm,
    },
  });

/*
 * Lets the user switch the erasing of the wallet after ten wrong entries on or off. Both
 * directions go through onConfirm, so the current lock is asked for before anything changes.
 * Turning it on then needs a second step, the question, and only its confirmation saves. Without a
 * lock, both choices are disabled.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { LockConfig } from '../../platform/vault-lock.ts';
import { useStyles } from '../../ui/theme.tsx';
import { Chip } from './Chip.tsx';
import { Question } from './Question.tsx';
import { makeCardStyles, SettingsCard } from './SettingsCard.tsx';

type Props = {
  readonly config: LockConfig;
  readonly isBusy: boolean;
  /** Asks for the current lock, then runs the action. */
  readonly onConfirm: (action: () => void) => void;
  /**
   * 0 turns the erasing off, and 10 is the only limit offered.
   */
  readonly onSave: (wipeAfterFails: 0 | 10) => void;
};

/**
 * Shown twice: as the note on the card and again in the question, so the user sees the
 * consequences right before agreeing.
 */
const EXPLANATION = en(
  'If the wrong entry is entered 10 times in a row, this device erases the wallet vault and lock. Your funds are not lost - they stay recoverable with your 12-word recovery phrase. Only turn this on if you have your phrase written down.',
);

export function EraseCard({ config, isBusy, onConfirm, onSave }: Props) {
  const styles = useStyles(makeCardStyles);
  const [isAsking, setAsking] = useState(false);
  // Any limit above 0 counts as on.
  const isOn = config.wipeAfterFails > 0;
  const hasNoLock = config.method === 'none';

  // Closes the question before saving, so it can't be confirmed a second time.
  function turnOn(): void {
    setAsking(false);
    onSave(10);
  }

  // A tap on the choice that is already on does nothing, so the lock isn't asked for without need.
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
      {isAsking && (
        <Question
          title={t('Turn on erase-after-10?')}
          text={t(EXPLANATION)}
          confirm={t('Turn on')}
          onCancel={() => setAsking(false)}
          onConfirm={turnOn}
        />
      )}
    </SettingsCard>
  );
}

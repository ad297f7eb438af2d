/*
 * Offers the chips that turn a one-step lock into a two-step one or back. If the lock has a PIN or
 * pattern, one chip switches the biometric step; otherwise two chips add a PIN or a pattern. A
 * press only calls the change object, which has the user confirm with the current lock and reports
 * errors itself, and the result comes back through the config.
 */
import { Text, View } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { isCombo, type LockConfig, softPart } from '../../platform/vault-lock.ts';
import { FieldLabel } from '../../ui/components/FieldLabel.tsx';
import { useStyles } from '../../ui/theme.tsx';
import { Chip } from './Chip.tsx';
import { gateSubject } from './gate.ts';
import type { LockChange } from './lock-change.ts';
import { makeCardStyles } from './SettingsCard.tsx';

type Props = {
  readonly config: LockConfig;
  readonly isBusy: boolean;
  readonly change: LockChange;
};

/** Adds a second factor to the lock, or removes it. */
export function TwoStepBlock({ config, isBusy, change }: Props) {
  const styles = useStyles(makeCardStyles);
  // pinSet and patternSet also count entries outside the current lock. With a biometric lock and a
  // stored PIN, the chip says "Require PIN too", and the change asks for that PIN instead of
  // setting up a new one.
  const { method, canBiometric, pinSet, patternSet } = config;
  const soft = softPart(method);
  // For 'pin', soft is 'pin' and this is false; for 'pin+biometric' it is true. A chip that is on
  // stays usable without a biometric, so that the second step can still be removed.
  const isOn = isCombo(method);
  return (
    <>
      <View>
        <FieldLabel>{t('TWO-STEP UNLOCK')}</FieldLabel>
        <View style={styles.chips}>
          {soft ? (
            <Chip
              label={t('+ Require biometric too')}
              on={isOn}
              disabled={isBusy || (!canBiometric && !isOn)}
              onPress={() =>
                isOn ? change.disableSecondFactor() : change.enableSecondFactor(soft)
              }
            />
          ) : (
            <>
              <Chip
                label={pinSet ? t('+ Require PIN too') : t('+ Add a PIN step')}
                on={false}
                disabled={isBusy}
                onPress={() => change.enableSecondFactor('pin')}
              />
              <Chip
                label={patternSet ? t('+ Require pattern too') : t('+ Add a pattern step')}
                on={false}
                disabled={isBusy}
                onPress={() => change.enableSecondFactor('pattern')}
              />
            </>
          )}
        </View>
      </View>
      <Text style={styles.note}>
        {isOn && soft
          ? t(
              'Two-step lock: your {step} first, then one biometric confirm. Both are required - one factor alone can never open the wallet.',
              { step: gateSubject(soft) },
            )
          : t(
              'Optional: require a second factor on top of the lock. Both are then needed to unlock.',
            )}
      </Text>
    </>
  );
}

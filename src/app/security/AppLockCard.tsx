/*
 * Draws the card for the app lock from two sources: config, the lock that is in force, and the
 * store in change, which holds a setup in progress. Choosing a method goes to the store, and the
 * PIN or pattern form appears when the store reports a setup of that kind. Notes and warnings
 * follow config, so they describe the old lock until a new one has taken effect.
 */
import { useSyncExternalStore } from 'react';
import { Text, View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { type LockConfig, softPart } from '../../platform/vault-lock.ts';
import { useStyles } from '../../ui/theme.tsx';
import { Chip } from './Chip.tsx';
import type { LockChange, LockChoice } from './lock-change.ts';
import { MethodPicker } from './MethodPicker.tsx';
import { PatternSetup } from './PatternSetup.tsx';
import { PinSetup } from './PinSetup.tsx';
import { makeCardStyles, SettingsCard } from './SettingsCard.tsx';
import { TwoStepBlock } from './TwoStepBlock.tsx';

type Props = {
  readonly config: LockConfig;
  readonly isBusy: boolean;
  readonly change: LockChange;
  readonly onEnroll: () => void;
};

/** Shows the current lock and lets the user choose another one. */
export function AppLockCard({ config, isBusy, change, onEnroll }: Props) {
  const styles = useStyles(makeCardStyles);
  // Both functions are passed without their object, so they must not rely on `this`. React
  // compares the results of get by identity, so it has to return the same object until something
  // changes.
  const { setup, pin, clearCount } = useSyncExternalStore(change.subscribe, change.get);
  const { method, vaultVersion, canBiometric } = config;
  // While busy, every choice is blocked. Otherwise only the biometric one can be, on a device that
  // can't do it.
  const isDisabled = (choice: LockChoice) => isBusy || (choice === 'biometric' && !canBiometric);
  // The picker shows a setup in progress before the lock in force: with no lock and a PIN setup
  // under way, PIN is marked while the warning about having no lock stays. The key on PinSetup
  // gives each stage a fresh form.
  return (
    <SettingsCard label={t('APP LOCK')}>
      <MethodPicker
        value={setup?.kind ?? softPart(method) ?? (method === 'none' ? 'none' : 'biometric')}
        isDisabled={isDisabled}
        onChoose={change.chooseMethod}
      />
      {!setup && method !== 'none' && (
        <TwoStepBlock config={config} isBusy={isBusy} change={change} />
      )}
      {method === 'biometric' && !config.isStandIn && (
        <Text style={styles.note}>
          {vaultVersion === 2
            ? t('Hard lock: the seed key is sealed behind your device biometric (Class 3).')
            : t('Biometric unlock is on; the hard seal upgrades on your next unlock.')}
        </Text>
      )}
      {method === 'none' && (
        <Text style={styles.warning}>
          {t('No lock: anyone with this phone can open the wallet.')}
        </Text>
      )}
      {!canBiometric && (
        <>
          <Text style={styles.warning}>
            {t('No STRONG biometric on this device; use PIN or Pattern.')}
          </Text>
          <View style={styles.chips}>
            <Chip label={t(ENROLL)} accessibilityLabel={t(ENROLL)} on={false} onPress={onEnroll} />
          </View>
          <Text style={styles.note}>
            {t(
              'Enroll a fingerprint (not just face unlock: this vault requires the STRONG class), then come back and pick Biometric.',
            )}
          </Text>
        </>
      )}
      {setup?.kind === 'pin' && (
        <PinSetup
          key={setup.stage}
          isBusy={isBusy}
          pin={pin}
          setPin={change.setPin}
          stage={setup.stage}
          onSubmit={change.finishPinSetup}
        />
      )}
      {setup?.kind === 'pattern' && (
        <PatternSetup
          stage={setup.stage}
          isBusy={isBusy}
          clearCount={clearCount}
          onStart={change.keepDrawing}
          onComplete={change.finishPatternSetup}
        />
      )}
    </SettingsCard>
  );
}

/**
 * Translated with t at each render, not here. The constant is initialized before the first render,
 * although it stands below the component.
 */
const ENROLL = en('Enroll fingerprint in system settings');

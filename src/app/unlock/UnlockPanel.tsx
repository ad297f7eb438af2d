/*
 * Picks the input that fits the lock and shows errors, waiting times and hints below it. The state
 * of the unlock lives in `api`. The panel itself only remembers whether the user switched to the
 * PIN and whether the reset question is open. `LockInput` passes entries to `api`, whose fields
 * then decide what the notes show. Texts are marked with `en` where they are chosen and translated
 * with `t` when they are rendered.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import { isCombo, type LockConfig, softPart } from '../../platform/vault-lock.ts';
import { LateSpinner } from '../../ui/components/LateSpinner.tsx';
import { TextButton } from '../../ui/components/TextButton.tsx';
import { DarkTheme } from '../../ui/theme.tsx';
import { darkTokens } from '../../ui/tokens.ts';
import { TYPE } from '../../ui/typography.ts';
import { EntryWait } from '../lock-inputs/EntryWait.tsx';
import { PatternGrid } from '../lock-inputs/PatternGrid.tsx';
import { PinPad } from '../lock-inputs/PinPad.tsx';
import { patternText } from '../lock-inputs/pattern.ts';
import { BiometricGlyph } from './BiometricGlyph.tsx';
import { GoldAction } from './GoldAction.tsx';
import { ResetQuestion } from './ResetQuestion.tsx';
import type { UnlockApi } from './use-unlock.ts';

type Props = { readonly api: UnlockApi };

/** The input for the current lock, with errors and notes below it. */
export function UnlockPanel({ api }: Props) {
  // `waitEndsAtMs` is null if there is no wait. It also serves as the key of `EntryWait`, so a new
  // end time mounts a new countdown instead of changing the old one.
  const { cfg, busy, err, waitEndsAtMs, upgrading } = api;
  // Set by the PIN button under the fingerprint, and taken back only by the button 'Use
  // fingerprint'.
  const [isPinChosen, setPinChosen] = useState(false);
  const [isResetAsked, setResetAsked] = useState(false);
  // Both notes together don't fit on a small phone.
  const note = cfg && !busy && !api.hasWaited ? lockNote(cfg) : null;
  return (
    <DarkTheme>
      <View style={styles.panel}>
        {cfg ? (
          <LockInput
            api={api}
            cfg={cfg}
            isPinChosen={isPinChosen}
            onUsePin={() => setPinChosen(true)}
          />
        ) : (
          <Text style={styles.waiting}>…</Text>
        )}
        <View style={styles.notes}>
          {isPinChosen && (
            <TextButton
              title={t('Use fingerprint')}
              accessibilityLabel={t('Use fingerprint instead')}
              onPress={() => setPinChosen(false)}
            />
          )}
          {/* Not for the plain unlock button, which has its own spinner, or under a system dialog. */}
          {busy && !api.prompting && cfg?.method !== 'none' && <LateSpinner />}
          {err && (
            <Text accessibilityRole="alert" style={[styles.note, styles.error]}>
              {t(cfg && /^cancel/i.test(err) ? cancelledText(cfg, isPinChosen) : err)}
            </Text>
          )}
          {waitEndsAtMs !== null && (
            <EntryWait
              key={waitEndsAtMs}
              endsAtMs={waitEndsAtMs}
              style={[styles.note, styles.error]}
            />
          )}
          {api.hasWaited && <Text style={styles.note}>{t(FORGOTTEN)}</Text>}
          {upgrading && !err && (
            <Text style={styles.note}>
              {t('Upgrading wallet security (one time). Two prompts follow.')}
            </Text>
          )}
          {note && <Text style={styles.note}>{t(note)}</Text>}
          {!err && cfg?.method === 'none' && !cfg.pinSet && !cfg.patternSet && (
            <Text style={styles.note}>
              {t('No app lock is set. Add one in Profile > Security.')}
            </Text>
          )}
          {api.invalidated && (
            <TextButton
              title={t(
                /biometric/i.test(err ?? '')
                  ? 'Biometrics changed. Reset vault and recover with your phrase'
                  : 'Reset vault and recover with your phrase',
              )}
              onPress={() => setResetAsked(true)}
              style={styles.reset}
            />
          )}
          {isResetAsked && (
            <ResetQuestion
              onCancel={() => setResetAsked(false)}
              onReset={() => {
                // Closes the question first, so that it doesn't stay open while the vault is being
                // reset.
                setResetAsked(false);
                api.resetVault();
              }}
            />
          )}
        </View>
      </View>
    </DarkTheme>
  );
}

type InputProps = Props & {
  readonly cfg: LockConfig;
  readonly isPinChosen: boolean;
  readonly onUsePin: () => void;
};

function LockInput({ api, cfg, isPinChosen, onUsePin }: InputProps) {
  // The digits are kept in `api` and not in the pad, so they don't depend on the pad staying
  // mounted.
  const { busy, pin, setPin } = api;
  const { method } = cfg;

  // The order of the checks matters. A pattern comes before a chosen PIN, and a chosen PIN comes
  // before the fingerprint. `softPart` is asked instead of comparing `method` directly, as a
  // combined method also begins with an entry.
  if (softPart(method) === 'pattern') {
    // The check is handed over as a function, so `softUnlock` supplies `core` and decides when it
    // runs. The path of numbers is first turned into the text that `softCheck` takes.
    const submit = (path: readonly number[]) =>
      api.softUnlock((core) => core.softCheck('pattern', patternText(path)));
    return (
      <>
        <View style={styles.pattern}>
          <PatternGrid onComplete={submit} disabled={busy} />
        </View>
        <Text style={styles.note}>{t('Draw your pattern to unlock')}</Text>
      </>
    );
  }
  // A missing or zero `pinLength` makes the pad aim for 4 digits, while a stored 6 stays 6.
  if (softPart(method) === 'pin' || isPinChosen) {
    return (
      <PinPad
        value={pin}
        onChange={setPin}
        onSubmit={(digits) => api.softUnlock((core) => core.softCheck('pin', digits))}
        disabled={busy}
        lengthTarget={cfg.pinLength || 4}
      />
    );
  }
  if (method === 'biometric') {
    // Two conditions must hold before the user can switch to the PIN: `v1Present` here, and
    // `pinSet` inside `BiometricGlyph`.
    return <BiometricGlyph api={api} busy={busy} onUsePin={cfg.v1Present ? onUsePin : undefined} />;
  }
  // Reached if the method has no pattern or PIN part and isn't the fingerprint, as with 'none'.
  // There is nothing to enter, so the press alone starts the unlock.
  return (
    <GoldAction
      title={t(busy ? 'Unlocking…' : 'Unlock')}
      disabled={busy}
      onPress={api.plainUnlock}
    />
  );
}

const FORGOTTEN = en(
  "Forgot it? Your recovery phrase restores the wallet once this app's data is removed (in a browser: the site's data). Nothing else brings it back.",
);

/** Tells the user which button to press. */
function cancelledText({ method }: LockConfig, isPinChosen: boolean): string {
  // The checks follow the order of those in `LockInput`, so that the text names the input that is
  // on the screen. If one changes, the other must follow. With 'biometric' and a chosen PIN, for
  // example, both lead to the PIN pad.
  if (softPart(method) === 'pattern') return en('Cancelled. Draw your pattern to try again.');
  if (softPart(method) === 'pin' || isPinChosen) {
    return en('Cancelled. Tap the padlock to try again.');
  }
  if (method === 'none') return en('Cancelled. Tap Unlock to try again.');
  return en('Cancelled. Tap the fingerprint to try again.');
}

/**
 * Announces a biometric confirm that follows the entry, so that the second prompt is no surprise.
 * Null means that there is nothing to announce.
 */
function lockNote({ method, vaultVersion, v1Present }: LockConfig): string | null {
  if (isCombo(method)) {
    return en('Two-step unlock: your entry first, then one biometric confirm.');
  }
  // Combined methods have already returned above. A 'pin' with `vaultVersion` 2 and no `v1Present`
  // counts as sealed, but with `v1Present` it gets no note. The fingerprint alone is left out, as
  // its prompt is already the whole unlock.
  const isSealed = method !== 'biometric' && vaultVersion === 2 && !v1Present;
  return isSealed
    ? en('Your wallet is biometrically sealed - unlock finishes with one biometric confirm.')
    : null;
}

const { muted, muted2, red } = darkTokens;

/**
 * In the lists of styles above, `error` comes after `note`, so its size and red colour win while
 * the centred alignment of `note` remains.
 */
const styles = StyleSheet.create({
  panel: { width: 280, alignItems: 'center', gap: 12 },
  waiting: { ...TYPE.body, color: muted2 },
  // The grid has a border of its own.
  pattern: { marginVertical: -20 },
  // The height is fixed, so that texts don't move the input away from under the finger. Long texts overflow.
  notes: { height: 48, alignItems: 'center', gap: 4 },
  note: { ...TYPE.caption, color: muted, textAlign: 'center' },
  error: { ...TYPE.secondary, color: red },
  reset: { color: red, textDecorationLine: 'underline' },
});

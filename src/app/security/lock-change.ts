import { diagMark } from '../../core/diagnostics.ts';
import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import { FALLBACK_LOCK_CONFIG, type LockMethod, softPart } from '../../platform/vault-lock.ts';
import type { SoftKind } from '../../platform/wallet-core.ts';
import { patternText } from '../lock-inputs/pattern.ts';
import { type Gate, gateSubject } from './gate.ts';
import { whileSaving } from './lock-saving.ts';
import type { LockDevice, LockSettings } from './lock-settings.ts';
import {
  LOCK_STAYS_SEALED,
  NO_BIOMETRIC_AS_IS,
  NO_BIOMETRIC_FOR_STEP,
  orSealStays,
  SETUP_TEXTS,
  sealFailureText,
} from './lock-texts.ts';

export type LockChoice = 'none' | 'biometric' | SoftKind;

/** The setup of a new PIN or pattern, which is entered twice. */
export type Setup = {
  readonly kind: SoftKind;
  readonly stage: 'first' | 'confirm';
  /** The first entry, in the form in which it is stored. */
  readonly first: string;
  /** What happens to the biometric seal when the new entry locks the wallet. */
  readonly seal: 'added' | 'released' | 'kept';
};

type State = {
  readonly setup: Setup | null;
  /** The digits typed so far. */
  readonly pin: string;
  /** The drawn pattern is cleared whenever this number changes. */
  readonly clearCount: number;
  /** The text of the overlay that confirms the new lock. */
  readonly saved: string | null;
};

export type LockChange = ReturnType<typeof createLockChange>;

const FEWEST_DOTS = 4;
/** The first drawing stays visible for this time. */
const CLEAR_DELAY_MS = 350;

/** Changes the app's lock. The user first confirms the change with the current lock. */
export function createLockChange({ lock }: LockDevice, settings: LockSettings, gate: Gate) {
  const state = createStore<State>({ setup: null, pin: '', clearCount: 0, saved: null });
  const change = (next: Partial<State>) => state.set({ ...state.get(), ...next });
  const config = () => settings.get().config ?? FALLBACK_LOCK_CONFIG;
  let clearTimer: ReturnType<typeof setTimeout> | undefined;

  function chooseMethod(choice: LockChoice): void {
    startOver();
    const { method } = config();
    const choose = () => void runChooseMethod(choice);
    if (method === 'none' || (choice === 'biometric' && method === 'biometric')) choose();
    else gate.openGate(changeLabel(), choose);
  }

  async function runChooseMethod(choice: LockChoice): Promise<void> {
    const isSealed = config().vaultVersion === 2;
    if (choice === 'biometric') {
      await chooseBiometric();
    } else if (choice === 'none') {
      const isSaved = await settings.save({ method: 'none' });
      if (isSaved && isSealed) settings.showNote(t(LOCK_STAYS_SEALED));
    } else {
      startSetup(choice, 'released');
    }
  }

  async function chooseBiometric(): Promise<void> {
    const { vaultVersion, canBiometric } = config();
    if (vaultVersion === 1 && !canBiometric) return settings.showError(t(NO_BIOMETRIC_AS_IS));
    const isSaved = await settings.run(async () => {
      await addSeal();
      await settings.write({ method: 'biometric' });
    }, sealFailureText);
    if (isSaved) change({ saved: t('Biometric Lock Active') });
  }

  function enableSecondFactor(kind: SoftKind): void {
    startOver();
    const { method, canBiometric, pinSet, patternSet } = config();
    if (!canBiometric) {
      settings.showError(t(NO_BIOMETRIC_FOR_STEP));
      return;
    }
    const label = (of: LockMethod) =>
      t('Confirm your {subject} to add the second factor', { subject: gateSubject(of) });
    const add = () => void settings.run(() => activate(kind, 'added'));
    gate.openGate(label(method), () => {
      if (!(kind === 'pin' ? pinSet : patternSet)) startSetup(kind, 'added');
      else if (softPart(method) === kind) add();
      // The stored entry dates from an earlier lock. If the user has forgotten it, he would lock himself out.
      else gate.askForEntry(kind, label(kind), add);
    });
  }

  function disableSecondFactor(): void {
    settings.showNote(null);
    const { method } = config();
    const kind = softPart(method);
    if (!kind) return;
    const subject = gateSubject(method);
    gate.openGate(t('Confirm your {subject} to remove the second factor', { subject }), () => {
      void settings.run(() => activate(kind, 'released'), orSealStays);
    });
  }

  function finishPinSetup(pin: string): void {
    void finishSetup(pin);
  }

  function finishPatternSetup(dots: readonly number[]): void {
    const { setup } = state.get();
    diagMark(`pattern ${setup?.stage ?? '?'}`);
    if (dots.length < FEWEST_DOTS) settings.showError(t('Connect at least 4 dots.'));
    else void finishSetup(patternText(dots));
  }

  async function finishSetup(entry: string): Promise<void> {
    const { setup } = state.get();
    if (!setup || settings.get().isBusy) return;
    const { kind, stage, first, seal } = setup;
    settings.showError(null);
    if (stage === 'first') {
      change({ setup: { ...setup, stage: 'confirm', first: entry }, pin: '' });
      clearTimer = setTimeout(clearPattern, CLEAR_DELAY_MS);
      markPattern(kind, 'pattern first-accepted');
    } else if (entry !== first) {
      startSetup(kind, seal);
      // The text about PINs is English in every language.
      const { mismatch } = SETUP_TEXTS[kind];
      settings.showError(kind === 'pin' ? mismatch : t(mismatch));
      markPattern(kind, 'pattern mismatch');
    } else {
      markPattern(kind, 'pattern matched, saving');
      // A question for a fingerprint ends when the wallet is locked, so nothing waits for its answer.
      if (seal === 'added') await saveSetup(setup);
      else await whileSaving(() => saveSetup(setup));
    }
  }

  async function saveSetup({ kind, first: entry, seal }: Setup): Promise<void> {
    const texts = SETUP_TEXTS[kind];
    const store = () => (kind === 'pin' ? lock.setPin(entry) : lock.setPattern(entry));
    const isStored = await settings.run(store, (message) => {
      markPattern(kind, `pattern-threw ${message.slice(0, 90)}`);
      return t(message || texts.notSaved);
    });
    if (!isStored) return startSetup(kind, seal);

    // The new entry locks nothing until the method is stored, so the setup stays open for a retry.
    const isActive = await settings.run(
      () => activate(kind, seal),
      (message) => t(message || texts.notSealed),
    );
    if (!isActive) return;
    markPattern(kind, 'pattern saved ok');
    const isTwoStep = seal === 'added';
    if (isTwoStep) settings.showNote(t(texts.twoStepOn));
    change({
      setup: null,
      pin: '',
      saved: t(isTwoStep ? 'Two-Step Lock Active' : texts.active),
    });
  }

  /** Ends any setup that has begun. */
  function startOver(): void {
    change({ setup: null, pin: '' });
    settings.showNote(null);
  }

  function startSetup(kind: SoftKind, seal: Setup['seal']): void {
    change({ setup: { kind, stage: 'first', first: '', seal }, pin: '' });
    clearPattern();
  }

  function clearPattern(): void {
    clearTimeout(clearTimer);
    change({ clearCount: state.get().clearCount + 1 });
  }

  /**
   * Locks the wallet with an entry that is already stored. The biometric seal is released last, so that the
   * phrase on the disk is always protected.
   */
  async function activate(kind: SoftKind, seal: Setup['seal']): Promise<void> {
    if (seal === 'added') await addSeal();
    await settings.write({ method: seal === 'added' ? `${kind}+biometric` : kind });
    if (seal === 'added' || config().vaultVersion === 1) return;
    if (seal === 'released') {
      await lock.downgradeVaultToV1().catch(() => {});
      await settings.load();
    }
    // The seal couldn't be released. The wallet is locked with the new entry all the same.
    if (config().vaultVersion === 2) settings.showNote(t(SETUP_TEXTS[kind].staysSealed));
  }

  async function addSeal(): Promise<void> {
    if (config().vaultVersion === 1) await lock.migrateVaultToV2();
  }

  const changeLabel = () =>
    t('Confirm your {subject} to change the lock', { subject: gateSubject(config().method) });

  return {
    get: state.get,
    subscribe: state.subscribe,
    chooseMethod,
    enableSecondFactor,
    disableSecondFactor,
    upgradePin: () => gate.openGate(changeLabel(), () => startSetup('pin', 'kept')),
    setPin: (pin: string) => change({ pin }),
    finishPinSetup,
    finishPatternSetup,
    /** The user has started a new drawing, which must not be cleared together with the old one. */
    keepDrawing: () => clearTimeout(clearTimer),
    hideSaved: () => change({ saved: null }),
  };
}

/** Logs the progress of a pattern setup, never the pattern. */
function markPattern(kind: SoftKind, line: string): void {
  if (kind === 'pattern') diagMark(line);
}

import { createStore } from '../../core/store.ts';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import {
  confirmBiometric,
  isCombo,
  type LockMethod,
  softPart,
  wipedText,
} from '../../platform/vault-lock.ts';
import type { SoftCheckResult, SoftKind } from '../../platform/wallet-core.ts';
import { type LockDevice, type LockSettings, messageOf } from './lock-settings.ts';

/** A request for the user's PIN or pattern, called his entry here. */
type GateRequest = {
  readonly label: string;
  readonly kind: SoftKind;
  /** 0 if it isn't known. */
  readonly pinLength: number;
  /** Called after the right entry. */
  readonly run: () => void;
};

type State = {
  readonly request: GateRequest | null;
  readonly pin: string;
  /** The digits were kept after an attempt that failed with an error. */
  readonly isKept: boolean;
  readonly error: string | null;
  /** Until this time, no entry is tested. */
  readonly waitEndsAtMs: number | null;
  readonly isTesting: boolean;
};

export type Gate = ReturnType<typeof createGate>;

const CLOSED: State = {
  request: null,
  pin: '',
  isKept: false,
  error: null,
  waitEndsAtMs: null,
  isTesting: false,
};

/** Runs an action after the user has confirmed it with the current lock. */
export function createGate(
  { core, lock }: LockDevice,
  settings: LockSettings,
  leaveWallet: () => void,
) {
  const state = createStore(CLOSED);
  const change = (next: Partial<State>) => state.set({ ...state.get(), ...next });

  const close = () => state.set(CLOSED);

  function openGate(label: string, action: () => void): void {
    settings.showError(null);
    const { method = 'none' } = settings.get().config ?? {};
    const kind = softPart(method);
    if (method === 'none') {
      action();
    } else if (!kind) {
      void confirm(() => confirmBiometric(lock, label), action);
    } else if (isCombo(method)) {
      askForEntry(kind, label, () => void confirm(() => lock.stepUpBiometric(label), action));
    } else {
      askForEntry(kind, label, action);
    }
  }

  /** The PIN or pattern may also be a stored one that isn't part of the current lock. */
  function askForEntry(kind: SoftKind, label: string, run: () => void): void {
    const { pinLength = 0 } = settings.get().config ?? {};
    state.set({ ...CLOSED, request: { label, kind, pinLength, run } });
  }

  async function confirm(ask: () => Promise<boolean>, action: () => void): Promise<void> {
    let isConfirmed = false;
    await settings.run(async () => {
      isConfirmed = await ask();
    });
    if (isConfirmed) action();
  }

  /** Tests each entry only once, because ten wrong ones may erase the wallet. */
  async function gateSubmit(entry: string): Promise<void> {
    const { request, isTesting } = state.get();
    if (!request || isTesting || entry === '') return;
    change({ isTesting: true, error: null, waitEndsAtMs: null });
    let outcome: Partial<State> | 'passed';
    try {
      const result = await core.softCheck(request.kind, entry);
      outcome = result.ok ? 'passed' : { pin: '', ...refuse(result) };
    } catch (error) {
      if (wipedText(error)) {
        close();
        return leaveWallet();
      }
      outcome = { isKept: true, error: t(messageOf(error)) };
    }
    if (state.get().request !== request) return;
    if (outcome !== 'passed') return change({ ...outcome, isTesting: false });
    close();
    request.run();
  }

  /**
   * Submits the PIN automatically when it has the known length. If old digits were kept, a new digit
   * replaces them all.
   */
  function setPin(typed: string): void {
    const { pin: before, isKept } = state.get();
    const pin = isKept && typed.length > before.length ? typed.slice(-1) : typed;
    change({ pin, isKept: false, ...(isKept && { error: null }) });
    const { pinLength = 0 } = state.get().request ?? {};
    if (pinLength >= 4 && pin.length === pinLength) void gateSubmit(pin);
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    openGate,
    askForEntry,
    gateSubmit,
    setPin,
    close,
  };
}

const SUBJECTS: Readonly<Record<LockMethod, string>> = en({
  none: '',
  pin: 'PIN',
  pattern: 'pattern',
  biometric: 'biometrics',
  'pin+biometric': 'PIN, then your fingerprint',
  'pattern+biometric': 'pattern, then your fingerprint',
});

/** Names the current lock in texts such as "Confirm your PIN". */
export const gateSubject = (method: LockMethod): string => t(SUBJECTS[method]);

const refuse = ({ retryAfterSec }: SoftCheckResult): Partial<State> =>
  retryAfterSec > 0
    ? { waitEndsAtMs: Date.now() + 1000 * retryAfterSec }
    : { error: t('Wrong entry. Try again.') };

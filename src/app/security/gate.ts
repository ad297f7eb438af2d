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

/** An entry that the gate waits for. */
type GateRequest = {
  readonly label: string;
  readonly kind: SoftKind;
  /** 0 when it isn't known. */
  readonly pinLength: number;
  /** Called once the entry has passed. */
  readonly run: () => void;
};

type State = {
  readonly request: GateRequest | null;
  readonly pin: string;
  /** The digits stand there from an attempt that failed. */
  readonly isKept: boolean;
  readonly error: string | null;
  /** No entry is tested until then. */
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

/** Lets an action through once the user has confirmed it with the current lock. */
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

  /** Also for an entry that isn't part of the lock. */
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

  /** A wrong entry brings the wallet closer to being erased, so nothing is tested twice. */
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

  /** A PIN of the known length submits itself. A new digit takes the place of all that were kept. */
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

/** What the user confirms with, in words. */
export const gateSubject = (method: LockMethod): string => t(SUBJECTS[method]);

const refuse = ({ retryAfterSec }: SoftCheckResult): Partial<State> =>
  retryAfterSec > 0
    ? { waitEndsAtMs: Date.now() + 1000 * retryAfterSec }
    : { error: t('Wrong entry. Try again.') };

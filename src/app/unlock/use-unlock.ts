import { useEffect, useRef, useState } from 'react';
import { en } from '../../core/text.ts';
import { withLimit } from '../../core/with-limit.ts';
import { t } from '../../i18n/translate.ts';
import {
  type DaduVaultLock,
  FALLBACK_LOCK_CONFIG,
  type LockConfig,
  needsBiometric,
  vaultLock,
  wipedText,
} from '../../platform/vault-lock.ts';
import {
  type DaduWalletCore,
  type SessionToken,
  type SoftCheckResult,
  walletCore,
} from '../../platform/wallet-core.ts';
import { getSaving } from '../security/lock-saving.ts';

/** Tests the user's entry. */
type SoftCheck = (core: DaduWalletCore) => Promise<SoftCheckResult>;

export type UnlockApi = {
  /** Null until it is loaded. */
  readonly cfg: LockConfig | null;
  readonly busy: boolean;
  readonly err: string | null;
  /** Until this time, no entry is tested. */
  readonly waitEndsAtMs: number | null;
  /** The user had to wait after wrong entries, so he may have forgotten the right one. */
  readonly hasWaited: boolean;
  /** This attempt has moved the vault to version 2. */
  readonly upgrading: boolean;
  /** The system is about to ask for the biometric. */
  readonly prompting: boolean;
  /** The digits entered so far. */
  readonly pin: string;
  readonly setPin: (pin: string) => void;
  /** The key is lost, or the biometrics have changed. Only a reset helps. */
  readonly invalidated: boolean;
  softUnlock(check: SoftCheck): Promise<void>;
  biometricUnlock(): Promise<void>;
  plainUnlock(): Promise<void>;
  resetVault(): void;
};

/** The wallet core and the vault lock. Null on a device that has none. */
export type UnlockDevice = {
  readonly core: DaduWalletCore | null;
  readonly lock: DaduVaultLock | null;
};

type Attempt = Pick<UnlockApi, 'busy' | 'err' | 'waitEndsAtMs' | 'upgrading' | 'prompting'>;

const PROMPT = en('Unlock your wallet');
const CHECK_LIMIT_MS = 12_000;
const CONFIRM_LIMIT_MS = 20_000;
const CONFIRM_SILENT = en(
  'Biometric confirm did not respond. Tap Unlock to retry, or recover with your 12-word phrase.',
);

const LOST_KEY = /invalidated|permanently invalid|no biometric now|has deleted the wallet/i;

const IDLE: Attempt = {
  busy: false,
  err: null,
  waitEndsAtMs: null,
  upgrading: false,
  prompting: false,
};
const BUSY: Attempt = { ...IDLE, busy: true };

/** "bound" opens the key that is sealed behind the biometric, "vault" the older copy without this seal. */
export function routeUnlock(cfg: LockConfig): 'bound' | 'vault' {
  if (needsBiometric(cfg.method)) return 'bound';
  return cfg.vaultVersion !== 2 || cfg.v1Present ? 'vault' : 'bound';
}

/** The state and actions of the lock screen. It opens one session at most. */
export function useUnlock(
  onUnlocked: (token: SessionToken) => void,
  onVaultReset: () => void,
  { core, lock }: UnlockDevice = { core: walletCore, lock: vaultLock },
): UnlockApi {
  const [cfg, setCfg] = useState<LockConfig | null>(null);
  const [attempt, setAttempt] = useState(IDLE);
  const [hasWaited, setHasWaited] = useState(false);
  const [pin, setPin] = useState('');
  // A ref, because two quick presses can come before the next rendering. It stays true after a success.
  const isRunning = useRef(false);

  useEffect(() => {
    let isMounted = true;
    const take = (read: LockConfig) => isMounted && setCfg(read);
    const goWithout = (error: unknown) => {
      take(FALLBACK_LOCK_CONFIG);
      if (!isMounted) return;
      setAttempt({ ...IDLE, err: wipedText(error) });
      if (wipedText(error)) onVaultReset();
    };
    const read = async (from: DaduVaultLock) => {
      await getSaving();
      return from.getLockConfig();
    };
    if (lock) read(lock).then(take, goWithout);
    else take(FALLBACK_LOCK_CONFIG);
    return () => {
      isMounted = false;
      // A late answer must not open the wallet after the lock screen has closed.
      isRunning.current = true;
    };
  }, [lock, onVaultReset]);

  /** Runs one attempt at a time. `open` returns null if the entry was wrong. */
  async function run(start: Attempt, open: () => Promise<SessionToken | null>): Promise<void> {
    if (isRunning.current) return;
    isRunning.current = true;
    setAttempt(start);
    try {
      const token = await open();
      if (token !== null) {
        setAttempt((now) => ({ ...now, prompting: false }));
        onUnlocked(token);
        return;
      }
    } catch (error) {
      setAttempt({ ...IDLE, err: unlockErrorText(error) });
      // The phone may be in a thief's hands, so the wallet's data is deleted now and not at the next start.
      if (wipedText(error)) onVaultReset();
    }
    isRunning.current = false;
  }

  /** Limits the wait, because native calls can hang. On a slow phone, a late answer is still used. */
  function waitFor<T>(
    call: Promise<T>,
    limitMs: number,
    text: string,
    takeLate: (answer: T) => void,
  ): Promise<T> {
    let isLate = false;
    call.then(
      (answer) => isLate && takeLate(answer),
      () => {},
    );
    return withLimit(call, limitMs, text).catch((error) => {
      isLate = true;
      throw error;
    });
  }

  const openBound = (lock: DaduVaultLock): Promise<SessionToken> =>
    waitFor(lock.unlockBound(PROMPT), CONFIRM_LIMIT_MS, CONFIRM_SILENT, (token) =>
      run(BUSY, async () => token),
    );

  async function openWallet(): Promise<SessionToken> {
    if (lock && cfg && routeUnlock(cfg) === 'bound') return openBound(lock);
    if (!core) throw new Error();
    return core.openVault(PROMPT);
  }

  return {
    cfg,
    ...attempt,
    hasWaited,
    pin,
    setPin,
    invalidated: LOST_KEY.test(attempt.err ?? ''),

    softUnlock: (check) =>
      run(BUSY, async () => {
        if (!core) throw new Error();
        const silence = t(
          '{step} did not respond (native call hung). Try again; if it repeats, recover with your 12-word phrase.',
          { step: t('PIN check') },
        );
        const { ok, retryAfterSec } = await waitFor(
          check(core),
          CHECK_LIMIT_MS,
          silence,
          (late) => late.ok && run(BUSY, openWallet),
        );
        if (ok) return openWallet();
        setPin('');
        if (retryAfterSec > 0) {
          setHasWaited(true);
          setAttempt({ ...IDLE, waitEndsAtMs: Date.now() + 1000 * retryAfterSec });
        } else {
          setAttempt({ ...IDLE, err: en('Wrong entry. Try again.') });
        }
        return null;
      }),

    async biometricUnlock() {
      if (!lock) return;
      await run({ ...BUSY, prompting: true }, async () => {
        if (cfg?.vaultVersion === 1 && cfg.canBiometric) {
          await lock.migrateVaultToV2();
          setAttempt((now) => ({ ...now, upgrading: true }));
        }
        return openBound(lock);
      });
    },

    plainUnlock: () => run(BUSY, openWallet),

    resetVault() {
      lock?.resetVault().catch(() => {});
      onVaultReset();
      setAttempt((now) => ({
        ...now,
        err: en('Wallet vault reset. Restart the app, then recover with your 12-word phrase.'),
      }));
    },
  };
}

function unlockErrorText(error: unknown): string {
  const message = error instanceof Error ? error.message : '';
  if (/lock_required|bound_required|biometric_migration_required/.test(message)) {
    return en('Unlock blocked. Verify your lock again.');
  }
  return wipedText(error) ?? (message || en('Unlock failed'));
}

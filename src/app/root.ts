import { pokeIdle } from '../core/idle-clock.ts';
import { createStore } from '../core/store.ts';
import { en } from '../core/text.ts';
import { withLimit } from '../core/with-limit.ts';
import { t } from '../i18n/translate.ts';
import { changeKnownBackup, knownBackup } from '../pay/account/registry-backup-known.ts';
import type { DaduWalletCore, SessionToken } from '../platform/wallet-core.ts';
import {
  type AccountMap,
  DERIVABLE,
  deriveAllAccounts,
  isSameAccounts,
} from '../wallet/accounts.ts';
import {
  FRESH_START_COINS,
  getWalletRegistry,
  migrateRegistryFromAccounts,
  seedFreshRegistry,
  showChain,
  type WalletOrigin,
} from '../wallet/registry.ts';
import { createNavigation } from './navigation.ts';
import { getSaving } from './security/lock-saving.ts';

export type AppPhase = 'loading' | 'unlock' | 'sso' | 'onboard' | 'ready';

type RootState = {
  readonly phase: AppPhase;
  /** Where the splash leads once it is over; set while the phase is still "loading". */
  readonly pendingPhase: 'unlock' | 'sso' | null;
  readonly isSeedFound: boolean;
  /** The new recovery phrase, while onboarding shows it. */
  readonly phrase: string;
  readonly onboardError: string | null;
  readonly deriveError: string | null;
  /** Empty while the wallet is locked. */
  readonly sessionToken: SessionToken;
  readonly accounts: AccountMap;
  readonly ownNostrKey: string | null;
  /** The splash plays its intro only once, after the start. */
  readonly isSplashNew: boolean;
};

type RootOptions = {
  readonly core: DaduWalletCore | null;
  /** The EVM chains that installs without a wallet registry showed. */
  readonly chainIds: readonly number[];
  /** Resolves when the stored wallet registry and the state of its backup have been read. */
  readonly whenRegistryRead: () => Promise<unknown>;
  /** Forgets all data of an erased wallet. Its owner is signed out, unless a new user has just signed in. */
  readonly forgetWallet: (isNewUser: boolean) => void;
  /** Whether the user is asked to sign in before he gets his first wallet. */
  readonly hasSignIn: boolean;
};

const ASK_LIMIT_MS = 12_000;
const ASK_PAUSE_MS = 1000;
const ASK_TRIES = 4;
const PHRASE_DROP_MS = 1500;
/** Ethereum. */
const FIRST_CHAIN = 1;

const START: RootState = {
  phase: 'loading',
  pendingPhase: null,
  isSeedFound: false,
  phrase: '',
  onboardError: null,
  deriveError: null,
  sessionToken: '',
  accounts: {},
  ownNostrKey: null,
  isSplashNew: true,
};

export type Root = ReturnType<typeof createRoot>;

/** The app's session: the current phase, the open wallet session, and onboarding. */
export function createRoot(options: RootOptions) {
  const { core, chainIds, whenRegistryRead, forgetWallet, hasSignIn } = options;
  const state = createStore(START);
  const navigation = createNavigation();
  /** True only after the wallet core has said that no seed is in use here. */
  let mayWriteSeed = false;
  let isCreating = false;
  let isFinishing = false;
  /**
   * Whether a new wallet was created or recovered. Kept until its addresses are known and it gets its
   * registry.
   */
  let waitingOrigin: WalletOrigin | null = null;
  let phraseTimer: ReturnType<typeof setTimeout> | undefined;

  function change(next: Partial<RootState>): void {
    const now = { ...state.get(), ...next };
    const isPast =
      now.phase === 'sso' || now.phase === 'onboard' || (now.phase === 'ready' && now.sessionToken);
    state.set(isPast ? { ...now, isSplashNew: false } : now);
    clearTimeout(phraseTimer);
    if (now.phrase && now.phase !== 'onboard') {
      phraseTimer = setTimeout(() => change({ phrase: '' }), PHRASE_DROP_MS);
    }
  }

  function start(): void {
    if (!core) {
      change({
        phase: 'onboard',
        onboardError: en(
          'Native wallet module not linked. Build a flavor (real/mock), not JS-only dev.',
        ),
      });
      return;
    }
    void probeSeed(core);
  }

  /** Old data is cleared only if the answer is "no seed", never after an error or without an answer. */
  async function probeSeed(wallet: DaduWalletCore): Promise<void> {
    const isFound = await ask(askForSeed(wallet)).catch(() => null);
    // This new seed was created after the old data was cleared, so the user who signed in for it stays
    // signed in.
    if (isFound === false && (await wallet.hasUnopenedSeed().catch(() => false))) {
      mayWriteSeed = true;
    } else if (isFound === false) {
      forgetErasedWallet(false);
    }
    change({ isSeedFound: isFound === true, pendingPhase: isFound ? 'unlock' : 'sso' });
  }

  function forgetErasedWallet(isNewUser: boolean): void {
    if (mayWriteSeed) return;
    mayWriteSeed = true;
    forgetWallet(isNewUser);
  }

  /** The splash is over and the theme is known: the lock screen becomes its own phase. */
  function settleUnlock(): void {
    const { phase, pendingPhase } = state.get();
    if (phase === 'loading' && pendingPhase === 'unlock') {
      change({ phase: 'unlock', pendingPhase: null });
    }
  }

  function getStarted(): void {
    if (hasSignIn) change({ phase: 'sso' });
    else void leaveSignIn();
  }

  /**
   * Ends the sign-in step, which the user may have skipped. The former user is forgotten before the new one
   * is stored.
   */
  async function leaveSignIn(keepSignIn?: () => void): Promise<void> {
    change({ phase: state.get().isSeedFound ? 'unlock' : 'onboard' });
    if (state.get().phase === 'onboard') await createPhrase(keepSignIn !== undefined);
    keepSignIn?.();
  }

  /** Asks for a seed once more: after a slow start, a new phrase must not replace an old one. */
  async function createPhrase(isNewUser: boolean): Promise<void> {
    if (!core || isCreating || state.get().phrase) return;
    isCreating = true;
    try {
      if (await ask(core.hasStoredSeed())) {
        change({ phase: 'unlock', isSeedFound: true });
        return;
      }
      forgetErasedWallet(isNewUser);
      // Written before the wallet is stored. If the app ends before the first coins are listed, the next
      // start can tell this wallet from an old install.
      showChain(FIRST_CHAIN);
      const phrase = await core.generateAndStore(128);
      if (state.get().phase === 'onboard') change({ phrase, onboardError: null });
    } catch (error) {
      change({ onboardError: t('Could not create wallet: {error}', { error: textOf(error) }) });
    } finally {
      isCreating = false;
    }
  }

  async function importAndFinish(typed: string): Promise<void> {
    if (!core || !mayWriteSeed) return;
    change({ onboardError: null });
    try {
      await core.importMnemonic(typed.trim().toLowerCase());
    } catch (error) {
      const text = t('Could not import that phrase: {error}', { error: textOf(error) });
      change({ onboardError: text });
      return;
    }
    await finishOnboard('recovered');
  }

  async function finishOnboard(origin: WalletOrigin = 'created'): Promise<void> {
    if (!core || isFinishing) return;
    isFinishing = true;
    change({ phrase: '' });
    waitingOrigin = origin;
    try {
      const sessionToken = await core.unlock('Dadu App');
      pokeIdle();
      change({ sessionToken });
      await deriveAccounts(core, sessionToken);
    } catch (error) {
      showDeriveError(error);
    }
    change({ phase: 'ready' });
    isFinishing = false;
  }

  async function takeSession(sessionToken: SessionToken): Promise<void> {
    pokeIdle();
    change({ sessionToken, phase: 'ready' });
    if (!core) return;
    try {
      await deriveAccounts(core, sessionToken);
    } catch (error) {
      showDeriveError(error);
    }
  }

  const showDeriveError = (error: unknown) =>
    change({ deriveError: t('Account derivation failed: {error}', { error: textOf(error) }) });

  async function deriveAccounts(wallet: DaduWalletCore, token: SessionToken): Promise<void> {
    void learnNostrKey(wallet, token);
    const derived = await deriveAllAccounts(token, wallet);
    const now = state.get();
    if (now.sessionToken !== token) return;
    // With the same object, engines in the background aren't restarted.
    const accounts = isSameAccounts(derived, now.accounts) ? now.accounts : derived;
    change({ accounts, deriveError: null });
    void initialiseRegistry(accounts);
  }

  /**
   * Fills the wallet registry once. This needs the addresses of the first coins; others can be added later.
   */
  async function initialiseRegistry(accounts: AccountMap): Promise<void> {
    await whenRegistryRead();
    // The wallet may have been erased meanwhile.
    if (accounts !== state.get().accounts) return;
    if (!FRESH_START_COINS.every((coin) => accounts[coin])) return;
    const { migrated, chains } = getWalletRegistry();
    const { hasList } = knownBackup.get();
    // A damaged registry was set aside and counts as absent. Its backup may have more wallets.
    if (!migrated || !hasList) {
      changeKnownBackup({ hasList: true, ...(!migrated && { isSeen: false }) });
    }
    const isOldInstall = !waitingOrigin && chains.length === 0 && !hasList;
    if (isOldInstall) migrateRegistryFromAccounts(accounts, DERIVABLE, chainIds);
    else seedFreshRegistry(accounts, DERIVABLE, FRESH_START_COINS, waitingOrigin ?? 'recovered');
    waitingOrigin = null;
  }

  async function learnNostrKey(wallet: DaduWalletCore, token: SessionToken): Promise<void> {
    const ownNostrKey = await wallet.nostrDerivePubkey(token).catch(() => null);
    const now = state.get();
    if (!ownNostrKey || ownNostrKey === now.ownNostrKey || now.sessionToken !== token) return;
    change({ ownNostrKey });
  }

  function lock(): void {
    const { sessionToken } = state.get();
    const endSession = () => core?.lock(sessionToken).catch(() => {});
    const saving = getSaving();
    if (sessionToken && saving) void saving.then(endSession);
    else if (sessionToken) void endSession();
    navigation.clearStack();
    change({ sessionToken: '', phase: 'unlock' });
  }

  /** The vault was reset on the lock screen, so the addresses go, too. */
  function dropErasedWallet(): void {
    forgetWallet(false);
    change({ accounts: {}, ownNostrKey: null });
  }

  /** Called when the root is unmounted. It locks the wallet session, because no other code could do so. */
  function stop(): void {
    clearTimeout(phraseTimer);
    const { sessionToken } = state.get();
    if (sessionToken) core?.lock(sessionToken).catch(() => {});
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    navigation,
    start,
    stop,
    settleUnlock,
    getStarted,
    leaveSignIn,
    finishOnboard,
    importAndFinish,
    takeSession,
    lock,
    dropErasedWallet,
  };
}

/** Asks up to four times, a second after each failure. */
async function askForSeed(core: DaduWalletCore): Promise<boolean> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await core.hasStoredSeed();
    } catch (error) {
      if (attempt === ASK_TRIES) throw error;
      await new Promise((resolve) => setTimeout(resolve, ASK_PAUSE_MS));
    }
  }
}

/** Limits the wait, because a native call can hang. */
const ask = <T>(call: Promise<T>): Promise<T> =>
  withLimit(
    call,
    ASK_LIMIT_MS,
    en('The wallet core did not answer. Restart the app and try again.'),
  );

const textOf = (error: unknown): string =>
  t(error instanceof Error ? error.message : String(error));

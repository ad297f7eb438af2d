/*
 * Holds the state of the sheet that adds coins and carries out the user's choice. A token is only
 * remembered, for a further step that later calls add with finished wallets, while derived coins
 * and Monero go through derive, which waits for the wallet core. Both ways end in finish, which
 * reports the coins, shows a toast and closes the sheet. While busyId is set, neither way starts
 * anything new.
 */
import { useEffect, useRef, useState } from 'react';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { type SessionToken, walletCore } from '../../../platform/wallet-core.ts';
import { toast } from '../../../ui/toast.tsx';
import { addWallet, getWalletRegistry, type NewWallet } from '../../../wallet/registry.ts';
import { walletRowDisplay } from '../../../wallet/wallet-coins.ts';
import type { CoinChoice } from './coin-choices.ts';
import { addDerivedWallet, addMoneroWallet, type Deriver } from './derive-wallet.ts';

export type AddCoinOptions = {
  readonly sessionToken: SessionToken;
  readonly onClose: () => void;
  readonly onAdded?: ((coinId: string) => void) | undefined;
};

type TokenChoice = CoinChoice & { readonly kind: 'token' };

export function useAddCoin({ sessionToken, onClose, onAdded }: AddCoinOptions) {
  const [busyId, setBusyId] = useState<string | null>(null);
  const [problem, setProblem] = useState('');
  const [token, setToken] = useState<TokenChoice | null>(null);
  // A ref, because finish runs after an await and has to see the current value, not the one from
  // the render in which the derivation began.
  const isOpen = useRef(false);
  useEffect(() => {
    // Set in the effect and not only as an initial value, because React's strict mode runs cleanup
    // and effect once more after mounting.
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  function choose(choice: CoinChoice): void {
    const { id, kind } = choice;
    if (kind === 'token') {
      setToken(choice);
    } else if (kind === 'monero') {
      void derive(id, (core) => addMoneroWallet(core, sessionToken), MONERO_TAKEN);
    } else {
      void derive(id, (core) => addDerivedWallet(core, sessionToken, choice.coin), ALL_TAKEN);
    }
  }

  async function derive(
    coinId: string,
    add: (core: Deriver) => Promise<boolean>,
    takenText: string,
  ): Promise<void> {
    if (busyId || !walletCore) return;
    setBusyId(coinId);
    setProblem('');
    try {
      // False means that nothing was added because the wallets are taken; a thrown error means
      // that deriving failed. Each gets its own text, and in both cases the sheet stays open.
      if (await add(walletCore)) finish([coinId]);
      else setProblem(t(takenText));
    } catch (error) {
      setProblem((error as Error)?.message || t('Could not derive that wallet'));
    } finally {
      setBusyId(null);
    }
  }

  /** Adds wallets that don't have to be derived from the recovery phrase. */
  function add(wallets: readonly NewWallet[]): void {
    if (busyId) return;
    for (const wallet of wallets) addWallet(wallet);
    finish(wallets.map(({ coinId }) => coinId));
  }

  function finish(coinIds: readonly string[]): void {
    // Runs even if the sheet was closed during the derivation, because the wallet is in the
    // registry by then.
    for (const coinId of coinIds) onAdded?.(coinId);
    // Without a toast, the user may miss the new wallet: it can be off the screen or inside an existing row.
    const added = getWalletRegistry().wallets.at(-1);
    // If several wallets were added at once, only the last one in the registry is named.
    if (added) toast(t('{symbol} added to your wallets.', walletRowDisplay(added)), 'ok');
    // The user may have closed the sheet meanwhile, or even opened it again.
    if (isOpen.current) onClose();
  }

  return { busyId, problem, token, closeToken: () => setToken(null), choose, add };
}

const MONERO_TAKEN = en('Monero is single-wallet: one address per seed.');
const ALL_TAKEN = en('Could not derive a new address for that wallet');

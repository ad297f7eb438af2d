import { createQueue } from '../platform/one-by-one.ts';
import { getSendAssets } from './assets.ts';
import { addCustomToken, readTokenKey } from './custom-tokens.ts';
import type { WalletEntry } from './registry.ts';
import { resolveToken } from './resolve-token.ts';
import { assetForWallet } from './wallet-coins.ts';

/** One queue for each chain. */
const queues = new Map<number, ReturnType<typeof createQueue>>();
const waiting = new Set<string>();

/** Whether the app is still asking the chain about this wallet's token. */
export const isBeingLearned = ({ coinId }: WalletEntry): boolean => waiting.has(coinId);

/**
 * Asks the chain for name and decimals of tokens in the wallet list. A restored backup holds only the
 * contract addresses of tokens that the user has added; until their decimals are known, the tokens can't be
 * counted or sent. The next call repeats failed requests. It never rejects.
 */
export async function learnTokens(wallets: readonly WalletEntry[]): Promise<void> {
  await Promise.all(wallets.map(learnToken));
}

function learnToken(wallet: WalletEntry): Promise<void> | undefined {
  const { coinId } = wallet;
  const named = readTokenKey(coinId);
  if (!named || !isUnknown(wallet) || waiting.has(coinId)) return;
  const { chainId, contract } = named;
  waiting.add(coinId);
  const inTurn = queues.get(chainId) ?? createQueue();
  queues.set(chainId, inTurn);
  // One request at a time, so that balances and payments on the same chain aren't delayed.
  return inTurn(async () => {
    const token = await resolveToken(contract, chainId);
    waiting.delete(coinId);
    if (token) addCustomToken({ ...token, chainId, contract });
  });
}

const isUnknown = (wallet: WalletEntry): boolean =>
  assetForWallet(wallet, getSendAssets()) === null;

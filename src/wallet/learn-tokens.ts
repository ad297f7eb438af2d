import { createQueue } from '../platform/one-by-one.ts';
import { getSendAssets } from './assets.ts';
import { addCustomToken, readTokenKey } from './custom-tokens.ts';
import type { WalletEntry } from './registry.ts';
import { resolveToken } from './resolve-token.ts';
import { assetForWallet } from './wallet-coins.ts';

/** By chain. */
const queues = new Map<number, ReturnType<typeof createQueue>>();
const waiting = new Set<string>();

/** Whether the chain is still being asked what the wallet holds. */
export const isBeingLearned = ({ coinId }: WalletEntry): boolean => waiting.has(coinId);

/**
 * The backup of a wallet list has only the contracts of the user's own tokens. Until the chain has told the
 * rest they have no asset, and so can neither be counted nor sent. What it doesn't tell is asked for again
 * by the next call. Never rejects.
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
  // One after the other: balances and payments have to get through between them.
  return inTurn(async () => {
    const token = await resolveToken(contract, chainId);
    waiting.delete(coinId);
    if (token) addCustomToken({ ...token, chainId, contract });
  });
}

const isUnknown = (wallet: WalletEntry): boolean =>
  assetForWallet(wallet, getSendAssets()) === null;

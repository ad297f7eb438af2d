import { getSendAssets } from './assets.ts';
import { addCustomToken } from './custom-tokens.ts';
import type { WalletEntry } from './registry.ts';
import { resolveToken } from './resolve-token.ts';
import { assetForWallet } from './wallet-coins.ts';

/**
 * The backup of a wallet list has only the contracts of the user's own tokens. Until the chain has told the
 * rest they have no asset, and so can neither be counted nor sent. What it doesn't tell is asked for again
 * by the next call.
 */
export async function learnTokens(wallets: readonly WalletEntry[]): Promise<void> {
  await Promise.all(
    wallets.map(async (wallet) => {
      const [, chain, contract] = /^custom-(\d+)-(0x[\da-f]{40})$/.exec(wallet.coinId) ?? [];
      const isMissing = () => assetForWallet(wallet, getSendAssets()) === null;
      if (!contract || !isMissing()) return;
      const chainId = Number(chain);
      const token = await resolveToken(contract, chainId);
      if (token && isMissing()) addCustomToken({ ...token, chainId, contract });
    }),
  );
}

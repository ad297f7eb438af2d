import { DERIVABLE } from './accounts.ts';
import { getSendAssets } from './assets.ts';
import { customTokenKey } from './custom-tokens.ts';
import { learnTokens } from './learn-tokens.ts';
import { addWallet, getWalletRegistry, showChain } from './registry.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet, ownFamilyOf, TOKEN_META } from './wallet-coins.ts';

/**
 * Gives an asset a row on the home tab after the user has bought it to his own address. Without a row it
 * would seem lost.
 */
export function showAsset(asset: SendAsset, owner: string): void {
  const { family, chainId, contract } = asset;
  const { wallets } = getWalletRegistry();
  if (family === 'evm' && contract !== undefined) {
    const isListed = wallets.some((wallet) => {
      const shown = assetForWallet(wallet, getSendAssets());
      return shown?.chainId === chainId && shown.contract === contract;
    });
    if (!isListed) showToken(asset, contract);
    return;
  }
  const coin = DERIVABLE.find((each) => each.family === family);
  if (coin && owner !== '' && !wallets.some((wallet) => ownFamilyOf(wallet) === family)) {
    addWallet({ coinId: coin.id, label: null, address: owner, derivationPath: coin.path });
  }
  if (family === 'evm') showChain(chainId);
}

/** Adds a token by its contract. Name and decimals are read from the chain, not taken from the list. */
function showToken({ key, symbol, chainId }: SendAsset, contract: string): void {
  const isKnown = getSendAssets().some((known) => known.key === key);
  const named = isKnown && TOKEN_META.find((token) => token.symbol === symbol);
  const coinId = named ? named.id : customTokenKey(chainId, contract);
  void learnTokens([addWallet({ coinId, chainId, label: null, address: '' })]);
}

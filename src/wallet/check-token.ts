import { RpcError, rpcCall } from '../chains/evm/rpc.ts';
import { t } from '../i18n/translate.ts';
import { EVM_CHAIN_IDS, getSendAssets } from './assets.ts';
import { addCustomToken, customTokenKey } from './custom-tokens.ts';
import { chainLabel } from './evm-chains.ts';
import type { TokenInfo } from './known-tokens.ts';
import { addWallet, getWalletRegistry } from './registry.ts';
import { resolveToken } from './resolve-token.ts';
import type { SendAsset } from './send-asset.ts';
import { assetForWallet } from './wallet-coins.ts';

/** The token, or a translated reason why it can't be added. */
type TokenCheck = { readonly token: TokenInfo } | { readonly problem: string };

const MOST_USED = [1, 8453, 137, 42161];

/** Chains whose tokens the user can add by contract address. */
export const TOKEN_CHAINS: readonly { readonly id: number; readonly label: string }[] = [
  ...MOST_USED,
  ...EVM_CHAIN_IDS.filter((id) => !MOST_USED.includes(id)),
].map((id) => ({ id, label: chainLabel(id) }));

/**
 * Checks a contract address that the user has typed, unless the app already lists that token. It never
 * rejects.
 */
export async function checkToken(
  typed: string,
  chainId: number,
  isInSearch: (asset: SendAsset) => boolean,
): Promise<TokenCheck> {
  const contract = typed.trim().toLowerCase();
  const chain = chainLabel(chainId);
  if (!/^0x[\da-f]{40}$/.test(contract)) {
    return { problem: t('Contract address must be a 0x… address.') };
  }
  const known = findAsset(chainId, contract);
  if (known && (isInSearch(known) || hasRow(known))) {
    return { problem: t('That token is already in your list - find it in the search above.') };
  }
  if (!(await isWithinReach(contract, chainId))) {
    return { problem: t('Could not reach {chain} to check the contract.', { chain }) };
  }
  const token = await resolveToken(contract, chainId);
  return token ? { token } : { problem: t('Not a valid ERC-20 contract on {chain}.', { chain }) };
}

/**
 * Adds a checked token to the wallet list, and to the catalogue if it isn't there yet. Returns the token's
 * asset.
 */
export function addCheckedToken(typed: string, chainId: number, token: TokenInfo): SendAsset {
  const contract = typed.trim().toLowerCase();
  const key = customTokenKey(chainId, contract);
  const known = findAsset(chainId, contract);
  if (!known || known.key === key) addCustomToken({ ...token, chainId, contract });
  const asset = findAsset(chainId, contract) as SendAsset;
  if (!hasRow(asset)) addWallet({ coinId: key, chainId, label: null, address: '' });
  return asset;
}

const findAsset = (chainId: number, contract: string): SendAsset | undefined =>
  getSendAssets().find((asset) => asset.chainId === chainId && asset.contract === contract);

/** Whether a wallet in the list shows this asset. */
export const hasRow = (asset: SendAsset): boolean =>
  getWalletRegistry().wallets.some((wallet) => assetForWallet(wallet, getSendAssets()) === asset);

/** Whether the chain answers at all about this contract. An error from the contract is an answer, too. */
async function isWithinReach(contract: string, chainId: number): Promise<boolean> {
  const askDecimals = { to: contract, data: '0x313ce567' };
  try {
    await rpcCall(chainId, 'eth_call', [askDecimals, 'latest']);
    return true;
  } catch (error) {
    return error instanceof RpcError;
  }
}

import { COINS, FAMILIES } from '../chains/coins.ts';
import { CHAIN_RPC, estimateFee, feeUnitOf } from '../chains/evm/rpc.ts';
import { SOLANA_FEATURED, SOLANA_TOKENS } from '../chains/solana/token-list.ts';
import { formatAmount } from '../core/format/amount.ts';
import { type CustomToken, customTokenKey, getCustomTokens } from './custom-tokens.ts';
import { chainLabel, NATIVE_COIN, nativeSymbol } from './evm-chains.ts';
import { KNOWN_TOKENS, type TokenInfo } from './known-tokens.ts';
import { type Family, nativeKey, type SendAsset } from './send-asset.ts';
import { classifyCoin } from './token-lists.ts';

/** EVM chain ids in the order of every list. */
export const EVM_CHAIN_IDS: readonly number[] = Object.keys(CHAIN_RPC)
  .map(Number)
  .sort((a, b) => a - b);

/** Assets that are announced but can't be held yet. */
export const COMING_SOON: readonly SendAsset[] = [];

const USDC_ON_SOLANA = 'EPjFWdd5AufqSSqeM2qN1xzybapC8G4wEGGkZwyTDt1v';
const USDT_ON_TRON = 'TR7NHqjeKQxGTCi8q8ZY4pL8otSzgjLj6t';

const TOKENS: readonly SendAsset[] = [
  token('solana', 'solana-usdc', USDC_ON_SOLANA, { symbol: 'USDC', name: 'USD Coin', decimals: 6 }),
  ...SOLANA_FEATURED.flatMap(featuredToken),
  token('tron', 'tron-usdt', USDT_ON_TRON, { symbol: 'USDT', name: 'Tether USD', decimals: 6 }),
];

const BUILT_IN: readonly SendAsset[] = [
  ...FAMILIES.filter((family) => family !== 'evm').flatMap((family) => [
    coin(family),
    ...TOKENS.filter((asset) => asset.family === family),
  ]),
  ...EVM_CHAIN_IDS.flatMap((chainId) => [
    evmCoin(chainId),
    ...Object.entries(KNOWN_TOKENS[chainId] ?? {}).map(([contract, { symbol, decimals }]) =>
      evmToken(`${chainId}-${contract}`, chainId, contract, { symbol, decimals }),
    ),
  ]),
];

let withCustom: { readonly tokens: readonly CustomToken[]; readonly assets: readonly SendAsset[] } =
  { tokens: [], assets: BUILT_IN };

/**
 * The catalogue, followed by tokens that the user has added. It is the same array until those tokens
 * change.
 */
export function getSendAssets(): readonly SendAsset[] {
  const tokens = getCustomTokens();
  if (tokens.length === 0) return BUILT_IN;
  if (tokens !== withCustom.tokens) {
    // An update of the app may have added the token to the catalogue since the user added it.
    const others = tokens.filter(({ chainId, contract }) => !KNOWN_TOKENS[chainId]?.[contract]);
    withCustom = { tokens, assets: [...BUILT_IN, ...others.map(customAsset)] };
  }
  return withCustom.assets;
}

export const nativeAssetForFamily = (family: string): SendAsset | null =>
  BUILT_IN.find((asset) => asset.family === family && asset.native) ?? null;

/** The highest current price of this much gas, such as "0.00042 ETH"; null if the price is unknown. */
export async function feeNoteFor(
  chainId: number,
  gasLimit: string | number | bigint | null | undefined,
): Promise<string | null> {
  try {
    const gas = BigInt(gasLimit || 0);
    if (gas === 0n) return null;
    const fee = gas * feeUnitOf(await estimateFee(chainId));
    return `${formatAmount(fee, 18)} ${nativeSymbol(chainId)}`;
  } catch {
    return null;
  }
}

function coin(family: Family): SendAsset {
  const { symbol, name, chain, decimals } = COINS[family];
  const key = nativeKey({ family, chainId: 0 });
  return { key, symbol, name, chainId: 0, chainLabel: chain, decimals, native: true, family };
}

function token(
  family: Family,
  key: string,
  contract: string,
  { symbol, name, decimals }: TokenInfo,
): SendAsset {
  return {
    key,
    symbol,
    name: name || symbol,
    chainId: 0,
    chainLabel: COINS[family].chain,
    decimals,
    native: false,
    family,
    contract,
    category: classifyCoin({ symbol, contract }),
  };
}

function featuredToken(mint: string): SendAsset[] {
  const info = SOLANA_TOKENS[mint];
  return info ? [token('solana', `solana-${info.symbol.toLowerCase()}`, mint, info)] : [];
}

function evmCoin(chainId: number): SendAsset {
  const { symbol, name } = NATIVE_COIN[chainId] ?? { symbol: 'ETH', name: chainLabel(chainId) };
  return {
    ...coin('evm'),
    key: nativeKey({ family: 'evm', chainId }),
    symbol,
    name,
    chainId,
    chainLabel: chainLabel(chainId),
    category: classifyCoin({ symbol }),
  };
}

function evmToken(key: string, chainId: number, contract: string, info: TokenInfo): SendAsset {
  return { ...token('evm', key, contract, info), chainId, chainLabel: chainLabel(chainId) };
}

/**
 * Quotes symbols that begin with a digit or hold a space: "5 000 X" could otherwise be read as 5,000 of a
 * token X.
 */
const customAsset = ({ chainId, contract, ...info }: CustomToken): SendAsset => {
  const symbol = /^\d|\s/.test(info.symbol) ? `“${info.symbol}”` : info.symbol;
  return {
    ...evmToken(customTokenKey(chainId, contract), chainId, contract, { ...info, symbol }),
    category: undefined,
  };
};

import type { Family, SendAsset } from '../../wallet/send-asset.ts';

/**
 * A coin with its ticker at the services and its asset in the wallet. The same coin has another ticker on
 * each chain.
 */
export type FiatCoin = Pick<SendAsset, 'symbol' | 'family' | 'chainId'> & {
  readonly ticker: string;
  readonly label: string;
};

export const REVIV = 'REVIV';
export const REVIV_DECIMALS = 8;
const ETHEREUM = 1;
export const BASE = 8453;

/** The coins that can be bought. */
export const FIAT_CRYPTOS: readonly FiatCoin[] = [
  coin('BTC', 'Bitcoin', 'bitcoin'),
  coin('ETH', 'Ethereum', ETHEREUM),
  coin('USDT', 'Tether', ETHEREUM),
  coin('USDC', 'USD Coin', ETHEREUM),
  coin('SOL', 'Solana', 'solana'),
  coin('XRP', 'XRP', 'ripple'),
  coin(REVIV, 'Reviv', BASE),
];

/** The coins that can be sold. */
export const SELL_CRYPTOS: readonly FiatCoin[] = [
  coin('BTC', 'Bitcoin', 'bitcoin'),
  coin('ETH', 'Ethereum', ETHEREUM),
  coin('ETHBASE', 'Ethereum · Base', BASE, 'ETH'),
  coin('USDT', 'Tether · Ethereum', ETHEREUM),
  coin('USDC', 'USD Coin · Ethereum', ETHEREUM),
  coin('USDCBASE', 'USD Coin · Base', BASE, 'USDC'),
  coin('USDTRX', 'Tether · Tron', 'tron', 'USDT'),
  coin('SOL', 'Solana', 'solana'),
  coin('XRP', 'XRP', 'ripple'),
  coin('LTC', 'Litecoin', 'litecoin'),
  coin('BCH', 'Bitcoin Cash', 'bitcoincash'),
  coin('DOGE', 'Dogecoin', 'dogecoin'),
  coin('TRX', 'Tron', 'tron'),
  coin('TON', 'Toncoin', 'ton'),
  coin('XLM', 'Stellar', 'stellar'),
];

export const isCoin = (
  { symbol, family, chainId }: FiatCoin,
  asset: Pick<SendAsset, 'symbol' | 'family' | 'chainId'>,
): boolean => asset.symbol === symbol && asset.family === family && asset.chainId === chainId;

/** The ticker of an asset on exactly its chain. "BTC" if the services don't have it. */
export const tickerOf = (coins: readonly FiatCoin[], asset: SendAsset | undefined): string =>
  coins.find((each) => asset && isCoin(each, asset))?.ticker ?? 'BTC';

/** REVIV isn't sold by card providers. It is bought as ether on Base and converted afterwards. */
export const providerTicker = (ticker: string): string => (ticker === REVIV ? 'ETHBASE' : ticker);

/** The sell service's ticker for a coin of the app's list; null for any other coin. */
export function sellProviderTicker(ticker: string): string | null {
  if (ticker === 'USDT') return 'USDT20';
  return SELL_CRYPTOS.some((each) => each.ticker === ticker) ? ticker : null;
}

function coin(ticker: string, label: string, chain: Family | number, symbol = ticker): FiatCoin {
  const names = { ticker, label, symbol };
  return typeof chain === 'number'
    ? { ...names, family: 'evm', chainId: chain }
    : { ...names, family: chain, chainId: 0 };
}

export type Family =
  | 'evm'
  | 'solana'
  | 'bitcoin'
  | 'litecoin'
  | 'dogecoin'
  | 'bitcoincash'
  | 'ripple'
  | 'tron'
  | 'stellar'
  | 'algorand'
  | 'tezos'
  | 'polkadot'
  | 'ton'
  | 'sui'
  | 'monero';

export type AssetCategory = 'stablecoin' | 'tokenized';

/** An asset that the app can show, price and send. */
export type SendAsset = {
  /** Unique within a list: "native-1", "1-0x…", "native-bitcoin", "custom-1-0x…". */
  readonly key: string;
  readonly symbol: string;
  readonly name: string;
  /** 0 for chains other than EVM chains. */
  readonly chainId: number;
  readonly chainLabel: string;
  readonly decimals: number;
  readonly native: boolean;
  readonly family: Family;
  /** Absent for native coins; in lower case on EVM chains. */
  readonly contract?: string;
  readonly category?: AssetCategory;
  readonly featured?: boolean;
  /**
   * True if the decimals come from a token list. They are checked on the chain before an amount is parsed.
   */
  readonly unvalidatedDecimals?: boolean;
};

/** The key of the native coin that pays the fees on the asset's chain. */
export const nativeKey = ({ family, chainId }: Pick<SendAsset, 'family' | 'chainId'>): string =>
  `native-${family === 'evm' ? chainId : family}`;

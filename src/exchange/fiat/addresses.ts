/** Coins that are delivered to an EVM address when bought. */
export const FIAT_EVM_TICKERS: ReadonlySet<string> = new Set(['ETH', 'USDT', 'USDC', 'REVIV']);

/** Coins that are refunded to an EVM address. The sell service knows more coins than the app offers. */
// biome-ignore format: a list of tickers
export const SELL_EVM_TICKERS: ReadonlySet<string> = new Set([
  'ETH', 'ETHBASE', 'USDT', 'USDT20', 'USDC', 'USDCBASE',
  'USDCMATIC', 'POL', 'POLETH', 'LINK', 'AVAXC', 'BNBBSC',
]);

const EVM = /^0x[\dA-Fa-f]{40}$/;
const SOLANA = /^[1-9A-HJ-NP-Za-km-z]{32,44}$/;
const TRON = /^T[1-9A-HJ-NP-Za-km-z]{33}$/;
const LOOSE = /^.{20,}$/s;
const FORMS: Readonly<Record<string, RegExp>> = {
  BTC: /^(bc1[a-z\d]{20,87}|[13][1-9A-HJ-NP-Za-km-z]{25,34})$/,
  SOL: SOLANA,
  XRP: /^r[1-9A-HJ-NP-Za-km-z]{24,34}$/,
};
const REFUND_FORMS: Readonly<Record<string, RegExp>> = {
  ...FORMS,
  USDCSOL: SOLANA,
  USDTSOL: SOLANA,
  TRX: TRON,
  USDTRX: TRON,
};

export const looksLikeEvmAddress = (text: string): boolean => EVM.test(text.trim());

/** A quick check of the address's form. The buy service checks it thoroughly. */
export const fiatWalletFormatOk = (ticker: string, text: string): boolean =>
  (FIAT_EVM_TICKERS.has(ticker) ? EVM : (FORMS[ticker] ?? LOOSE)).test(text.trim());

/** Like `fiatWalletFormatOk`, for a refund address. */
export const sellRefundOk = (ticker: string, text: string): boolean =>
  (SELL_EVM_TICKERS.has(ticker) ? EVM : (REFUND_FORMS[ticker] ?? LOOSE)).test(text.trim());

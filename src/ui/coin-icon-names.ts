import type { EvmChainId } from '../wallet/evm-chains.ts';

/**
 * The address of a picture that comes with the app; null if there is none. The key is a coin's symbol in
 * any letter case, or an EVM chain id as decimal text.
 */
export function findOwnIcon(key: string): string | null {
  const name = COIN_ICON_NAMES.get(key.toUpperCase());
  return name ? `/appicons/coins/${name}.png` : null;
}

/** Coins, then tokenized stocks and funds. Their pictures are named after the symbol in lower case. */
const NAMED_BY_SYMBOL = `
  ETH POL BNB AVAX BERA TON BTC LTC DOGE BCH XRP TRX XLM ALGO XTZ DOT XMR SUI USDC USDT LINK BAT
  REVIV EURC USYC METIS

  AAOI AAPL ABCL ADBE AEHR AEIS ALAB AMAT AMBA AMC AMD AMKR AMZN ANET APLD APP ASML ASTS AUR
  AVAV AVGO AXON AXTI BA BABA BB BE BND BULL CBRS CCL CEG CELH CIEN CLOV CLS CLSK COHR COIN COST
  CRCL CRDO CRM CRWD CRWV CSCO CTSH CVNA DDOG DELL DJT DOCN ELF EWT EWY F FICO FIG FISV FIX FLNC
  FLY FTNT FUTU GE GEV GLD GLW GLXY GME GOOGL HII HIMS HPE HWM IBM IBRX INDA INFQ INOD INTC INTU
  IONQ IREN JBL JNJ JOBY KLAC KSS KTOS LHX LITE LLY LMT LRCX LULU LUNR MDB META MOD MPWR MRNA
  MRVL MSFT MSTR MTSI MU MXL NAVN NBIS NET NFLX NNE NOW NU NVDA NVTS OKLO ON ONTO ORCL OUST P
  PANW PATH PENG PFE PL PLTR POET POWL PR PWR QBTS QCOM QQQ QUBT RBLX RCAT RDDT RDW RGTI RIVN
  RKLB RUN SATS SCHD SGOV SHOP SHY SIMO SKHY SLS SLV SMCI SMH SMR SNAP SNDK SNOW SOFI SOUN SOXX
  SPCX SPMO SPY TE TEAM TEM TER TSEM TSLA TSM TTD TTWO UMC UNH UPS USAR USO VICR VRT VSAT VST
  VTI WDAY WDC WULF WYFI XLK XNDU XOM ZM ZS

  AAPLc AMZNc COINc CRCLc GOOGLc INTCc METAc MSFTc MSTRc NVDAc SNDKc SPCXc TSLAc
`;

const NAMED_OTHERWISE = {
  MNT: 'mantle',
  MON: 'monad',
  XPL: 'plasma',
  S: 'sonic',
  HYPE: 'hyperevm',
  XDAI: 'gnosis',
  CRO: 'cronos',
};

const BY_CHAIN_ID = {
  1: 'eth',
  10: 'op',
  25: 'cronos',
  56: 'bnb',
  100: 'gnosis',
  130: 'unichain',
  137: 'pol',
  143: 'monad',
  146: 'sonic',
  324: 'zksync',
  480: 'world',
  999: 'hyperevm',
  1088: 'metis',
  2741: 'abstract',
  4663: 'robinhood',
  5000: 'mantle',
  5042: 'arc',
  8453: 'base',
  9745: 'plasma',
  42161: 'arb',
  43114: 'avax',
  57073: 'ink',
  59144: 'linea',
  80094: 'bera',
  81457: 'blast',
  534352: 'scroll',
} satisfies Record<EvmChainId, string>;

/** The names of the app's own pictures, by coin symbol in upper case and by EVM chain id. */
const COIN_ICON_NAMES: ReadonlyMap<string, string> = new Map([
  ...NAMED_BY_SYMBOL.trim()
    .split(/\s+/)
    .map((symbol) => [symbol.toUpperCase(), symbol.toLowerCase()] as const),
  ...Object.entries(NAMED_OTHERWISE),
  ...Object.entries(BY_CHAIN_ID),
]);

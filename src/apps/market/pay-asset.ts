import type { PaymentPrefill, Route } from '../../app/route.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { findEtransferAsset } from '../../wallet/etransfer-assets.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';

/** The pay service's codes for coins that can't be sent by e-transfer. */
const PAY_CODE_SYMBOLS: Readonly<Record<string, string>> = {
  btc: 'BTC',
  ltc: 'LTC',
  doge: 'DOGE',
  bch: 'BCH',
  xrp: 'XRP',
  trx: 'TRX',
  xlm: 'XLM',
  algo: 'ALGO',
  xtz: 'XTZ',
  dot: 'DOT',
  ton: 'TON',
  sol: 'SOL',
  xmr: 'XMR',
};

/** The asset behind a pay code; null if the wallet doesn't have it. */
export function assetForPayCode(
  payCode: string,
  assets: readonly SendAsset[] = getSendAssets(),
): SendAsset | null {
  const code = payCode.toLowerCase();
  const token = findEtransferAsset(code);
  if (token) return findOnChain(assets, token.chainId, token.contract);
  // "eth" means ether on Ethereum. On other chains ether has other codes.
  if (code === 'eth') return findOnChain(assets, 1, '');
  const symbol = Object.hasOwn(PAY_CODE_SYMBOLS, code) ? PAY_CODE_SYMBOLS[code] : null;
  return assets.find((asset) => asset.native && asset.symbol === symbol) ?? null;
}

const findOnChain = (assets: readonly SendAsset[], chainId: number, contract: string) =>
  assets.find(
    (asset) =>
      asset.family === 'evm' &&
      asset.chainId === chainId &&
      (asset.contract ?? '').toLowerCase() === contract,
  ) ?? null;

type MakeRoute = (asset: SendAsset, payment: PaymentPrefill) => Route;

const SEND_ROUTES: Readonly<Record<Family, MakeRoute | null>> = {
  evm: (initialAsset, payment) => ({ kind: 'send', initialAsset, ...payment }),
  solana: (_, payment) => ({ kind: 'sol-send', ...payment }),
  bitcoin: (_, payment) => ({ kind: 'btc-send', ...payment }),
  litecoin: (_, payment) => ({ kind: 'ltc-send', ...payment }),
  dogecoin: (_, payment) => ({ kind: 'doge-send', ...payment }),
  bitcoincash: (_, payment) => ({ kind: 'utxo-send', coinId: 'bitcoin-cash', ...payment }),
  ripple: toAccountSend,
  tron: toAccountSend,
  stellar: toAccountSend,
  algorand: toAccountSend,
  tezos: toAccountSend,
  polkadot: toAccountSend,
  ton: toAccountSend,
  sui: null,
  monero: null,
};

/** The send form with this payment filled in; null if the app can't send the coin. */
export const sendRouteFor = (asset: SendAsset, payment: Required<PaymentPrefill>): Route | null =>
  SEND_ROUTES[asset.family]?.(asset, payment) ?? null;

function toAccountSend(asset: SendAsset, payment: PaymentPrefill): Route {
  return { kind: 'account-send', asset, ...payment };
}

import type { Route } from '../../app/route.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { findEtransferAsset } from '../../wallet/etransfer-assets.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';

/** The pay service's codes for the coins that no e-transfer carries. */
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

/** The asset that a pay code stands for; null where the wallet has no such asset. */
export function assetForPayCode(
  payCode: string,
  assets: readonly SendAsset[] = getSendAssets(),
): SendAsset | null {
  const code = payCode.toLowerCase();
  const token = findEtransferAsset(code);
  if (token) return findOnChain(assets, token.chainId, token.contract);
  // Ether counts on its own chain alone: elsewhere it has a code of its own.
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

type MakeRoute = (asset: SendAsset, recipient: string) => Route;

const SEND_ROUTES: Readonly<Record<Family, MakeRoute | null>> = {
  evm: (initialAsset, recipient) => ({ kind: 'send', initialAsset, recipient }),
  solana: (_, recipient) => ({ kind: 'sol-send', recipient }),
  bitcoin: (_, recipient) => ({ kind: 'btc-send', recipient }),
  litecoin: (_, recipient) => ({ kind: 'ltc-send', recipient }),
  dogecoin: (_, recipient) => ({ kind: 'doge-send', recipient }),
  bitcoincash: (_, recipient) => ({ kind: 'utxo-send', coinId: 'bitcoin-cash', recipient }),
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

/** The form that pays this address from the user's own account; null for a coin without one. */
export const sendRouteFor = (asset: SendAsset, payTo: string): Route | null =>
  SEND_ROUTES[asset.family]?.(asset, payTo) ?? null;

function toAccountSend(asset: SendAsset, recipient: string): Route {
  return { kind: 'account-send', asset, recipient };
}

import { en } from '../../core/text.ts';
import { isValidBchCashAddr } from '../../platform/vault/coins/cash-addr.ts';
import { addressScript, UTXO_COINS } from '../../platform/vault/coins/utxo-coins.ts';
import type { DaduWalletCore, SessionToken, SignedUtxoTx } from '../../platform/wallet-core.ts';
import type { Family } from '../../wallet/send-asset.ts';
import { btcExplorer } from './bitcoin.ts';
import { bchExplorer } from './bitcoin-cash.ts';
import { dogeExplorer } from './dogecoin.ts';
import { ltcExplorer } from './litecoin.ts';
import { p2pkhVbytes, p2wpkhVbytes, type SizeEstimate } from './select-utxos.ts';
import type { UtxoExplorer } from './utxo-explorer.ts';

export type UtxoFamily = Extract<Family, 'bitcoin' | 'litecoin' | 'dogecoin' | 'bitcoincash'>;

/**
 * A coin of the Bitcoin family, with everything that its form and its payments need. Texts are in English.
 */
export type UtxoCoin = UtxoExplorer & {
  readonly placeholder: string;
  readonly addressError: string;
  readonly shortOfFunds: string;
  /** A quick check of the address's form. `canPay` also checks the checksum. */
  readonly validateAddress: (text: string) => boolean;
  readonly canPay: (address: string) => boolean;
  readonly estimateVbytes: SizeEstimate;
  /** The minimum relay fee: nodes don't pass on transactions with a lower fee rate. */
  readonly leastFeeRate: number;
  readonly buildAndSign: (
    core: DaduWalletCore,
    token: SessionToken,
    ...payment: PaymentToSign
  ) => Promise<SignedUtxoTx>;
};

type PaymentToSign = readonly [
  utxosJson: string,
  outputsJson: string,
  fee: number,
  from: string,
  path: string,
];

/**
 * `leastFeeRate` is above 1, because the size estimate is a little low: a payment has 141 bytes (to taproot
 * 153), not 140.
 */
const SEGWIT = { estimateVbytes: p2wpkhVbytes, leastFeeRate: 1.1 };

/**
 * Limits the fee rate, in case an explorer returns a wrong one. On extremely busy days a payment then takes
 * longer.
 */
const withCeiling = (highest: number, explorer: UtxoExplorer): UtxoExplorer => ({
  ...explorer,
  getFeeRate: async () => Math.min(await explorer.getFeeRate(), highest),
});

/**
 * Dogecoin payments spend at most 30 outputs. The transaction behind each of them has to be read, and the
 * explorer allows about 100 requests an hour.
 */
const MOST_DOGE_INPUTS = 30;

export const BITCOIN_COINS: Readonly<Record<UtxoFamily, UtxoCoin>> = {
  bitcoin: {
    ...withCeiling(500, btcExplorer),
    ...SEGWIT,
    placeholder: en('Bitcoin address (bc1q, 1..., 3...)'),
    addressError: en('Enter a valid Bitcoin address (bc1q, 1..., or 3...).'),
    shortOfFunds: en('Not enough confirmed BTC to cover the amount + fee.'),
    validateAddress: looksLike(/^(bc1|BC1|[13])[0-9A-HJ-NP-Za-z]{20,}$/),
    canPay: hasScript('bitcoin'),
    buildAndSign: (core, token, ...payment) =>
      core.buildAndSignUtxoTx(token, 'bitcoin', ...payment),
  },
  litecoin: {
    ...withCeiling(500, ltcExplorer),
    ...SEGWIT,
    placeholder: en('Litecoin address (ltc1q...)'),
    addressError: en('Enter a valid Litecoin native-SegWit address (ltc1q...).'),
    shortOfFunds: en('Not enough confirmed LTC to cover the amount + fee.'),
    validateAddress: looksLike(/^(ltc1|LTC1)[0-9A-HJ-NP-Za-z]{39,}$/),
    canPay: hasScript('litecoin'),
    buildAndSign: (core, token, ...payment) =>
      core.buildAndSignUtxoTx(token, 'litecoin', ...payment),
  },
  dogecoin: {
    ...withCeiling(100_000, dogeExplorer),
    estimateVbytes: (inputs, outputs) =>
      inputs <= MOST_DOGE_INPUTS ? p2pkhVbytes(inputs, outputs) : Number.POSITIVE_INFINITY,
    leastFeeRate: 100,
    placeholder: en('Dogecoin address (D...)'),
    addressError: en('Enter a valid Dogecoin address (D...).'),
    shortOfFunds: en('Not enough confirmed DOGE to cover the amount + fee.'),
    validateAddress: looksLike(/^D[1-9A-HJ-NP-Za-km-z]{33}$/),
    canPay: hasScript('dogecoin'),
    buildAndSign: (core, token, ...payment) =>
      core.buildAndSignP2pkhTx(token, 'dogecoin', ...payment),
  },
  bitcoincash: {
    ...withCeiling(50, bchExplorer),
    estimateVbytes: p2pkhVbytes,
    leastFeeRate: 1,
    placeholder: en('Bitcoin Cash address (bitcoincash:q... or q...)'),
    addressError: en('Enter a valid Bitcoin Cash address.'),
    shortOfFunds: en('Not enough confirmed BCH to cover the amount + fee.'),
    validateAddress: (text) => isValidBchCashAddr(text) || isOldCashAddress(text),
    canPay: hasScript('bitcoin-cash'),
    buildAndSign: (core, token, ...payment) => core.buildAndSignBchTx(token, ...payment),
  },
};

/** Null for a family outside the Bitcoin family. */
export function utxoCoinFor(family: Family): UtxoCoin | null {
  const coins: { readonly [F in Family]?: UtxoCoin } = BITCOIN_COINS;
  return coins[family] ?? null;
}

const isOldCashAddress = looksLike(/^1[1-9A-HJ-NP-Za-km-z]{25,34}$/);

function looksLike(pattern: RegExp) {
  return (text: string): boolean => pattern.test(text.trim());
}

function hasScript(coin: keyof typeof UTXO_COINS) {
  return (address: string): boolean => {
    try {
      return addressScript(UTXO_COINS[coin], address).length > 0;
    } catch {
      return false;
    }
  };
}

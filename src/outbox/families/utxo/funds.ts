import type { Utxo } from '../../../chains/utxo/answers.ts';
import { readUtxoTransaction } from '../../../chains/utxo/read-transaction.ts';
import { fitsOnePayment } from '../../../chains/utxo/select-utxos.ts';
import type { UtxoCoin } from '../../../chains/utxo/utxo-coin-for.ts';
import { whenFree } from '../../../chains/utxo/when-free.ts';
import { en } from '../../../core/text.ts';
import { outpointKey } from '../../engine/entry.ts';
import type { Signed } from '../../engine/payment.ts';
import { getPayments } from '../../engine/payment-list.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { openSignatures, signaturesOf } from '../../engine/signatures.ts';
import { OTHER_WAITS } from '../../engine/trouble-texts.ts';
import { readChain } from '../read-chain.ts';

/** The outputs that a payment can spend, and today's fee rate. */
export type Funds = {
  readonly utxos: readonly Utxo[];
  readonly feeRate: number;
  /** The change of an own payment is still missing: it isn't sent yet, or no explorer lists it. */
  readonly isChangeDue?: boolean;
};

const TOO_MANY_PARTS = en(
  'What this wallet holds came in so many small parts that they do not fit into one payment. Send less at once.',
);

/**
 * Leaves out the outputs that the sender's other payments use. Explorers may still list them, and nodes
 * would let a payment with a higher fee replace the first one, whose recipient would get nothing. Of the
 * unconfirmed outputs only the change of own payments counts, because nobody else can take it back.
 */
export async function readFunds(
  coin: UtxoCoin,
  address: string,
  used: ReadonlySet<string>,
): Promise<Funds> {
  const own = sentFrom(address);
  const [feeRate, confirmed, waiting] = await readChain(() =>
    Promise.all([
      whenFree(coin.getFeeRate),
      whenFree(() => coin.getUtxos(address)),
      own.length > 0 ? whenFree(() => coin.getWaiting(address)) : [],
    ]),
  );
  // An output may have been confirmed between the two answers.
  const listed = new Set(confirmed.map(outpointKey));
  const change = waiting.filter(
    (utxo) => !listed.has(outpointKey(utxo)) && own.some(({ txid }) => txid === utxo.txid),
  );
  const isFree = (utxo: Utxo) => !used.has(outpointKey(utxo));
  // The sender's open payments, also those that the network doesn't have yet. Their change may still come.
  const open = getPayments()
    .filter(({ fromAddress }) => fromAddress === address)
    .flatMap(openSignatures)
    .filter(({ slots }) => slots.some((output) => used.has(output)));
  return {
    feeRate: Math.max(feeRate, coin.leastFeeRate),
    utxos: [
      // Some explorers add fields of their own.
      ...confirmed.filter(isFree).map(({ txid, vout, value }) => ({ txid, vout, value })),
      ...change
        .filter(isFree)
        .map(({ txid, vout, value }) => ({ txid, vout, value, isWaiting: true as const })),
    ],
    isChangeDue: open.some(
      ({ txid, raw }) => hasChange(raw) && ![...confirmed, ...waiting].some((u) => u.txid === txid),
    ),
  };
}

/** Explains why the funds don't cover an amount. */
export function explainShortage(coin: UtxoCoin, amount: bigint, funds: Funds): PaymentRefusal {
  const total = funds.utxos.reduce((sum, { value }) => sum + BigInt(value), 0n);
  if (total > amount && !fitsOnePayment(funds.utxos.length, coin.estimateVbytes)) {
    return new PaymentRefusal('funds', TOO_MANY_PARTS);
  }
  return funds.isChangeDue
    ? new PaymentRefusal('later', OTHER_WAITS)
    : new PaymentRefusal('funds', coin.shortOfFunds);
}

/** The sender's transactions that the network has, waiting or just mined. */
export const sentFrom = (address: string): readonly Signed[] =>
  getPayments()
    .filter(({ fromAddress, status, end }) => {
      return fromAddress === address && (end ? end === 'landed' : status === 'sent');
    })
    .flatMap(signaturesOf);

/** A landed transaction is stored without its bytes, and explorers list its change. */
const hasChange = (raw: string): boolean =>
  raw !== '' && readUtxoTransaction(raw).values.length > 1;

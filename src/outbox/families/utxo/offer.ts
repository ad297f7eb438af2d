import { LedgerError } from '../../../chains/ledger-error.ts';
import { HALF_REFUSED } from '../../../chains/utxo/broadcast.ts';
import { readUtxoTransaction } from '../../../chains/utxo/read-transaction.ts';
import type { UtxoCoin } from '../../../chains/utxo/utxo-coin-for.ts';
import { whenFree } from '../../../chains/utxo/when-free.ts';
import { en } from '../../../core/text.ts';
import type { Answer, Signed } from '../../engine/payment.ts';

/** The highest fee per byte. A correctly signed payment never costs more. */
const HIGHEST_FEE_RATE = 3_000_000n;
const WRONG_AMOUNT = en(
  'An amount was entered wrong when this payment was signed. It has to be signed again.',
);
/** Texts for the user, chosen by the words of the nodes' refusals. */
const MISTAKES: readonly (readonly [RegExp, string])[] = [
  [/missing/i, en('What this payment spends does not exist, or is spent already.')],
  [/signature|belowout/i, WRONG_AMOUNT],
];

/** Ids of the transactions that nodes refused for their fee at the last attempt. */
const tooCheap = new Set<string>();

/** Whether nodes refuse a transaction because of its low fee, so that it has to be signed again. */
export const isTooCheap = (txid: string): boolean => tooCheap.has(txid);

/** Sends a transaction to the nodes. A transaction that was signed offline has no `own`. */
export const offerUtxo = (coin: UtxoCoin, signed: Signed): Promise<Answer> =>
  signed.own === undefined ? offerTyped(coin, signed) : broadcast(coin, signed);

async function broadcast(coin: UtxoCoin, { txid, raw }: Signed): Promise<Answer> {
  try {
    const told = await coin.broadcast(raw);
    tooCheap.delete(txid);
    return { kind: told.toLowerCase() === txid ? 'taken' : 'unanswered' };
  } catch (error) {
    if (!(error instanceof LedgerError)) return { kind: 'unanswered' };
    if (/fee not met|fees lower than|mempool full/i.test(error.message)) tooCheap.add(txid);
    return readAnswer(error);
  }
}

/**
 * The user may have mistyped the amounts of the outputs that an offline transaction spends, so its fee is
 * checked first.
 */
async function offerTyped(coin: UtxoCoin, signed: Signed): Promise<Answer> {
  const isFair = await isPaidFairly(coin, signed).catch(() => null);
  if (isFair === null) return { kind: 'unanswered' };
  if (!isFair) return { kind: 'refused', reason: WRONG_AMOUNT };
  const answer = await broadcast(coin, signed);
  if (!('reason' in answer)) return answer;
  const { reason = '' } = answer;
  const [, mistake] = MISTAKES.find(([words]) => words.test(reason)) ?? [];
  return mistake ? { ...answer, reason: mistake } : answer;
}

async function isPaidFairly({ findValue }: UtxoCoin, { raw }: Signed): Promise<boolean> {
  if (!findValue) return true;
  const { inputs, values: paid } = readUtxoTransaction(raw);
  const spent = await Promise.all(inputs.map((input) => whenFree(() => findValue(input))));
  const fee = sumOf(spent) - sumOf(paid);
  return fee <= HIGHEST_FEE_RATE * BigInt(raw.length / 2);
}

const sumOf = (values: readonly bigint[]): bigint => values.reduce((sum, value) => sum + value, 0n);

/** After a refusal no node has the transaction. But if its outputs are spent, it may have spent them. */
function readAnswer({ code, message: reason }: LedgerError): Answer {
  if (/already in (block ?chain|utxo set)|txn-already|already exists/i.test(reason)) {
    return { kind: 'taken' };
  }
  // One node's mempool is full; another, which didn't answer, may have taken the transaction.
  const isOwnLimit = /fee not met|mempool (full|min)|too-long-mempool/i.test(reason);
  if (code === HALF_REFUSED && isOwnLimit) return { kind: 'unanswered', reason };
  const isSpent = /conflict|missing|spen[dt]|replacement/i.test(reason);
  return { kind: isSpent ? 'used' : 'refused', reason };
}

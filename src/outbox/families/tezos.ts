import { notNegative } from '../../chains/answers.ts';
import {
  findTezosOperation,
  getIndexedLevel,
  getLevelOf,
  getTezosAccount,
  getTezosActivity,
  getTezosBranch,
  getTezosHead,
  getTezosLimits,
  submitTezosOperation,
  TEZOS_NODES,
} from '../../chains/tezos/client.ts';
import {
  encodeOperationHash,
  forgeOperation,
  forgeReveal,
  forgeTransaction,
  isValidTzAddress,
  readOperation,
  tezosSignableBytes,
} from '../../chains/tezos/codec.ts';
import { b64encode, bytesToHex, concatBytes, hexToBytes, normHex } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { en } from '../../core/text.ts';
import type { Signed } from '../engine/payment.ts';
import { createAccountPayments, type PaymentToSign } from './account-payments.ts';

/** The fee for each step of an operation, in mutez. */
export const STEP_FEE = 600;
/** The amount that has to stay in the account, in mutez. An account that delegates can't be emptied. */
export const LEAST_REST = 1n;
/** The chain's charge for opening an account, in mutez. */
const NEW_ACCOUNT_FEE = 64_250n;

/**
 * The nonces are the counters of the operation's steps. `own` is the level of the block that the operation
 * refers to.
 */
export const tezosFamily = createAccountPayments({
  family: 'tezos',
  nodes: TEZOS_NODES,
  placeholder: en('Tezos address (tz1...)'),
  isAddress: isValidTzAddress,
  read: readSender,
  nextNonce: ({ counter }) => counter + 1n,
  isOneByOne: true,
  isFresh: ({ own }, { level, ttlBlocks }) => level - Number(own) < ttlBlocks / 2,

  sign: async (payment) => ({
    ...(await signXtzPayment(payment)),
    own: String(payment.state.level),
  }),

  send: ({ raw }, hosts) => submitTezosOperation(raw, hosts),
  tooEarly: /counter_in_the_future|unrevealed_key/,

  judge({ code }) {
    if (/counter_in_the_past|counter_too_low|outdated|operation_conflict/.test(code)) return 'used';
    return /permanent|empty_implicit_contract|balance_too_low/.test(code)
      ? 'refused'
      : 'unanswered';
  },

  find: ({ txid }) => findTezosOperation(spell(txid)),

  async isOver({ raw, slots: [nonce], own }, from) {
    const isNoted = from && nonce && own;
    const { source, counters, branch } = isNoted
      ? { source: from, counters: [BigInt(nonce)], branch: null }
      : readOperation(hexToBytes(raw));
    const [account, head, { ttlBlocks }, level] = await Promise.all([
      getTezosAccount(source),
      getTezosHead(),
      getTezosLimits(),
      branch === null ? Number(own) : getLevelOf(branch),
    ]);
    const isUsed = account !== null && counters.some((counter) => account.counter >= counter);
    const isPast = head.level > level + ttlBlocks || isUsed;
    if (isPast && (await getIndexedLevel()) < head.level) throw new Error('the indexer is behind');
    // The indexer may list the operation that has used the counter only later: it may be this one.
    return isPast && (isUsed ? 'doubtful' : 'expired');
  },

  readBytes: async (raw) => describeXtzBytes(hexToBytes(raw)),
  spell,
  getActivity: (address) => getTezosActivity(address),
});

/** The facts about the chain that an operation needs, besides its counter. */
type XtzPlace = {
  /** The hash of the block that the operation refers to. */
  readonly branch: string;
  /** Whether the chain knows the sender's public key. */
  readonly revealed: boolean;
};

export async function signXtzPayment(payment: PaymentToSign<XtzPlace>) {
  const { draft, amount, state, nonce, publicKey, path, walletCore, sessionToken } = payment;
  const { branch, revealed } = state;
  const step = { source: draft.fromAddress, fee: STEP_FEE };
  const reveal = { ...step, counter: nonce, gasLimit: 1100, storageLimit: 0 };
  const counter = revealed ? nonce : nonce + 1n;
  const transaction = { ...step, counter, gasLimit: 3000, storageLimit: 257 };
  const unsigned = forgeOperation(branch, [
    ...(revealed ? [] : [forgeReveal(reveal, publicKey)]),
    forgeTransaction(transaction, draft.to, amount),
  ]);
  const message = b64encode(tezosSignableBytes(unsigned));
  const signature = await walletCore.signEd25519AtPath(sessionToken, path, message);
  return describeXtzBytes(concatBytes(unsigned, hexToBytes(normHex(signature))));
}

/** Describes a signed operation from its bytes alone. */
const describeXtzBytes = (signed: Uint8Array): Signed => ({
  txid: bytesToHex(blake2b(signed)),
  raw: bytesToHex(signed),
  slots: readOperation(signed).counters.map(String),
});

async function readSender(address: string, _: unknown, to?: string) {
  const [account, { hash: branch, level }, { ttlBlocks }, recipient] = await Promise.all([
    getTezosAccount(address),
    getTezosBranch(),
    getTezosLimits(),
    to ? getTezosAccount(to.trim()) : null,
  ]);
  const { balanceMutez = 0n, counter = 0n, revealed = false } = account ?? {};
  const isNew = to !== undefined && !recipient?.balanceMutez;
  const feeBase = BigInt(revealed ? STEP_FEE : 2 * STEP_FEE) + (isNew ? NEW_ACCOUNT_FEE : 0n);
  const maxBase = notNegative(balanceMutez - feeBase - LEAST_REST);
  return { feeBase, maxBase, leastRest: LEAST_REST, counter, revealed, branch, level, ttlBlocks };
}

function spell(txid: string): string {
  return encodeOperationHash(hexToBytes(txid));
}

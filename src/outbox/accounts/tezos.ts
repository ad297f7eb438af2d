/*
 * Describes to the shared account machinery how a Tezos payment is quoted, signed, broadcast and
 * looked up. `readSender` gathers the account, a recent block and the lifetime of operations; the
 * signer builds on that state, and its result carries the counters and the block level that
 * `isFresh` and `isOver` compare later. Inside, transaction ids are hex, and they are converted
 * only for the lookup by `find`.
 */
import { notNegative } from '../../chains/answers.ts';
import {
  findTezosOperation,
  getIndexedLevel,
  getTezosAccount,
  getTezosActivity,
  getTezosBlock,
  getTezosTtl,
  submitTezosOperation,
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
import { createAccountFamily } from './account-family.ts';

/** In mutez, for each step of an operation. */
const STEP_FEE = 600;
/** What the chain takes for the place of an account that has nothing yet. */
const NEW_ACCOUNT_FEE = 64_250n;

/** The slots are the counters of its steps; the note is the level of the block that it stands on. */
export const tezosFamily = createAccountFamily({
  family: 'tezos',
  placeholder: en('Tezos address (tz1...)'),
  isAddress: isValidTzAddress,
  read: readSender,
  nextSlot: ({ counter }) => counter + 1n,
  isOneByOne: true,
  // Half of the lifetime is kept for landing. With a ttl of 240, an operation on block 1000 is
  // fresh while the read block is at most 1119.
  isFresh: ({ own }, { branch, ttl }) => branch.level - Number(own) < ttl / 2,

  async sign({ draft, amount, state, slot, publicKey, path, walletCore, sessionToken }) {
    const { branch, revealed } = state;
    const step = { source: draft.fromAddress, fee: STEP_FEE };
    const reveal = { ...step, counter: slot, gasLimit: 1100, storageLimit: 0 };
    // A sender whose key isn't on the chain yet needs a reveal first, and each step takes its own
    // counter. With slot 42, the reveal gets 42 and the transaction 43; otherwise both names mean
    // 42, and the set below keeps it once.
    const counter = revealed ? slot : slot + 1n;
    const transaction = { ...step, counter, gasLimit: 3000, storageLimit: 257 };
    const unsigned = forgeOperation(branch.hash, [
      ...(revealed ? [] : [forgeReveal(reveal, publicKey)]),
      forgeTransaction(transaction, draft.to, amount),
    ]);
    const message = b64encode(tezosSignableBytes(unsigned));
    const signature = await walletCore.signEd25519AtPath(sessionToken, path, message);
    const signed = concatBytes(unsigned, hexToBytes(normHex(signature)));
    return {
      txid: bytesToHex(blake2b(signed)),
      raw: bytesToHex(signed),
      slots: [...new Set([slot, counter])].map(String),
      own: String(branch.level),
    };
  },

  send: ({ raw }) => submitTezosOperation(raw),

  judge({ code }) {
    // Tested first, so that a code which also contains "permanent" still counts as a used counter
    // and not as a refusal.
    if (/counter_in_the_past|counter_too_low|outdated/.test(code)) return 'slot';
    return code.includes('permanent') ? 'refused' : 'unanswered';
  },

  find: ({ txid }) => findTezosOperation(spell(txid)),

  async isOver({ raw, slots: [slot], own }, from) {
    // The stored fields save the lookup of the block. If one of them is missing, the signed bytes
    // tell the sender, the first counter and the block.
    const { source, counter, branch } =
      from && slot && own
        ? { source: from, counter: BigInt(slot), branch: null }
        : readOperation(hexToBytes(raw));
    const [account, head, ttl, level] = await Promise.all([
      getTezosAccount(source),
      getTezosBlock('head'),
      getTezosTtl(),
      branch === null ? Number(own) : getTezosBlock(branch).then((block) => block.level),
    ]);
    // Two things end an operation: its block is too old (level 1000 and ttl 240 end at head 1241),
    // or the sender's counter has reached its first one. An account that isn't found says nothing
    // about counters.
    const isPast = head.level > level + ttl || (account !== null && account.counter >= counter);
    // An indexer below this head may not list an operation that has landed, so "over" would be a
    // premature answer.
    if (isPast && (await getIndexedLevel()) < head.level) throw new Error('the indexer is behind');
    return isPast;
  },

  spell,
  getActivity: (address) => getTezosActivity(address),
});

async function readSender(address: string, _: unknown, to?: string) {
  const [account, branch, ttl, recipient] = await Promise.all([
    getTezosAccount(address),
    // The last blocks may still be replaced, and an operation is worth nothing without the one it stands on.
    getTezosBlock('head~2'),
    getTezosTtl(),
    to ? getTezosAccount(to.trim()) : null,
  ]);
  const { balanceMutez = 0n, counter = 0n, revealed = false } = account ?? {};
  // A recipient with a balance of zero counts as new too. Without a recipient, the quote leaves
  // the place out.
  const isNew = to !== undefined && !recipient?.balanceMutez;
  const feeBase = BigInt(revealed ? STEP_FEE : 2 * STEP_FEE) + (isNew ? NEW_ACCOUNT_FEE : 0n);
  // A revealed sender with 1,000,000 mutez who pays a new account has a fee of 600 + 64,250 =
  // 64,850, which leaves 935,150.
  const maxBase = notNegative(balanceMutez - feeBase);
  return { feeBase, maxBase, counter, revealed, branch, ttl };
}

function spell(txid: string): string {
  return encodeOperationHash(hexToBytes(txid));
}

/*
 * Signs DOT transfers for the outbox, sends them and finds out what became of them. The sender's
 * state is read first, and signing turns it and a slot into an extrinsic with a small note beside
 * it. The later steps work from this stored record, and the nonce links them: it marks the
 * transfer's place among those of the sender.
 */
import { notNegative } from '../../chains/answers.ts';
import { LedgerError } from '../../chains/ledger-error.ts';
import { dotAccountId, isValidDotAddress } from '../../chains/polkadot/address.ts';
import {
  DOT_EXISTENTIAL_DEPOSIT,
  findDotTransfer,
  getDotAccount,
  getDotConstants,
  getDotFeePlanck,
  getDotHeight,
  getDotNextNonce,
  spendablePlanck,
  submitDotExtrinsic,
} from '../../chains/polkadot/client.ts';
import {
  dotSignedExtrinsic,
  dotSigningPayload,
  readExtrinsic,
} from '../../chains/polkadot/codec.ts';
import { b64encode, bytesToHex, hexToBytes, normHex } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { isRecord, parseJson } from '../../core/parse.ts';
import { en } from '../../core/text.ts';
import type { OutboxDraft } from '../entry.ts';
import type { Signed } from '../payment.ts';
import { ABOVE_GAP } from '../sign/evm-call.ts';
import { checkFirstPayment, createAccountFamily } from './account-family.ts';

/** An amount like many, to ask the fee of: it hardly depends on it. */
const USUAL_AMOUNT = 1_000_000_000n;

/** What is kept beside the bytes: since which block they can be in the chain, and the rules they follow. */
type Note = { readonly since: number; readonly specVersion: number };

/** Its nonce is the slot. It never gets too old, but an upgrade of the chain retires it. */
export const polkadotFamily = createAccountFamily({
  family: 'polkadot',
  placeholder: en('Polkadot address (1...)'),
  isAddress: isValidDotAddress,
  read: readSender,
  checkRecipient,
  nextSlot: ({ nonce }) => nonce,
  isOneByOne: true,
  // The signature covers the spec version, so it no longer verifies after an upgrade. Without a
  // readable note the payment doesn't count as fresh.
  isFresh: (signed, { specVersion }) => readNote(signed)?.specVersion === specVersion,

  async sign({ draft, amount, state, slot, publicKey, path, walletCore, sessionToken }) {
    const { genesisHash, specVersion, transactionVersion, height } = state;
    const transfer = {
      signer: hexToBytes(publicKey),
      destination: dotAccountId(draft.to),
      amountPlanck: amount,
      nonce: slot,
      ...{ genesisHash, specVersion, transactionVersion },
    };
    // The payload and the extrinsic must come from the same `transfer`, or nodes would reject the
    // signature.
    const payload = b64encode(dotSigningPayload(transfer));
    const signature = await walletCore.signEd25519CoinAt(sessionToken, 'POLKADOT', path, payload);
    const extrinsic = dotSignedExtrinsic(transfer, hexToBytes(normHex(signature)));
    // The height was read before signing, so no earlier block can hold the transfer.
    const note: Note = { since: height, specVersion };
    return {
      txid: bytesToHex(blake2b(extrinsic)),
      raw: bytesToHex(extrinsic),
      own: JSON.stringify(note),
    };
  },

  async send(signed) {
    await submitDotExtrinsic(signed.raw);
    const { sender, nonce } = placeOf(signed);
    // Nodes also keep what can't land before another one that nobody has.
    const next = await getDotNextNonce(sender).catch(() => nonce);
    // With nonce 7 and a next nonce of 5, numbers 5 and 6 are missing. If the question fails,
    // `next` equals `nonce` and no gap is reported.
    if (next < nonce) throw new LedgerError('', ABOVE_GAP);
  },

  judge({ code, message }) {
    if (code === '1013') return 'taken';
    // Must come before the check for 1010: nodes also use that code for an outdated nonce, which
    // would then count as "refused".
    if (code === '1014' || /outdated|stale/i.test(message)) return 'slot';
    return code === '1010' ? 'refused' : 'unanswered';
  },

  find(signed, from) {
    const { sender, nonce } = placeOf(signed, from);
    return findDotTransfer(signed.txid, { sender, nonce, since: readNote(signed)?.since ?? 0 });
  },

  async isOver(signed, from) {
    const { sender, nonce } = placeOf(signed, from);
    // The account's nonce counts the places used: number 7 is over once it is 8. Another transfer
    // may have taken the place, so this doesn't prove that this one landed.
    return (await getDotAccount(sender)).nonce > nonce;
  },

  spell: (txid) => `0x${txid}`,
  getActivity: async () => [],
});

async function readSender(address: string) {
  const [account, nonce, constants, feeBase, height] = await Promise.all([
    getDotAccount(address),
    getDotNextNonce(address),
    getDotConstants(),
    getDotFeePlanck(USUAL_AMOUNT, address),
    getDotHeight(),
  ]);
  const maxBase = notNegative(spendablePlanck(account) - feeBase);
  return { ...constants, feeBase, maxBase, nonce, height };
}

async function checkRecipient(draft: OutboxDraft): Promise<void> {
  const { freePlanck } = await getDotAccount(draft.to);
  // An account with nothing in it has to receive at least the existential deposit, or the chain
  // won't create it.
  if (freePlanck === 0n) checkFirstPayment(draft, DOT_EXISTENTIAL_DEPOSIT);
}

/** Whose transfer it is, and which of his. */
function placeOf({ raw, slots: [slot] }: Signed, from?: string) {
  // Without a sender or slot, both are read from the signed bytes.
  if (from && slot) return { sender: from, nonce: BigInt(slot) };
  const { signer, nonce } = readExtrinsic(hexToBytes(raw));
  return { sender: signer, nonce };
}

function readNote({ own }: Signed): Note | null {
  const note = parseJson(own ?? null);
  // The cast below relies on this check of both fields.
  const isNote = isRecord(note) && [note.since, note.specVersion].every(Number.isSafeInteger);
  return isNote ? (note as Note) : null;
}

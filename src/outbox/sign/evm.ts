import { findTransaction, handOver } from '../../chains/evm/broadcast.ts';
import { getNonce, getTokenBalance } from '../../chains/evm/rpc.ts';
import { explorerTxUrl } from '../../chains/explorer.ts';
import { en } from '../../core/text.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import { evmSignerKey, type OutboxDraft, signerKey } from '../entry.ts';
import { buildEvmPayment } from '../evm-payment.ts';
import { UNANSWERED_TEXT } from '../exec-result.ts';
import type { Answer, Fate, PaymentFamily, Signed } from '../payment.ts';
import { getPayments } from '../payment-list.ts';
import { PaymentRefusal } from '../refusal.ts';
import { signaturesOf } from '../signatures.ts';
import { ABOVE_GAP, readChain, readNote, SLOT_HELD, signEvmCall } from './evm-call.ts';

type Sender = { readonly from: string; readonly nonce: bigint };

const UNCLEAR = en("The network can't tell yet what became of this payment.");

/** The slot of a transaction is its nonce. */
export const evmPayments: PaymentFamily = {
  async sign(draft, context) {
    const payment = buildEvmPayment(draft);
    // Before the estimate, as that fails then with a text that helps nobody.
    if (!draft.asset.native) await readChain(() => checkToken(draft));
    return signEvmCall(payment)(draft, context);
  },

  async broadcast(signed, chainId): Promise<Answer> {
    const sender = await senderOf(signed);
    const [answer, isStuck] = await Promise.all([
      handOver(chainId, signed),
      isAboveGap(chainId, sender),
    ]);
    const isUseless = answer.kind === 'taken' && isStuck;
    return isUseless ? { kind: 'unanswered', reason: ABOVE_GAP } : answer;
  },

  async look(signed, chainId, from): Promise<Fate> {
    const sender = await senderOf(signed, from);
    const fate = await findTransaction(chainId, signed.txid, sender);
    if (fate === 'held') throw new PaymentRefusal('later', SLOT_HELD);
    if (fate === 'silent') throw new PaymentRefusal('unreached', UNANSWERED_TEXT);
    if (fate === 'unclear') throw new PaymentRefusal('busy', UNCLEAR);
    return fate === 'waiting' && (await isAboveGap(chainId, sender)) ? 'missing' : fate;
  },

  spell: (txid) => `0x${txid}`,
  link: (txid, chainId) => explorerTxUrl(chainId, `0x${txid}`),
};

async function checkToken({ asset, fromAddress, amountBase }: OutboxDraft): Promise<void> {
  const { chainId, contract = '', decimals } = asset;
  const [tokens, verified] = await Promise.all([
    getTokenBalance(chainId, contract, fromAddress),
    verifiedDecimals(asset),
  ]);
  if (verified !== decimals) {
    // While the contract was out of reach, the amount could only be read with the list's word.
    const reason = en('The token counts in other units. Review the send again.');
    throw new PaymentRefusal('changed', reason);
  }
  if (tokens !== null && BigInt(tokens) < BigInt(amountBase)) {
    throw new PaymentRefusal('funds', en('Amount exceeds your token balance.'));
  }
}

/** A transaction that was signed without the network, or for somebody else, has only its bytes. */
async function senderOf(signed: Signed, known?: string): Promise<Sender> {
  const from = known ?? readNote(signed)?.from;
  const [nonce] = signed.slots;
  if (from !== undefined && nonce !== undefined) return { from, nonce: BigInt(nonce) };
  const { readEvmBytes } = await import('./evm-bytes.ts');
  return readEvmBytes(signed.raw);
}

/**
 * Whether a nonce below is missing: then no block can take the transaction. Some nodes don't count what
 * waits, so the own payments below are looked for one by one.
 */
async function isAboveGap(chainId: number, { from, nonce }: Sender): Promise<boolean> {
  const counted = await getNonce(chainId, from).then(BigInt, () => nonce);
  const own = getPayments().filter((payment) => signerKey(payment) === evmSignerKey(chainId, from));
  for (let below = counted; below < nonce; below += 1n) {
    const rivals = own
      .flatMap(signaturesOf)
      .filter(({ slots }) => slots.includes(String(below)))
      .map(({ txid }) => findTransaction(chainId, txid, { from, nonce: below }));
    const fates = await Promise.all(rivals);
    if (!fates.some((fate) => ['landed', 'failed', 'waiting'].includes(fate))) return true;
  }
  return false;
}

import { findTransaction, handOver, transactionHash } from '../../../chains/evm/broadcast.ts';
import { getTokenBalance } from '../../../chains/evm/rpc.ts';
import { explorerTxUrl } from '../../../chains/explorer.ts';
import { normHex } from '../../../core/bytes.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { chainLabel, isChainShutDown } from '../../../wallet/evm-chains.ts';
import { verifiedDecimals } from '../../../wallet/extended-assets.ts';
import { evmSignerKey, type OutboxDraft } from '../../engine/entry.ts';
import type { Answer, Fate, PaymentFamily, Signed } from '../../engine/payment.ts';
import { PaymentRefusal } from '../../engine/refusal.ts';
import { isReplaced } from '../../engine/signatures.ts';
import { ABOVE_GAP, OTHER_WAITS, UNANSWERED_TEXT } from '../../engine/trouble-texts.ts';
import { loadCode } from '../load-code.ts';
import { passOn } from '../pass-on.ts';
import { readChain } from '../read-chain.ts';
import { readNote, signEvmCall } from './evm-call.ts';
import { type EvmSender, findObstacle } from './evm-obstacle.ts';
import { buildEvmPayment } from './evm-payment.ts';
import { isRefusedAfterAll } from './refused-after-all.ts';

const UNCLEAR = en("The network can't tell yet what became of this payment.");
/** Nodes of some chains refuse a transaction whose fee is too low for the next block. */
const TOO_CHEAP = /less than block base fee|underpriced|fee too low/i;

export const evmPayments: PaymentFamily = {
  async sign(draft, context) {
    checkChain(draft.asset.chainId);
    const payment = buildEvmPayment(draft);
    // Checked before the gas estimate, which would fail with a text that doesn't help the user.
    if (!draft.asset.native) await readChain(() => checkToken(draft));
    return signEvmCall(payment)(draft, context);
  },

  async broadcast(signed, chainId): Promise<Answer> {
    const sender = await senderOf(signed);
    const [answer, obstacle] = await Promise.all([
      handOver(chainId, signed),
      findObstacle(chainId, signed, sender),
    ]);
    // This refusal counts as taken, because the outbox sends the payment again until fees have fallen.
    const isTooCheap =
      obstacle === 'stuck' && answer.kind === 'refused' && TOO_CHEAP.test(answer.reason);
    if (answer.kind !== 'taken' && !isTooCheap) return answer;
    if (obstacle === 'gap') return { kind: 'unanswered', reason: ABOVE_GAP };
    return { kind: 'taken', ...(obstacle && { delay: obstacle }) };
  },

  async look(signed, chainId, from): Promise<Fate> {
    const sender = await senderOf(signed, from);
    const fate = await findTransaction(chainId, signed.txid, sender);
    if (fate === 'held') throw new PaymentRefusal('later', OTHER_WAITS);
    if (fate === 'silent') throw new PaymentRefusal('unreached', UNANSWERED_TEXT);
    if (fate === 'unclear') throw new PaymentRefusal('busy', UNCLEAR);
    const signer = evmSignerKey(chainId, sender.from);
    if (fate === 'doubtful' && isReplaced(signer, signed)) return 'dead';
    if (fate === 'missing' && isRefusedAfterAll(signed)) return 'expired';
    if (fate !== 'waiting') return fate;
    passOn(signed, () => handOver(chainId, signed));
    const obstacle = await findObstacle(chainId, signed, sender);
    return obstacle === 'gap' ? 'missing' : (obstacle ?? fate);
  },

  async readBytes(raw, chainId) {
    const { readEvmBytes } = await loadCode(() => import('./evm-bytes.ts'));
    const { from, nonce, chainId: signedFor } = await readEvmBytes(raw);
    // On another chain the nonce would look as if another transaction had used it.
    if (signedFor !== chainId) throw new Error('signed for another chain');
    return { raw, txid: normHex(transactionHash(raw)), slots: [String(nonce)], from };
  },

  spell: (txid) => `0x${txid}`,
  link: (txid, chainId) => explorerTxUrl(chainId, `0x${txid}`),
};

/** Refuses payments on a chain that was shut down. Otherwise the user would be told to try again forever. */
function checkChain(chainId: number): void {
  if (!isChainShutDown(chainId)) return;
  const chain = chainLabel(chainId);
  throw new PaymentRefusal(
    'invalid',
    t('{chain} was shut down. What you had there can no longer be sent.', { chain }),
  );
}

async function checkToken({ asset, fromAddress, amountBase }: OutboxDraft): Promise<void> {
  const { chainId, contract = '', decimals } = asset;
  const [tokens, verified] = await Promise.all([
    getTokenBalance(chainId, contract, fromAddress),
    verifiedDecimals(asset),
  ]);
  if (verified !== decimals) {
    // At the review the contract couldn't be reached, so the amount was read with the token list's decimals.
    const reason = en('The token counts in other units. Review the send again.');
    throw new PaymentRefusal('changed', reason);
  }
  if (tokens !== null && BigInt(tokens) < BigInt(amountBase)) {
    throw new PaymentRefusal('funds', en('Amount exceeds your token balance.'));
  }
}

/**
 * The sender and nonce of a transaction. They are read from its bytes if it was signed offline or is carried
 * for another user.
 */
async function senderOf(signed: Signed, known?: string): Promise<EvmSender> {
  const from = known ?? readNote(signed)?.from;
  const [nonce] = signed.slots;
  if (from !== undefined && nonce !== undefined) return { from, nonce: BigInt(nonce) };
  const { readEvmBytes } = await import('./evm-bytes.ts');
  return readEvmBytes(signed.raw);
}

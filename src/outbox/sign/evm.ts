import { toHexValue } from '../../chains/evm/abi.ts';
import {
  broadcastTransaction,
  countTransactions,
  hasTransaction,
  hasTransactionAnywhere,
  isSlotTaken,
  transactionHash,
} from '../../chains/evm/broadcast.ts';
import { type EvmTxRequest, getNativeBalanceRaw, getTokenBalance } from '../../chains/evm/rpc.ts';
import { withLimit } from '../../core/with-limit.ts';
import { verifiedDecimals } from '../../wallet/extended-assets.ts';
import type { IntentEntry } from '../entry.ts';
import {
  broadcastEvmPayment,
  buildEvmPayment,
  checkEvmFunds,
  nextEvmNonce,
  priceEvmPayment,
  UNANSWERED_TEXT,
} from '../evm-payment.ts';
import {
  type ExecResult,
  errorText,
  fail,
  failAt,
  NOT_SAVED,
  type OpenContext,
  WALLET_REMOVED,
} from '../exec-result.ts';
import { noteSigned } from '../outbox.ts';

/** The nodes behind one address may lag behind each other by a few blocks. */
const SECOND_LOOK_AFTER_MS = 3000;
/** A chain that doesn't answer must not hold up the payments on others. */
const READ_LIMIT_MS = 30_000;
const TOO_LATE = 'The network did not answer in time.';

/** Runs inside the signing lock. */
export async function executeEvmIntent(
  entry: IntentEntry,
  { sessionToken, walletCore, saved }: OpenContext,
): Promise<ExecResult> {
  const { chainId } = entry.asset;
  let earlier: Earlier;
  try {
    earlier = await withLimit(lookBack(entry), READ_LIMIT_MS, TOO_LATE);
  } catch (error) {
    // While nobody can tell what became of the last transaction, there must not be another one.
    return fail('transient', errorText(error));
  }
  if (earlier.txid) return { ok: true, txid: earlier.txid };

  let tx: EvmTxRequest;
  try {
    tx = await withLimit(buildTransaction(entry, earlier.nonce), READ_LIMIT_MS, TOO_LATE);
  } catch (error) {
    return failAt('fill', error);
  }
  let signed: string;
  try {
    const path = entry.derivationPath ?? '';
    signed = await walletCore.signEvmTransaction(
      sessionToken,
      0,
      JSON.stringify(tx),
      chainId,
      path,
    );
  } catch (error) {
    return failAt('sign', error);
  }

  // Whatever happens from here on, the next attempt can look for this transaction.
  const isNoted = noteSigned(entry.id, transactionHash(signed), String(BigInt(tx.nonce)));
  if (!isNoted) return fail('permanent', WALLET_REMOVED);
  if (!(await saved())) return fail('transient', NOT_SAVED);
  const outcome = await broadcastEvmPayment(chainId, tx, signed);
  if (outcome.kind === 'sent') return { ok: true, txid: outcome.hash };
  return fail('broadcast', outcome.kind === 'refused' ? outcome.reason : UNANSWERED_TEXT);
}

/** Broadcasts what was signed before; it can land only once. `raw` and `txid` are without "0x". */
export async function broadcastEvmPacket(
  chainId: number,
  { raw, txid }: { readonly raw: string; readonly txid: string },
): Promise<ExecResult> {
  if (await hasTransaction(chainId, `0x${txid}`).catch(() => false)) return { ok: true, txid };
  const outcome = await broadcastTransaction(chainId, raw);
  if (outcome.kind === 'sent') return { ok: true, txid: outcome.hash };
  if (outcome.kind === 'unanswered') return fail('transient', UNANSWERED_TEXT);
  if (!isSlotTaken(outcome.reason)) return fail('transient', outcome.reason);
  return fail(
    'permanent',
    'This payment can no longer be delivered: another transaction used its slot.',
  );
}

/** The transaction that has delivered the intent, or else the nonce that the next one must take. */
type Earlier = { readonly txid?: string | undefined; readonly nonce?: bigint };

/**
 * An intent that was signed before may be on its way. A second transaction gets the same nonce, so that
 * only one of them can land; a fresh one only after a stranger's transaction has taken that nonce.
 */
async function lookBack(entry: IntentEntry): Promise<Earlier> {
  const { asset, fromAddress, sentTxid, sentNonce, earlierTxids = [] } = entry;
  if (!sentTxid || !sentNonce) return {};
  const { chainId } = asset;
  const findSent = async (isKnown: typeof hasTransaction) => {
    for (const txid of [sentTxid, ...earlierTxids]) {
      if (await isKnown(chainId, txid)) return txid;
    }
  };

  const txid = await findSent(hasTransaction);
  if (txid) return { txid };
  const nonce = BigInt(sentNonce);
  const { mined, withWaiting } = await countTransactions(chainId, fromAddress);
  if (mined > nonce) {
    await new Promise((resolve) => setTimeout(resolve, SECOND_LOOK_AFTER_MS));
    return { txid: await findSent(hasTransactionAnywhere) };
  }
  if (withWaiting > nonce) {
    throw new Error('Another payment from this wallet is still waiting in the network.');
  }
  return { nonce };
}

async function buildTransaction(entry: IntentEntry, fixedNonce?: bigint): Promise<EvmTxRequest> {
  const { asset, fromAddress } = entry;
  const { chainId, contract } = asset;
  const payment = buildEvmPayment(entry);
  const [coins, tokens] = await Promise.all([
    getNativeBalanceRaw(chainId, fromAddress),
    asset.native || !contract ? null : getTokenBalance(chainId, contract, fromAddress),
  ]);
  // Before the estimate, as that fails then with a text that helps nobody.
  if (tokens !== null && BigInt(tokens) < BigInt(entry.amountBase)) {
    throw new Error('Amount exceeds your token balance.');
  }
  // While the contract was out of reach, the amount could only be read with the list's word.
  if ((await verifiedDecimals(asset)) !== asset.decimals) {
    throw new Error('Cannot sign: the token counts in other units than its list says.');
  }
  const [price, nonce] = await Promise.all([
    priceEvmPayment(chainId, payment),
    fixedNonce === undefined ? nextEvmNonce(chainId, fromAddress) : toHexValue(fixedNonce),
  ]);
  checkEvmFunds(entry, price, coins);
  return { ...payment, ...price, nonce };
}

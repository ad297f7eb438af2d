import type { EvmTxSubject } from '../../approval/approval-request.ts';
import { type Deal, lower } from '../../approval/deal/deal.ts';
import { readTransaction } from '../../approval/deal/read-deal.ts';
import { takesOf } from '../../approval/deal/takes-of.ts';
import { estimateGas } from '../../chains/evm/estimate-gas.ts';
import {
  type EvmFeeQuote,
  type EvmTxRequest,
  estimateFee,
  feeUnitOf,
} from '../../chains/evm/rpc.ts';
import { formatAmount } from '../../core/format/amount.ts';
import { en, fillText } from '../../core/text.ts';
import { CANONICAL_CHAIN_IDS } from '../../exchange/bridge/canonical.ts';
import { sendBurn } from '../../exchange/bridge/send-burn.ts';
import { payNow } from '../../outbox/engine/pay-now.ts';
import type { PaymentFamily, PayOptions } from '../../outbox/engine/payment.ts';
import { PaymentRefusal } from '../../outbox/engine/refusal.ts';
import { freeEvmNonce, readNote, signEvmCall } from '../../outbox/families/evm/evm-call.ts';
import { feeOf } from '../../outbox/families/evm/evm-payment.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import type { Ask } from './approvals.ts';
import { completeFee, readAskedTransaction } from './read-transaction.ts';

type Payer = {
  readonly sessionToken: SessionToken;
  /** The wallet's own address; the page's field `from` is ignored. */
  readonly from: string;
  readonly chainId: number;
  /** The host of the page, under which the transaction is listed. */
  readonly host: string;
  readonly ask: Ask;
};

const MOST_ATTEMPTS = 3;

/**
 * Sends a page's transaction after the user has approved exactly its fields, and returns the hash. The user
 * is asked again if fees have risen sharply meanwhile, or if another payment has used the nonce.
 */
export async function sendTransaction(input: unknown, payer: Payer): Promise<string> {
  const { chainId, from, ask } = payer;
  const { to, value, data, ...asked } = readAskedTransaction(input, chainId);
  const [nonce, gas, quote] = await Promise.all([
    asked.nonce ?? freeEvmNonce(chainId, from),
    asked.gas ?? estimateGas(chainId, { from, to, value, data }),
    estimateFee(chainId),
  ]);
  let tx: EvmTxRequest = { from, to, value, data, nonce, gas, ...completeFee(asked.fee, quote) };
  const describeFee = () => `${formatAmount(feeOf(tx), 18)} ${nativeSymbol(chainId)}`;
  let shownFee: Pick<EvmTxSubject, 'feeNote' | 'feeSource' | 'feeAlarm'> = {
    feeNote: describeFee(),
    feeSource: asked.feeNote,
    feeAlarm: alarmOf(tx, quote),
  };

  async function review(): Promise<void> {
    const isApproved = await ask({ kind: 'evm-tx', tx, chainId, ...shownFee });
    if (!isApproved) throw new Error('User rejected transaction');
  }
  const takeFee = (next: EvmFeeQuote) => {
    tx = { from, to, value, data, nonce: tx.nonce, gas, ...next };
    shownFee = { feeNote: describeFee() };
  };

  await review();
  const fresh = await estimateFee(chainId);
  if (feeUnitOf(fresh) > 2n * feeUnitOf(quote)) {
    takeFee(fresh);
    await review();
  }
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await send(tx, payer);
    } catch (error) {
      if (!(error instanceof Drift)) throw error;
      if (attempt === MOST_ATTEMPTS) {
        throw new Error('Network busy - the account nonce kept moving; try again');
      }
      if (error.fee) takeFee(error.fee);
    }
    tx = { ...tx, nonce: await freeEvmNonce(chainId, from) };
    await review();
  }
}

/** Warns if the page's fee is far from the network's current fee. */
function alarmOf(own: EvmFeeQuote, usual: EvmFeeQuote): EvmTxSubject['feeAlarm'] {
  if (feeUnitOf(own) > 3n * feeUnitOf(usual)) return 'high';
  return 2n * feeUnitOf(own) < feeUnitOf(usual) ? 'low' : undefined;
}

/**
 * The approved transaction can't be sent any more: its nonce is used, or it would replace a pending one at
 * the same fee.
 */
class Drift extends Error {
  override readonly name = 'Drift';
  readonly fee: EvmFeeQuote | null;

  constructor(fee: EvmFeeQuote | null) {
    super('The transaction has to be approved anew');
    this.fee = fee;
  }
}

/** Signs exactly this transaction, or throws. */
async function send(tx: EvmTxRequest, { chainId, host, sessionToken }: Payer): Promise<string> {
  const { from, to, value, data, nonce, gas, ...fee } = tx;
  const signCall = signEvmCall({ to, value, data, nonce, gas, fee });

  const sign: PaymentFamily['sign'] = async (draft, context) => {
    // An approval is void after the wallet was locked.
    if (context.sessionToken !== sessionToken) throw new Error('The wallet was locked');
    const signed = await signCall(draft, context).catch((error: unknown) => {
      throw error instanceof PaymentRefusal && error.kind === 'changed' ? new Drift(null) : error;
    });
    const note = readNote(signed);
    if (!note || feeUnitOf(note) === feeUnitOf(fee)) return signed;
    const { from: _, gas: __, ...dearer } = note;
    throw new Drift(dearer);
  };

  const assets = getSendAssets().filter((asset) => asset.chainId === chainId);
  const coin = assets.find(({ native }) => native);
  if (!coin) throw new Error(`Chain ${chainId} is unknown`);
  const token = assets.find(({ contract }) => contract === to.toLowerCase());
  const deal = readTransaction({ tx, chainId });
  const options: PayOptions = {
    sign,
    title: fillText(en('Transaction of {host}'), { host }),
    reads: token ? [token.key] : [],
    takes: takesOf(deal),
  };
  const draft = { asset: coin, fromAddress: from, to, amountBase: String(BigInt(value)) };
  const pay = async (more: PayOptions = {}): Promise<string> => {
    const outcome = await payNow(draft, { ...options, ...more });
    if ('hash' in outcome) return outcome.hash;
    throw new Error('reason' in outcome ? outcome.reason : 'The network did not answer');
  };
  const burn = burnIn(deal, from);
  if (!burn) return pay();
  return sendBurn(burn, (onSigned) => pay({ purpose: burn.purpose, onSigned }));
}

/** The burn of the app's own token that the user can claim on Ethereum. Null if there is none. */
function burnIn({ chainId, gets }: Deal, address: string) {
  const arrival = gets.find(({ needsClaim, to }) => needsClaim && to === lower(address));
  if (!arrival) return null;
  return {
    purpose: `page-burn:${crypto.randomUUID()}`,
    address,
    amountBase: String(arrival.base),
    ...(chainId === CANONICAL_CHAIN_IDS.base && { isFromBase: true }),
  };
}

import { payNow } from '../../outbox/engine/pay-now.ts';
import type { PaymentFamily, PayOptions, SendOutcome } from '../../outbox/engine/payment.ts';
import { PaymentRefusal } from '../../outbox/engine/refusal.ts';
import { whenPaySession } from '../../outbox/engine/session.ts';
import { LOCKED_MEANWHILE, UNREACHED } from '../../outbox/engine/trouble-texts.ts';
import { type EvmCall, signEvmCall } from '../../outbox/families/evm/evm-call.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import { estimateCall, isRevert } from '../reverts.ts';

/** A contract call of the exchange. */
export type ExchangeCall = {
  /** The asset that the call takes from the wallet, for the list of payments. The call runs on its chain. */
  readonly asset: SendAsset;
  /** In base units. "0" if the call only approves an allowance. */
  readonly amountBase: string;
  /** The user's own address. */
  readonly from: string;
  readonly tx: EvmCall;
};

export type CallOptions = Omit<PayOptions, 'sign' | 'turn' | 'raisesFeeOf'>;

/**
 * The outcome of a call that was sent. "unanswered" counts as sent, because it may still be mined. "failed"
 * means that the chain reverted the call, and only the fee was paid.
 */
export type Submitted = Extract<SendOutcome, { readonly hash: string }>;

/** Signs and sends the call. Rejects only if it certainly wasn't sent, with an error text for the user. */
export async function signAndBroadcast(
  call: ExchangeCall,
  options: CallOptions = {},
): Promise<Submitted> {
  const { asset, amountBase, from, tx } = call;
  const { sessionToken } = await whenPaySession();
  // Tried before `payNow` takes the signing lock, because the chain's other payments wait for that lock.
  const [trial] = await Promise.allSettled([tryCall(call)]);
  const sign: PaymentFamily['sign'] = async (payment, context) => {
    // Thrown only here: `payNow` first looks whether an earlier transaction of this payment has landed.
    if (trial.status === 'rejected') throw trial.reason;
    // Locked and unlocked during the trial: the user may already have made the same trade again.
    if (context.sessionToken !== sessionToken) {
      throw new PaymentRefusal('later', LOCKED_MEANWHILE);
    }
    return signEvmCall({ ...tx, gas: trial.value })(payment, context);
  };
  const draft = { asset, amountBase, fromAddress: from, to: tx.to };
  return expectSubmitted(await payNow(draft, { ...options, sign }));
}

/**
 * Returns the gas limit. Throws if the chain would revert the call, because that costs its network fee: the
 * price may have moved since the user opened the approval sheet.
 */
async function tryCall({ asset, from, tx }: ExchangeCall): Promise<string> {
  try {
    const gas = await estimateCall(asset.chainId, { from, ...tx });
    return tx.gas ?? gas;
  } catch (error) {
    // If the estimate fails for any other reason than a revert, the quoted gas limit is used.
    if (!tx.gas || isRevert(error)) throw error;
    return tx.gas;
  }
}

export function expectSubmitted(outcome: SendOutcome): Submitted {
  if ('hash' in outcome) return outcome;
  throw new ExchangeError(outcome.kind === 'changed' ? outcome.reason : UNREACHED);
}

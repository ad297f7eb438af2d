import { payNow } from '../../outbox/engine/pay-now.ts';
import type { PayOptions, SendOutcome } from '../../outbox/engine/payment.ts';
import { UNREACHED } from '../../outbox/engine/trouble-texts.ts';
import { type EvmCall, signEvmCall } from '../../outbox/families/evm/evm-call.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';

/** A contract call of the exchange. */
export type ExchangeCall = {
  /** What it takes from the wallet, for the list of payments: its chain is the call's. */
  readonly asset: SendAsset;
  /** In base units; "0" for a mere approval. */
  readonly amountBase: string;
  /** The user's own address. */
  readonly from: string;
  readonly tx: EvmCall;
};

export type CallOptions = Omit<PayOptions, 'sign' | 'turn' | 'replaces'>;

/**
 * What became of a call that went out. "unanswered" counts as submitted, as it may still land; "failed"
 * was undone on the chain, and only its fee is gone.
 */
export type Submitted = Extract<SendOutcome, { readonly hash: string }>;

/** Signs the call and sends it. Rejects, with a text for the user, only when surely nothing went out. */
export const signAndBroadcast = async (
  { asset, amountBase, from, tx }: ExchangeCall,
  options: CallOptions = {},
): Promise<Submitted> =>
  expectSubmitted(
    await payNow(
      { asset, amountBase, fromAddress: from, to: tx.to },
      { ...options, sign: signEvmCall(tx) },
    ),
  );

export function expectSubmitted(outcome: SendOutcome): Submitted {
  if ('hash' in outcome) return outcome;
  throw new ExchangeError(outcome.kind === 'changed' ? outcome.reason : UNREACHED);
}

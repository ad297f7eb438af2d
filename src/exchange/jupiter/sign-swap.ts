import { findSigner } from '../../outbox/accounts/account-family.ts';
import type { PaymentFamily } from '../../outbox/payment.ts';
import { signSolMessage } from '../../outbox/sign/solana/sign-message.ts';
import { checkSwap, type SwapTerms } from './check-swap.ts';
import { buildJupiterSwap, type JupiterQuote } from './client.ts';
import { readUnsignedSwap } from './unsigned-swap.ts';

type Swap = {
  readonly quote: JupiterQuote;
  readonly terms: SwapTerms;
  readonly feeAccount: string | null;
};

/** For `payNow`: the service builds the transaction of a quote, and it is signed once it was checked. */
export const signJupiterSwap =
  ({ quote, terms, feeAccount }: Swap): PaymentFamily['sign'] =>
  async (draft, context) => {
    const signer = await findSigner('solana', draft, context);
    const built = await buildJupiterSwap(quote.raw, terms.address, feeAccount);
    const { message, keys } = readUnsignedSwap(built.transaction, terms.address);
    await checkSwap(built.transaction, keys, terms);
    const signed = await signSolMessage(message, signer);
    return { ...signed, slots: [], own: String(built.lastValidBlockHeight) };
  };

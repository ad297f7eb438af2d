import { getLatestBlockhash } from '../../chains/solana/client.ts';
import type { PaymentFamily } from '../../outbox/engine/payment.ts';
import { findSigner } from '../../outbox/families/find-signer.ts';
import { signSolMessage } from '../../outbox/families/solana/sign-message.ts';
import { checkSwap, type SwapTerms } from './check-swap.ts';
import { buildJupiterSwap, type JupiterQuote } from './client.ts';
import { readUnsignedSwap } from './unsigned-swap.ts';

type Swap = {
  readonly quote: JupiterQuote;
  readonly terms: SwapTerms;
  readonly feeAccount: string | null;
};

/** Our node may know so many blocks less than the service's. */
const MOST_BEHIND = 150;

/** For `payNow`: the service builds the transaction of a quote, and it is signed once it was checked. */
export const signJupiterSwap =
  ({ quote, terms, feeAccount }: Swap): PaymentFamily['sign'] =>
  async (draft, context) => {
    const signer = await findSigner('solana', draft, context);
    const transaction = await buildJupiterSwap(quote.raw, terms.address, feeAccount);
    const { message, keys } = readUnsignedSwap(transaction, terms.address);
    const [latest] = await Promise.all([getLatestBlockhash(), checkSwap(transaction, keys, terms)]);
    const signed = await signSolMessage(message, signer);
    // By the service's own word a swap could count as lost, and be made anew, while it still lands.
    return { ...signed, slots: [], own: String(latest.lastValidBlockHeight + MOST_BEHIND) };
  };

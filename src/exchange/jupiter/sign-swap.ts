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

/** The app's node may be this many blocks behind the service's node. */
const MOST_BEHIND = 150;

/** Signs a swap for `payNow`: the service builds the transaction, and the app checks it before signing. */
export const signJupiterSwap =
  ({ quote, terms, feeAccount }: Swap): PaymentFamily['sign'] =>
  async (draft, context) => {
    const signer = await findSigner('solana', draft, context);
    const transaction = await buildJupiterSwap(quote.raw, terms.address, feeAccount);
    const unsigned = readUnsignedSwap(transaction, terms.address);
    const [latest] = await Promise.all([
      getLatestBlockhash(),
      checkSwap(transaction, unsigned, terms),
    ]);
    const signed = await signSolMessage(unsigned.message, signer);
    // Don't trust the block height that the service names. If it is too low, the swap counts as lost and is
    // made again, although the first transaction can still land.
    return { ...signed, slots: [], own: String(latest.lastValidBlockHeight + MOST_BEHIND) };
  };

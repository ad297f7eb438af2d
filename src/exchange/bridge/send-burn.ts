import { en } from '../../core/text.ts';
import type { PayOptions } from '../../outbox/engine/payment.ts';
import { whenPaySession } from '../../outbox/engine/session.ts';
import { ExchangeError } from '../exchange-error.ts';
import { type Burn, forgetBurn, noteBurn } from './claim/burns.ts';

const NOT_SAVED = en('Nothing was sent: this phone could not note the transfer. Try again.');

/**
 * Sends a transaction that burns tokens, and notes it, so that the user can claim them on Ethereum. `send`
 * must pass `onSigned` to the payment.
 */
export async function sendBurn<Result>(
  burn: Omit<Burn, 'hashes'>,
  send: (onSigned: NonNullable<PayOptions['onSigned']>) => Promise<Result>,
): Promise<Result> {
  /** Runs before the broadcast: without its hash the tokens couldn't be claimed. */
  const note = async (txid: string) => {
    noteBurn({ ...burn, hash: `0x${txid}` });
    const { saved } = await whenPaySession();
    if (!(await saved())) throw new ExchangeError(NOT_SAVED);
  };
  // The payment is stored before `onSigned` is called. If the app is closed between the two, the payment is
  // sent after the restart, and the burn gets its hash from the payment.
  noteBurn(burn);
  try {
    const result = await send(note);
    // The user has rejected the transaction.
    if (result === null) forgetBurn(burn.purpose);
    return result;
  } catch (error) {
    // Nothing was sent.
    forgetBurn(burn.purpose);
    throw error;
  }
}

import { fmtNum } from '../../i18n/currency.ts';
import { fetchVendingQuote } from '../proxy/vending.ts';
import { looksLikeEvmAddress } from './addresses.ts';
import { REVIV, REVIV_DECIMALS } from './coins.ts';
import { findDeposit } from './forwarder.ts';
import type { FiatOffer } from './offers.ts';
import { useAnswer } from './use-answer.ts';
import type { FiatForm } from './use-fiat-form.ts';

const RETRY_MS = 5000;

/** For purchases of REVIV: finds the deposit address for the ether, and how much REVIV it gives. */
export function useReviv({ ticker, fields, quote }: FiatForm) {
  const address = fields.address.trim();
  const buyer = ticker === REVIV && looksLikeEvmAddress(address) ? address : null;
  const deposit = useAnswer(buyer, () => findDeposit(address), { retryMs: RETRY_MS }).answer;

  const best = quote.answer.kind === 'there' ? quote.answer.value[0] : undefined;
  const ether = String(best?.amountExpectedTo);
  const vending = useAnswer(
    buyer && best ? `${ether} ${buyer}` : null,
    () => fetchVendingQuote('ETH', ether, address),
    { retryMs: RETRY_MS },
  ).answer;
  const rate =
    vending.kind === 'there'
      ? Number(vending.value.revivOut) / 10 ** REVIV_DECIMALS / Number(ether)
      : 0;

  return {
    /** Null until the deposit address is known. Without it nothing can be ordered. */
    deposit: deposit.kind === 'there' ? deposit.value : null,
    gainOf({ amountExpectedTo }: FiatOffer): string {
      const gain = Number(amountExpectedTo) * rate;
      return gain > 0 && Number.isFinite(gain) ? fmtNum(gain) : '…';
    },
  };
}

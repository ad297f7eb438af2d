import { useState } from 'react';
import { amountIsValid, parseAmountInput } from '../../core/amount-input.ts';
import { HttpError } from '../../core/http.ts';
import { isFilled, isRecord, parseJson } from '../../core/parse.ts';
import { en, fillText } from '../../core/text.ts';
import { useOnline } from '../../ui/need-network.ts';
import { type AccountMap, accountForFamily } from '../../wallet/accounts.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import {
  type FiatCurrency,
  type FiatRequest,
  fetchFiatCurrencies,
  validateFiatAddress,
} from './client.ts';
import type { FiatCoin } from './coins.ts';
import { type FiatOffer, offerKey, toWords } from './offers.ts';
import { forgetOrder, noteOrder } from './open-orders.ts';
import { type Answer, useAnswer } from './use-answer.ts';
import type { FiatWay } from './ways.ts';

type Fields = {
  readonly ticker: string;
  readonly fiat: string;
  readonly amount: string;
  readonly country: string;
  readonly state: string;
  readonly address: string;
  /** The key of the selected offer. */
  readonly offerKey: string;
};

/** An accepted order together with its terms. */
export type FiatOrder = {
  /** The provider's page for this order. */
  readonly url: string;
  readonly coin: FiatCoin;
  readonly amount: string;
  /**
   * `address` is the address that the user typed, `paidTo` the one to which the provider sends the coins.
   * They differ for REVIV.
   */
  readonly address: string;
  readonly paidTo: string;
  readonly offer: FiatOffer;
};

type Step =
  | { readonly kind: 'edit'; readonly reason?: string }
  | { readonly kind: 'ordering' }
  | { readonly kind: 'ordered'; readonly order: FiatOrder };

const EDIT: Step = { kind: 'edit' };
/** No coin or currency has more decimals. */
const MOST_DECIMALS = 18;

/** The state of the form for buying or selling coins. `wanted` is the asset from whose page the user came. */
export function useFiatForm(
  way: FiatWay,
  accounts: AccountMap,
  firstTicker: string,
  wanted?: SendAsset,
) {
  const ownAddress = (coin: FiatCoin | undefined) => accountForFamily(accounts, coin?.family ?? '');
  const [fields, setFields] = useState<Fields>(() => ({
    ticker: firstTicker,
    fiat: 'USD',
    amount: way.typed === 'fiat' ? way.firstAmount : '',
    country: 'US',
    state: 'TX',
    address: ownAddress(findCoin(way.listCoins(null), firstTicker)),
    offerKey: '',
  }));
  const [step, setStep] = useState<Step>(EDIT);
  const online = useOnline();
  const fill = (next: Partial<Fields>) => setFields((now) => ({ ...now, ...next }));
  function change(next: Partial<Fields>): void {
    fill(next);
    // The reason for the last refusal may no longer hold.
    setStep((now) => (now.kind === 'edit' ? EDIT : now));
  }

  const currencies = valueIn(useAnswer('currencies', fetchFiatCurrencies).answer);
  const countries = valueIn(useAnswer('countries', way.fetchCountries).answer);
  const coins = way.listCoins(currencies);
  const coin = findCoin(coins, fields.ticker);
  const ticker = coin?.ticker ?? fields.ticker;

  const { fiat, country } = fields;
  const amount = fields.amount.trim();
  const address = fields.address.trim();
  const request: FiatRequest = {
    fiat,
    amount,
    country,
    crypto: way.providerTicker?.(ticker) ?? ticker,
    ...(country === 'US' && { state: fields.state }),
  };
  // Only plain digits are accepted: a service may read "1e3" or "0x10" as another number.
  const isAmount = amountIsValid(parseAmountInput(amount, MOST_DECIMALS), null);
  const quote = useAnswer(
    isAmount ? JSON.stringify(request) : null,
    () => way.fetchOffers(request),
    { settleMs: 600, isPatient: true },
  );
  const offers = valueIn(quote.answer);
  const offer = offers?.find((each) => offerKey(each) === fields.offerKey) ?? offers?.[0];
  // Stores the selected offer, also if the app selected it, so that it stays selected in the next list of
  // offers.
  if (offer && offerKey(offer) !== fields.offerKey) fill({ offerKey: offerKey(offer) });

  const check = useAddressCheck(way, ticker, request.crypto, address);

  /** Places the order. Null if that fails. */
  async function order(paidTo: string | null = address): Promise<FiatOrder | null> {
    if (!coin || !offer || paidTo === null) return null;
    setStep({ kind: 'ordering' });
    try {
      const url = await way.submit(request, paidTo, offer.method);
      const made = { url, coin, amount, address, paidTo, offer };
      noteOrder({ kind: way.kind, url, ticker, fiat, amount, madeAtMs: Date.now() });
      setStep({ kind: 'ordered', order: made });
      return made;
    } catch (error) {
      setStep({ kind: 'edit', reason: explain(error) ?? way.texts.failure });
      return null;
    }
  }

  return {
    way,
    fields,
    change,
    step,
    /** The asset that the user wanted, if it isn't traded and the user hasn't chosen another coin yet. */
    missing:
      wanted && wanted.symbol !== coin?.symbol && fields.ticker === firstTicker ? wanted : null,
    order,
    isAmount,
    coin,
    coins,
    ticker,
    quote,
    offer,
    check,
    fiats: joinFiats(way, currencies),
    countries: countries?.length ? countries : way.countries,
    /** Selecting a coin also fills in the wallet's address for it. */
    pickCoin: (next: string) =>
      change({ ticker: next, address: ownAddress(findCoin(coins, next)) }),
    fillOwnAddress: () => change({ address: ownAddress(coin) }),
    canOrder: online && step.kind !== 'ordering' && offer !== undefined && check.kind === 'good',
    /** Opens the form again without an amount, so that nobody orders the same twice by mistake. */
    startOver(): void {
      if (step.kind === 'ordered') forgetOrder(step.order.url);
      fill({ amount: '' });
      setStep(EDIT);
    },
  };
}

export type FiatForm = ReturnType<typeof useFiatForm>;

type AddressCheck =
  | { readonly kind: 'none' | 'checking' | 'good' }
  | { readonly kind: 'bad'; readonly reason: string };

/** Checks the address, first by its form and then at the buy service, which is asked until it answers. */
function useAddressCheck(
  way: FiatWay,
  ticker: string,
  crypto: string,
  address: string,
): AddressCheck {
  const looksRight = way.looksRight(ticker, address);
  const { answer } = useAnswer(
    looksRight ? `${crypto} ${address}` : null,
    async () => {
      const isTaken = await validateFiatAddress(crypto, address);
      if (isTaken === null) throw new Error('not checked');
      return isTaken;
    },
    { settleMs: 500, retryMs: 5000 },
  );
  if (address === '') return { kind: 'none' };
  if (!looksRight) return { kind: 'bad', reason: fillText(NO_ADDRESS, { ticker }) };
  if (answer.kind !== 'there') return { kind: 'checking' };
  return answer.value ? { kind: 'good' } : { kind: 'bad', reason: fillText(REJECTED, { ticker }) };
}

const NO_ADDRESS = en('That does not look like a valid {ticker} address.');
const REJECTED = en('Rejected by the provider as a {ticker} address.');

/** The first coin replaces one that isn't traded any more. */
const findCoin = (coins: readonly FiatCoin[], wanted: string): FiatCoin | undefined =>
  coins.find(({ ticker }) => ticker === wanted) ?? coins[0];

const valueIn = <T>(answer: Answer<T>): T | null => (answer.kind === 'there' ? answer.value : null);

/** The currencies of the service. The buy service's list is used for sales as well. */
function joinFiats(way: FiatWay, currencies: readonly FiatCurrency[] | null) {
  const told = currencies?.filter(({ type }) => type === 'fiat') ?? [];
  const names = {
    ...Object.fromEntries(told.map(({ ticker, name }) => [ticker, name])),
    ...way.fiats,
  };
  return Object.entries(names).toSorted(([one], [other]) => (one < other ? -1 : 1));
}

/** The service's reason for a refused order; undefined if it gives none. */
function explain(error: unknown): string | undefined {
  if (error instanceof ExchangeError) return error.message;
  if (!(error instanceof HttpError)) return undefined;
  const answer = parseJson(error.body);
  return isRecord(answer) && isFilled(answer.detail) ? toWords(answer.detail) : undefined;
}

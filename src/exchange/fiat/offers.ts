import { fieldsOf, isFilled, isRecord } from '../../core/parse.ts';
import { toPlainText } from '../../core/plain-text.ts';
import { en, fillText } from '../../core/text.ts';

/** An offer for one payment method. Amounts are in the service's notation. */
export type FiatOffer = {
  /** Empty if the answer doesn't name the provider. */
  readonly providerCode: string;
  /** The method's id in an order. */
  readonly method: string;
  readonly methodName: string;
  readonly fee: string | number;
  /** The amount that the user gets: coins when buying, money when selling. */
  readonly amountExpectedTo: string | number;
  readonly optimal: boolean;
};

export const offerKey = ({ providerCode, method }: FiatOffer): string =>
  `${providerCode}:${method}`;

/** The offers of all providers in one list, the best one first. */
export function flattenFiatOffers(entries: readonly unknown[]): readonly FiatOffer[] {
  const offers = entries.flatMap((entry) => {
    if (!isRecord(entry) || entry.errorType || !Array.isArray(entry.paymentMethodOffer)) return [];
    const providerCode = typeof entry.providerCode === 'string' ? entry.providerCode : '';
    return entry.paymentMethodOffer.flatMap((offer) => readOffer(providerCode, offer) ?? []);
  });
  const bestFirst = offers.toSorted((a, b) => gainOf(b) - gainOf(a));
  const keys = bestFirst.map(offerKey);
  // If a provider lists a method twice, the better offer is kept.
  return bestFirst.filter((_, at) => keys.indexOf(keys[at] ?? '') === at);
}

function readOffer(providerCode: string, input: unknown): FiatOffer | null {
  if (!isRecord(input)) return null;
  const { method, methodName, fee, amountExpectedTo, metaData } = input;
  if (typeof method !== 'string' || !isAmount(fee) || !isAmount(amountExpectedTo)) return null;
  const labels = isRecord(metaData) ? metaData.labels : null;
  return {
    providerCode,
    method,
    methodName: toWords(isFilled(methodName) ? methodName : method),
    fee,
    amountExpectedTo,
    optimal: Array.isArray(labels) && labels.includes('optimal'),
  };
}

/** Makes a provider's message safe and short enough to stand beside the app's own texts. */
export const toWords = (text: string): string => toPlainText(text).slice(0, MOST_LETTERS);

const MOST_LETTERS = 200;

/** A longer text is no amount, and truncating it would give another number. */
const isAmount = (value: unknown): value is string | number =>
  (typeof value === 'number' && Math.abs(value) < 1e21) ||
  (typeof value === 'string' && value.length <= 40 && toPlainText(value) === value);

/** Offers without a valid number come last. */
const gainOf = ({ amountExpectedTo }: FiatOffer): number => {
  const gain = Number(amountExpectedTo);
  return Number.isNaN(gain) ? Number.NEGATIVE_INFINITY : gain;
};

/**
 * Selects the refusal that helps the user most: one that he can avoid by another amount, with the widest
 * limits. Undefined if no provider has refused.
 */
export function mostHelpful(entries: readonly unknown[]): unknown {
  const refusals = entries.filter((entry) => isRecord(entry) && entry.errorType);
  const limits = refusals.flatMap((entry) => readLimit(entry) ?? []);
  const isLeast = limits[0]?.isLeast;
  const [widest] = limits
    .filter((limit) => limit.isLeast === isLeast)
    .toSorted((a, b) => (isLeast ? a.value - b.value : b.value - a.value));
  return widest?.entry ?? refusals[0];
}

function readLimit(entry: unknown) {
  const { errorType, errorDetails } = fieldsOf(entry);
  const detail = Array.isArray(errorDetails) && errorDetails[0];
  const { cause, value } = fieldsOf(detail);
  if (errorType !== 'limits' || !isAmount(value) || !Number.isFinite(Number(value))) return null;
  return { entry, isLeast: cause === 'min', value: Number(value) };
}

const ERRORS = new Map(
  Object.entries(
    en({
      state: 'No provider serves that US state. Try another.',
      country: 'No provider serves that country yet.',
      currency: 'That coin/fiat pair is unavailable in your region.',
    }),
  ),
);
const MISTAKES = new Map(
  Object.entries(
    en({
      state: 'Select a valid US state.',
      walletAddress: 'That address looks wrong for the selected coin.',
    }),
  ),
);

/** Explains to the user why a provider, or the whole service, makes no offer. */
export function mapFiatError(entry: unknown, status = 0): string {
  if (status === 429) return en('Too many requests. Wait a moment and retry.');
  const { errorType, errorDetails } = fieldsOf(entry);
  if (!errorType) return en('No quote for that coin/amount/region. Try another.');
  const detail = Array.isArray(errorDetails) && errorDetails[0];
  const { cause, value } = fieldsOf(detail);
  if (errorType === 'validation') {
    return MISTAKES.get(String(cause)) ?? en('Check the amount, region, and wallet.');
  }
  if (errorType === 'limits' && isAmount(value)) {
    const isLeast = cause === 'min';
    return fillText(en(isLeast ? 'Minimum amount is {value}.' : 'Maximum amount is {value}.'), {
      value,
    });
  }
  return (
    ERRORS.get(String(errorType)) ?? en('Quote unavailable. Try a different amount or method.')
  );
}

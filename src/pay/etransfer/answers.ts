import { fieldsOf, isRecord } from '../../core/parse.ts';
import { en } from '../../core/text.ts';

/** A claimed transfer that waits for the sender's payment. The field names are the pay service's. */
export type EtransferCompletion = {
  /** The transfer's reference. */
  readonly ref: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  /** The amount in whole units, only for display. */
  readonly amount: string;
  /** The amount to pay, in base units. */
  readonly amount_base: string;
  /** The amount's value in US dollars; NaN if the service doesn't know it. */
  readonly usd: number;
  readonly destination: string;
  /** Proves that the claimer knew the code; empty for a transfer without a code. */
  readonly claim_mac: string;
  /** If this is "swap", the transfer is paid only to an address in lower case. */
  readonly claim_variant: string;
  readonly symbol: string;
  readonly recipient_email: string;
};

export type Completions = {
  readonly completions: readonly EtransferCompletion[];
  /** In US dollars; NaN if the service doesn't say. */
  readonly spent_today_usd: number;
};

/** A transfer in the sender's list. */
export type EtransferRow = {
  readonly claim_token: string;
  readonly app_ref: string;
  readonly amount: string;
  readonly asset: string;
  readonly status: string;
  readonly recipient_email: string;
  readonly expiry: string;
  /** Empty until the transfer is claimed. */
  readonly destination: string;
  /** Empty until the transfer is paid. */
  readonly release_hash: string;
};

export type CreatedTransfer = {
  readonly token: string;
  readonly ref: string;
  readonly mode: string;
  readonly asset: string;
  readonly amount: string;
  readonly symbol: string;
  /** The URL of the claim page. */
  readonly url: string;
};

export type SavedWallet = { readonly address: string; readonly label: string };
export type Quote = { readonly wallets: readonly SavedWallet[] };
/** `visible` is 1 if senders may pay the user's saved wallet. */
export type EtransferPrefs = {
  readonly visible: unknown;
  readonly wallets: readonly SavedWallet[];
};
type Reissued = { readonly url: string };

/** The error is a text for the user, either the service's own or an English one. */
export type Parsed<Value> =
  { readonly ok: true; readonly value: Value } | { readonly ok: false; readonly error: string };

/** Reads an answer of the pay service. Null stands for an answer that wasn't JSON. */
export type AnswerParser<Value> = (answer: unknown) => Parsed<Value>;

export const parseEtransferCompletions: AnswerParser<Completions> = (answer) =>
  parseAnswer(answer, en('Could not fetch completions.'), (response) =>
    Array.isArray(response.completions)
      ? {
          completions: response.completions.flatMap(readCompletion),
          spent_today_usd: toNumber(response.spent_today_usd),
        }
      : null,
  );

export const parseEtransferCreate: AnswerParser<CreatedTransfer> = (answer) =>
  parseAnswer(answer, en('Could not create the transfer.'), (response) => {
    const texts = readTexts(response, ['token', 'ref', 'mode', 'asset', 'amount', 'symbol', 'url']);
    return texts.token && texts.ref ? texts : null;
  });

export const parseEtransferQuote: AnswerParser<Quote> = (answer) =>
  parseAnswer(answer, en('Could not look up the recipient.'), ({ mode, wallets }) =>
    mode && Array.isArray(wallets) ? { wallets: wallets.flatMap(readWallet) } : null,
  );

export const parseEtransferPrefs: AnswerParser<EtransferPrefs> = (answer) =>
  parseAnswer(
    answer,
    en('Could not load your receiving settings.'),
    ({ visible = null, wallets }) =>
      visible !== null && Array.isArray(wallets)
        ? { visible, wallets: wallets.flatMap(readWallet) }
        : null,
  );

export const parseEtransferReissue: AnswerParser<Reissued> = (answer) =>
  parseAnswer(answer, en('Could not reissue the transfer.'), (response) =>
    response.token ? readTexts(response, ['url']) : null,
  );

/** The transfers in an answer; empty if it holds no list. */
export function parseEtransferList(answer: unknown): readonly EtransferRow[] {
  if (!isRecord(answer) || !answer.success || !Array.isArray(answer.response)) return [];
  return answer.response
    .filter(isRecord)
    .map((row) =>
      readTexts(row, [
        'claim_token',
        'app_ref',
        'amount',
        'asset',
        'status',
        'recipient_email',
        'expiry',
        'destination',
        'release_hash',
      ]),
    );
}

/** The error text of a refused request: the field `error`, or the response itself if it is a text. */
export function readServiceRefusal(response: unknown): string {
  return toText(isRecord(response) ? response.error : response);
}

function parseAnswer<Value>(
  answer: unknown,
  otherwise: string,
  read: (response: Readonly<Record<string, unknown>>) => Value | null,
): Parsed<Value> {
  const { success, response } = fieldsOf(answer);
  const value = success && isRecord(response) ? read(response) : null;
  if (value !== null) return { ok: true, value };
  return { ok: false, error: readServiceRefusal(response) || otherwise };
}

/** Claims without a reference are dropped, because they can't be matched to a transfer. */
function readCompletion(input: unknown): readonly EtransferCompletion[] {
  if (!isRecord(input)) return [];
  const texts = readTexts(input, [
    'ref',
    'asset',
    'amount',
    'amount_base',
    'destination',
    'claim_mac',
    'claim_variant',
    'symbol',
    'recipient_email',
  ]);
  return texts.ref ? [{ ...texts, usd: toNumber(input.usd) }] : [];
}

const readWallet = (input: unknown): readonly SavedWallet[] =>
  isRecord(input) ? [readTexts(input, ['address', 'label'])] : [];

export const readTexts = <Name extends string>(
  record: Readonly<Record<string, unknown>>,
  names: readonly Name[],
): Readonly<Record<Name, string>> =>
  Object.fromEntries(names.map((name) => [name, toText(record[name])])) as Record<Name, string>;

/** The service sends many values as numbers. They are written without an exponent. */
function toText(value: unknown): string {
  if (typeof value === 'string') return value;
  if (typeof value !== 'number') return '';
  return value.toLocaleString('en-US', { useGrouping: false, maximumFractionDigits: 20 });
}

const toNumber = (value: unknown): number => (typeof value === 'number' ? value : Number.NaN);

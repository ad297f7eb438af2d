import { isUnlimitedAmount } from '../chains/evm/decode-call.ts';
import { formatAmount } from '../core/format/amount.ts';
import { isRecord, parseJson } from '../core/parse.ts';

/** What the sheet tells of typed data (EIP-712): a page's own words, as far as they are signed. */
export type TypedData = {
  readonly primaryType: string | null;
  readonly domainName: string | null;
  readonly domainChainId: string | null;
  readonly permits: readonly TokenPermit[];
};

/** Leave to take tokens, signed instead of sent. */
export type TokenPermit = {
  /** Base units, as written. */
  readonly amount: string;
  readonly isUnlimited: boolean;
  readonly token: string | null;
  readonly spender: string | null;
};

/** A part of the data with the type that is declared for it; null where no types are given. */
type Signed = { readonly value: unknown; readonly type: string | null };
type Read = (struct: Signed, name: string) => Signed;

const DOMAIN = 'EIP712Domain';
const NOTHING: Signed = { value: undefined, type: null };

export function readTypedData(json: string): TypedData {
  const { types, primaryType, domain, message } = recordOf(parseJson(json));
  const read = readerOf(types);
  // The standard's own fields of a domain need no declaration.
  const isDomainTyped = isRecord(types) && types[DOMAIN] !== undefined;
  const signedDomain = { value: domain, type: isDomainTyped ? DOMAIN : null };
  // Data whose main type is the domain signs nothing else.
  const signedMessage = {
    value: primaryType === DOMAIN ? null : message,
    type: isRecord(types) ? nameOf(primaryType) : null,
  };
  return {
    primaryType: textOf(primaryType),
    domainName: textOf(read(signedDomain, 'name').value),
    domainChainId: textOf(read(signedDomain, 'chainId').value),
    permits: readPermits(signedMessage, read(signedDomain, 'verifyingContract').value, read),
  };
}

/** In whole tokens where the decimals are known; else as written. */
export function formatPermitAmount(amount: string, decimals: number | undefined): string {
  const base = toBigInt(amount);
  return base !== null && decimals !== undefined ? formatAmount(base, decimals) : amount;
}

/** A page may add fields that its types don't declare: they look like the others and aren't signed. */
function readerOf(types: unknown): Read {
  const declared = recordOf(types);
  return ({ value, type }, name) => {
    if (!isRecord(value)) return NOTHING;
    if (type === null) return { value: value[name], type };
    const fields = declared[type];
    const field = Array.isArray(fields) ? fields.find((each) => each?.name === name) : null;
    return field ? { value: value[name], type: nameOf(field.type) } : NOTHING;
  };
}

/** The forms that tokens and the exchanges' common contract know. */
function readPermits(message: Signed, contract: unknown, read: Read): readonly TokenPermit[] {
  const spender = textOf(read(message, 'spender').value);
  const permit = (token: unknown, written: unknown): TokenPermit[] => {
    const amount = textOf(written);
    const base = amount === null ? null : toBigInt(amount);
    const isUnlimited = base !== null && isUnlimitedAmount(base);
    return amount === null ? [] : [{ amount, isUnlimited, token: textOf(token), spender }];
  };
  const listed = [read(message, 'details'), read(message, 'permitted')].flatMap(itemsOf);
  const permits = listed.flatMap((item) =>
    permit(read(item, 'token').value, read(item, 'amount').value),
  );
  if (permits.length > 0 || spender === null) return permits;

  const isAllowed = read(message, 'allowed').value;
  const all = typeof isAllowed === 'boolean' ? (isAllowed ? ALL : '0') : null;
  return permit(contract, all ?? read(message, 'value').value);
}

const ALL = String(2n ** 256n - 1n);

/** One permit, or a list of them. */
const itemsOf = ({ value, type }: Signed): readonly Signed[] =>
  Array.isArray(value)
    ? value.map((item) => ({ value: item, type: type?.replace(/\[\d*\]$/, '') ?? null }))
    : [{ value, type }];

const toBigInt = (text: string): bigint | null =>
  /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) ? BigInt(text) : null;

const recordOf = (value: unknown): Readonly<Record<string, unknown>> =>
  isRecord(value) ? value : {};

/** Signers take ["Permit"] for "Permit"; what can't be made a text names nothing. */
function nameOf(value: unknown): string {
  try {
    return String(value);
  } catch {
    return '';
  }
}

/** Null for what is neither a text nor a number, and for the empty text. */
const textOf = (value: unknown): string | null =>
  typeof value === 'string' || typeof value === 'number' ? String(value) || null : null;

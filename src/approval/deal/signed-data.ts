import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';

/** A part of typed data (EIP-712) with the type that is declared for it; null where no types are given. */
export type Signed = { readonly value: unknown; readonly type: string | null };

export type SignedData = {
  readonly primaryType: string | null;
  readonly domain: {
    readonly name: string | null;
    readonly chainId: string | null;
    /** Which contract hears of the signature. */
    readonly contract: string | null;
  };
  readonly message: Signed;
  /** The declared fields, by the name of their struct. */
  readonly types: Readonly<Record<string, unknown>>;
  /**
   * The fields of a struct, as far as its type declares them. A page may add others: they look the same, and aren't
   * signed.
   */
  readonly field: (struct: Signed, name: string) => Signed;
  /** Null for what is neither a text nor a number, and for the empty text. */
  readonly text: (struct: Signed, name: string) => string | null;
  /** 0 for what is no number. */
  readonly number: (struct: Signed, name: string) => bigint;
};

const DOMAIN = 'EIP712Domain';
const NOTHING: Signed = { value: undefined, type: null };

/** Never throws: what can't be read is absent. */
export function openSignedData(json: string): SignedData {
  const { types, primaryType, domain, message } = fieldsOf(parseJson(json));
  const declared = fieldsOf(types);

  const field: SignedData['field'] = ({ value, type }, name) => {
    if (!isRecord(value)) return NOTHING;
    if (type === null) return { value: value[name], type };
    const fields = declared[type];
    const found = Array.isArray(fields) ? fields.find((each) => each?.name === name) : null;
    return found ? { value: value[name], type: nameOf(found.type) } : NOTHING;
  };
  const text: SignedData['text'] = (struct, name) => textOf(field(struct, name).value);

  // The standard's own fields of a domain need no declaration.
  const signedDomain = { value: domain, type: declared[DOMAIN] === undefined ? null : DOMAIN };
  const salt = toBigInt(text(signedDomain, 'salt') ?? '');
  // Tokens that came to Polygon over its bridge name their chain there.
  const chainOfSalt = salt !== null && salt < 2n ** 32n ? String(salt) : null;
  return {
    primaryType: textOf(primaryType),
    domain: {
      name: text(signedDomain, 'name'),
      chainId: text(signedDomain, 'chainId') ?? chainOfSalt,
      contract: text(signedDomain, 'verifyingContract'),
    },
    message: {
      // Data whose main type is the domain signs nothing else.
      value: primaryType === DOMAIN ? null : message,
      type: isRecord(types) ? nameOf(primaryType) : null,
    },
    types: declared,
    field,
    text,
    number: (...at) => toBigInt(text(...at) ?? '') ?? 0n,
  };
}

/** The signer refuses more. */
const MOST_VALUES = 20_000;

/** The message itself, and all structs in it: orders are signed in bundles, too. */
export function structsOf({ message, types }: SignedData): readonly Signed[] {
  const found = [message];
  let left = MOST_VALUES;
  for (const { value, type } of found) {
    const fields = type !== null && Object.hasOwn(types, type) ? types[type] : null;
    if (!Array.isArray(fields) || !isRecord(value)) continue;
    for (const field of fields) {
      const items = itemsOf({ value: value[nameOf(field?.name)], type: nameOf(field?.type) });
      left -= items.length;
      if (left < 0) return found;
      found.push(...items.filter((item) => isRecord(item.value)));
    }
  }
  return found;
}

/** One value, or those of a list, and of lists in it. */
export const itemsOf = ({ value, type }: Signed): readonly Signed[] =>
  Array.isArray(value)
    ? value.flatMap((item) => itemsOf({ value: item, type: type?.replace(/\[\d*\]$/, '') ?? null }))
    : [{ value, type }];

export const toBigInt = (text: string): bigint | null =>
  /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) ? BigInt(text) : null;

/** Signers take ["Permit"] for "Permit"; what can't be made a text names nothing. */
export function nameOf(value: unknown): string {
  try {
    return String(value);
  } catch {
    return '';
  }
}

/** Null for what is neither a text nor a number, and for the empty text. */
export const textOf = (value: unknown): string | null =>
  typeof value === 'string' || typeof value === 'number' ? String(value) || null : null;

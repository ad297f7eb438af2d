import { fieldsOf, isRecord, parseJson } from '../../core/parse.ts';

/** A part of typed data (EIP-712) with its declared type. The type is null if the data declares none. */
export type Signed = { readonly value: unknown; readonly type: string | null };

export type SignedData = {
  readonly primaryType: string | null;
  readonly domain: {
    readonly name: string | null;
    readonly chainId: string | null;
    /** The contract that will check the signature. */
    readonly contract: string | null;
  };
  readonly message: Signed;
  /** The declared fields of each struct, by the struct's name. */
  readonly types: Readonly<Record<string, unknown>>;
  /**
   * Returns a field of a struct, if the struct's type declares it. A page may add other fields, which look
   * the same but aren't signed.
   */
  readonly field: (struct: Signed, name: string) => Signed;
  /** The field as text. Null if it is empty, or neither a text nor a number. */
  readonly text: (struct: Signed, name: string) => string | null;
  /** The field as a whole number, or 0 if it isn't one. */
  readonly number: (struct: Signed, name: string) => bigint;
};

const DOMAIN = 'EIP712Domain';
const NOTHING: Signed = { value: undefined, type: null };

/** Never throws. Fields that can't be read are null. */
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

  // EIP-712 lets the domain be used without a declaration of its fields.
  const signedDomain = { value: domain, type: declared[DOMAIN] === undefined ? null : DOMAIN };
  const salt = toBigInt(text(signedDomain, 'salt') ?? '');
  // Tokens that were bridged to Polygon put the chain ID into the salt.
  const chainOfSalt = salt !== null && salt < 2n ** 32n ? String(salt) : null;
  return {
    primaryType: textOf(primaryType),
    domain: {
      name: text(signedDomain, 'name'),
      chainId: text(signedDomain, 'chainId') ?? chainOfSalt,
      contract: text(signedDomain, 'verifyingContract'),
    },
    message: {
      // If the primary type is the domain, the message isn't signed.
      value: primaryType === DOMAIN ? null : message,
      type: isRecord(types) ? nameOf(primaryType) : null,
    },
    types: declared,
    field,
    text,
    number: (...at) => toBigInt(text(...at) ?? '') ?? 0n,
  };
}

/** The signer refuses data with more values. */
const MOST_VALUES = 20_000;

/** The message and all structs inside it, because several orders can be signed at once. */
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

/** A single value, or all items of a list and of the lists inside it. */
export const itemsOf = ({ value, type }: Signed): readonly Signed[] =>
  Array.isArray(value)
    ? value.flatMap((item) => itemsOf({ value: item, type: type?.replace(/\[\d*\]$/, '') ?? null }))
    : [{ value, type }];

export const toBigInt = (text: string): bigint | null =>
  /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) ? BigInt(text) : null;

/** A type's name as text. Signers accept ["Permit"] for "Permit". Empty if the value can't be converted. */
export function nameOf(value: unknown): string {
  try {
    return String(value);
  } catch {
    return '';
  }
}

/** Null if the value is an empty text, or neither a text nor a number. */
export const textOf = (value: unknown): string | null =>
  typeof value === 'string' || typeof value === 'number' ? String(value) || null : null;

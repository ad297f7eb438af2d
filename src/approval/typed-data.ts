import { isUnlimitedAmount, type TxArg } from '../chains/evm/decode-call.ts';
import { fieldsOf, isRecord, parseJson } from '../core/parse.ts';
import { t } from '../i18n/translate.ts';

/** What the sheet tells of typed data (EIP-712): a page's own words, as far as they are signed. */
export type TypedData = {
  readonly primaryType: string | null;
  readonly domainName: string | null;
  readonly domainChainId: string | null;
  /** Which contract hears of the signature. */
  readonly contract: string | null;
  readonly permits: readonly TokenPermit[];
  /** Tokens that go to somebody, or are put up for sale, by the signature alone. */
  readonly payments: readonly SignedPayment[];
  /** Made by others, in the name of who signs. */
  readonly call: SignedCall | null;
  /** All that is signed. */
  readonly fields: readonly TxArg[];
};

export type SignedCall = {
  /** Null where the called contract knows by itself who has signed. */
  readonly from: string | null;
  /** Null where more can happen than a call. */
  readonly to: string | null;
  /** Coins, in wei. */
  readonly value: string;
  readonly data: string;
};

export type SignedPayment = {
  readonly amount: string;
  /** The number of a single piece of a collection. */
  readonly piece: string | null;
  readonly token: string | null;
  /** Null for an order, which whoever takes it fills. */
  readonly to: string | null;
};

/** Leave to take tokens, signed instead of sent. */
export type TokenPermit = {
  /** Base units, as written. */
  readonly amount: string;
  readonly isUnlimited: boolean;
  /** The number of a single piece of a collection. */
  readonly piece?: string;
  readonly token: string | null;
  readonly spender: string | null;
  /** In seconds, as written; null where the leave has no end. */
  readonly until: string | null;
};

/** A part of the data with the type that is declared for it; null where no types are given. */
type Signed = { readonly value: unknown; readonly type: string | null };
type Read = (struct: Signed, name: string) => Signed;

const DOMAIN = 'EIP712Domain';
const NOTHING: Signed = { value: undefined, type: null };

export function readTypedData(json: string): TypedData {
  const { types, primaryType, domain, message } = fieldsOf(parseJson(json));
  const read = readerOf(types);
  // The standard's own fields of a domain need no declaration.
  const isDomainTyped = isRecord(types) && types[DOMAIN] !== undefined;
  const signedDomain = { value: domain, type: isDomainTyped ? DOMAIN : null };
  // Data whose main type is the domain signs nothing else.
  const signedMessage = {
    value: primaryType === DOMAIN ? null : message,
    type: isRecord(types) ? nameOf(primaryType) : null,
  };
  const contract = textOf(read(signedDomain, 'verifyingContract').value);
  const salt = toBigInt(textOf(read(signedDomain, 'salt').value) ?? '');
  // Tokens that came to Polygon over its bridge name their chain there.
  const chainOfSalt = salt !== null && salt < 2n ** 32n ? String(salt) : null;
  const structs = structsOf(signedMessage, fieldsOf(types));
  return {
    primaryType: textOf(primaryType),
    domainName: textOf(read(signedDomain, 'name').value),
    domainChainId: textOf(read(signedDomain, 'chainId').value) ?? chainOfSalt,
    contract,
    permits: structs.flatMap((struct) => readPermits(struct, contract, read)),
    payments: structs.flatMap((struct) => readPayments(struct, contract, read)),
    call: readSignedCall(signedMessage, contract, read),
    fields: listFields(signedMessage, fieldsOf(types)),
  };
}

/** A page may add fields that its types don't declare: they look like the others and aren't signed. */
function readerOf(types: unknown): Read {
  const declared = fieldsOf(types);
  return ({ value, type }, name) => {
    if (!isRecord(value)) return NOTHING;
    if (type === null) return { value: value[name], type };
    const fields = declared[type];
    const field = Array.isArray(fields) ? fields.find((each) => each?.name === name) : null;
    return field ? { value: value[name], type: nameOf(field.type) } : NOTHING;
  };
}

/** The signer refuses more. */
const MOST_VALUES = 20_000;

/** The struct itself, and all in it: orders are signed in bundles, too. */
function structsOf(message: Signed, types: Readonly<Record<string, unknown>>): readonly Signed[] {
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

/** The forms that tokens, collections and the exchanges' common contract know. */
function readPermits(message: Signed, contract: unknown, read: Read): readonly TokenPermit[] {
  const spender = textOf(read(message, 'spender').value ?? read(message, 'operator').value);
  const permit = (token: unknown, written: unknown, end: unknown = null): TokenPermit[] => {
    const amount = textOf(written);
    const base = amount === null ? null : toBigInt(amount);
    const isUnlimited = base !== null && isUnlimitedAmount(base);
    const until = textOf(end);
    return amount === null ? [] : [{ amount, isUnlimited, token: textOf(token), spender, until }];
  };
  const listed = [read(message, 'details'), read(message, 'permitted')].flatMap(itemsOf);
  const deadline = read(message, 'deadline').value;
  const permits = listed.flatMap((item) =>
    permit(
      read(item, 'token').value,
      read(item, 'amount').value,
      read(item, 'expiration').value ?? deadline,
    ),
  );
  if (permits.length > 0 || spender === null) return permits;

  const piece = textOf(read(message, 'tokenId').value);
  if (piece !== null) return permit(contract, '1').map((one) => ({ ...one, piece }));
  const isAllowed = read(message, 'allowed').value ?? read(message, 'approved').value;
  const all = typeof isAllowed === 'boolean' ? (isAllowed ? ALL : '0') : null;
  return permit(contract, all ?? read(message, 'value').value);
}

const ALL = String(2n ** 256n - 1n);

/** Whoever has such a signature takes the money at once. */
const AUTHORIZATION = /^(Transfer|Receive)WithAuthorization$/;
/** What the orders of several exchanges sell. */
const SALES = [
  ['sellToken', 'sellAmount'],
  ['sellToken', 'feeAmount'],
  ['makerAsset', 'makingAmount'],
  ['makerAsset', 'makerAmount'],
  ['makerToken', 'makerAmount'],
] as const;
/** What an offer calls a piece that has a number. */
const PIECES = [2n, 3n];

function readPayments(
  message: Signed,
  contract: string | null,
  read: Read,
): readonly SignedPayment[] {
  const textAt = (name: string, from = message) => textOf(read(from, name).value);
  const pay = (
    token: string | null,
    amount: string | null,
    to: string | null,
    piece: string | null = null,
  ): SignedPayment[] => (amount === null ? [] : [{ token, amount, to, piece }]);
  if (AUTHORIZATION.test(message.type ?? '')) return pay(contract, textAt('value'), textAt('to'));
  const numberAt = (name: string, from = message) => toBigInt(textAt(name, from) ?? '') ?? 0n;
  if (message.type === 'SafeTx') {
    const refund = (numberAt('safeTxGas') + numberAt('baseGas')) * numberAt('gasPrice');
    return refund === 0n ? [] : pay(textAt('gasToken'), String(refund), textAt('refundReceiver'));
  }
  const sold = SALES.flatMap(([token, amount]) =>
    numberAt(amount) === 0n ? [] : pay(textAt(token), textAt(amount), null),
  );
  const offered = itemsOf(read(message, 'offer')).flatMap((item) => {
    const piece = PIECES.includes(numberAt('itemType', item))
      ? textAt('identifierOrCriteria', item)
      : null;
    // The amount moves from one to the other with time.
    const most = larger(numberAt('startAmount', item), numberAt('endAmount', item));
    return most === 0n ? [] : pay(textAt('token', item), String(most), null, piece);
  });
  return [...sold, ...offered];
}

const larger = (a: bigint, b: bigint): bigint => (a > b ? a : b);

/** By contracts that let others bring the calls of their users, and by wallets that are contracts. */
function readSignedCall(message: Signed, contract: string | null, read: Read): SignedCall | null {
  const textAt = (name: string) => textOf(read(message, name).value);
  const [to, data, from] = [textAt('to'), textAt('data') ?? '0x', textAt('from')];
  switch (message.type) {
    case 'MetaTransaction': {
      const called = textAt('functionSignature');
      if (called === null) return null;
      return { from, to: contract, value: '0', data: called };
    }
    case 'ForwardRequest':
      // Whoever brings it pays the coins.
      return { from, to, value: '0', data };
    case 'SafeTx': {
      const isCall = toBigInt(textAt('operation') ?? '0') === 0n;
      return { from: contract, to: isCall ? to : null, value: textAt('value') ?? '0', data };
    }
    case 'Transaction': {
      // Some rollups take their own transactions in this form, with accounts as numbers.
      const [payer, called] = [from, to].map((account) => {
        const number = toBigInt(account ?? '');
        return number === null ? null : `0x${number.toString(16).padStart(40, '0')}`;
      });
      if (textAt('txType') === null || !payer || !called) return null;
      // Who pays the fee in the user's place may be allowed tokens for it.
      const isAlone = (textAt('paymasterInput') ?? '0x') === '0x';
      return { from: payer, to: isAlone ? called : null, value: textAt('value') ?? '0', data };
    }
    default:
      return null;
  }
}

const MOST_FIELDS = 300;

/** The signed fields in their order, those of records and lists one step further in. */
function listFields(message: Signed, types: Readonly<Record<string, unknown>>): readonly TxArg[] {
  let room = MOST_FIELDS;
  const row = (name: string, value: unknown, type: string, depth: number): TxArg[] => {
    if (room-- <= 0 || depth > MOST_DEPTH) return [];
    const item = /^(.+)\[\d*\]$/.exec(type)?.[1];
    const children =
      item !== undefined && Array.isArray(value)
        ? value.flatMap((each, at) => row(`#${at + 1}`, each, item, depth + 1))
        : argsOf(type, value, depth);
    const isLeaf = item === undefined && !Object.hasOwn(types, type);
    const text = isLeaf ? spellOut(String(textOf(value) ?? JSON.stringify(value) ?? '')) : '';
    return [{ name: spellOut(name), type, value: text, isAddress: type === 'address', children }];
  };
  const argsOf = (type: string, value: unknown, depth: number): TxArg[] => {
    const fields = Object.hasOwn(types, type) ? types[type] : null;
    if (!Array.isArray(fields) || !isRecord(value)) return [];
    return fields.flatMap((field) =>
      isRecord(field)
        ? row(nameOf(field.name), value[nameOf(field.name)], nameOf(field.type), depth)
        : [],
    );
  };
  const fields = argsOf(message.type ?? '', message.value, 0);
  const rest = { name: '…', type: '', isAddress: false, children: [] };
  const missing = t('{count} more', { count: String(-room) });
  return room < 0 ? [...fields, { ...rest, value: missing }] : fields;
}

const MOST_DEPTH = 20;

/** Marks that nobody sees can turn 0001 into 1000. Line breaks stay. */
export const spellOut = (text: string): string =>
  text.replace(/[^\P{C}\n]|[\u2028\u2029]/gu, (sign) => {
    const code = sign.codePointAt(0) ?? 0;
    return `\\u${code > 0xffff ? `{${code.toString(16)}}` : code.toString(16).padStart(4, '0')}`;
  });

/** One value, or those of a list, and of lists in it. */
const itemsOf = ({ value, type }: Signed): readonly Signed[] =>
  Array.isArray(value)
    ? value.flatMap((item) => itemsOf({ value: item, type: type?.replace(/\[\d*\]$/, '') ?? null }))
    : [{ value, type }];

export const toBigInt = (text: string): bigint | null =>
  /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) ? BigInt(text) : null;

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

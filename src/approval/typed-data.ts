import type { TxArg } from '../chains/evm/decode-call.ts';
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
  /** The number of a single piece of a collection. */
  readonly piece?: string;
  readonly token: string | null;
  readonly spender: string | null;
  /** In seconds, as written; null where it has no end. */
  readonly until: string | null;
};

/** A part of the data with the type that is declared for it; null where no types are given. */
type Signed = { readonly value: unknown; readonly type: string | null };
/**
 * Gives the fields of a struct, as far as its type declares them. A page may add others: they look the same, and
 * aren't signed.
 */
type Reader = {
  readonly field: (struct: Signed, name: string) => Signed;
  /** Null for what is neither a text nor a number, and for the empty text. */
  readonly text: (struct: Signed, name: string) => string | null;
  /** 0 for what is no number. */
  readonly number: (struct: Signed, name: string) => bigint;
};

const DOMAIN = 'EIP712Domain';
const NOTHING: Signed = { value: undefined, type: null };

export function readTypedData(json: string): TypedData {
  const { types, primaryType, domain, message } = fieldsOf(parseJson(json));
  const reader = createReader(types);
  // The standard's own fields of a domain need no declaration.
  const isDomainTyped = isRecord(types) && types[DOMAIN] !== undefined;
  const signedDomain = { value: domain, type: isDomainTyped ? DOMAIN : null };
  // Data whose main type is the domain signs nothing else.
  const signedMessage = {
    value: primaryType === DOMAIN ? null : message,
    type: isRecord(types) ? nameOf(primaryType) : null,
  };
  const contract = reader.text(signedDomain, 'verifyingContract');
  const salt = toBigInt(reader.text(signedDomain, 'salt') ?? '');
  // Tokens that came to Polygon over its bridge name their chain there.
  const chainOfSalt = salt !== null && salt < 2n ** 32n ? String(salt) : null;
  const structs = structsOf(signedMessage, fieldsOf(types));
  return {
    primaryType: textOf(primaryType),
    domainName: reader.text(signedDomain, 'name'),
    domainChainId: reader.text(signedDomain, 'chainId') ?? chainOfSalt,
    contract,
    permits: structs.flatMap((struct) => readPermits(struct, contract, reader)),
    payments: structs.flatMap((struct) => readPayments(struct, contract, reader)),
    call: readSignedCall(signedMessage, contract, reader),
    fields: listFields(signedMessage, fieldsOf(types)),
  };
}

function createReader(types: unknown): Reader {
  const declared = fieldsOf(types);
  const field: Reader['field'] = ({ value, type }, name) => {
    if (!isRecord(value)) return NOTHING;
    if (type === null) return { value: value[name], type };
    const fields = declared[type];
    const found = Array.isArray(fields) ? fields.find((each) => each?.name === name) : null;
    return found ? { value: value[name], type: nameOf(found.type) } : NOTHING;
  };
  const text: Reader['text'] = (struct, name) => textOf(field(struct, name).value);
  return { field, text, number: (...at) => toBigInt(text(...at) ?? '') ?? 0n };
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
function readPermits(
  message: Signed,
  contract: string | null,
  reader: Reader,
): readonly TokenPermit[] {
  const spender = reader.text(message, 'spender') ?? reader.text(message, 'operator');
  const deadline = reader.text(message, 'deadline');
  const listed = ['details', 'permitted']
    .flatMap((name) => itemsOf(reader.field(message, name)))
    .flatMap((item): TokenPermit[] => {
      const amount = reader.text(item, 'amount');
      const until = reader.text(item, 'expiration') ?? deadline;
      return amount === null ? [] : [{ amount, token: reader.text(item, 'token'), spender, until }];
    });
  if (listed.length > 0 || spender === null) return listed;

  // Else it is the contract's own token, or piece, that may be taken.
  const permit = { token: contract, spender, until: null };
  const piece = reader.text(message, 'tokenId');
  if (piece !== null) return [{ ...permit, amount: '1', piece }];
  const amount = readAllOrNothing(message, reader) ?? reader.text(message, 'value');
  return amount === null ? [] : [{ ...permit, amount }];
}

/** Some permits have no amount. */
function readAllOrNothing(message: Signed, { field }: Reader): string | null {
  const isAllowed = field(message, 'allowed').value ?? field(message, 'approved').value;
  if (typeof isAllowed !== 'boolean') return null;
  return isAllowed ? String(2n ** 256n - 1n) : '0';
}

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
  { field, text, number }: Reader,
): readonly SignedPayment[] {
  const pay = (
    token: string | null,
    amount: string | null,
    to: string | null,
    piece: string | null = null,
  ): SignedPayment[] => (amount === null ? [] : [{ token, amount, to, piece }]);
  if (AUTHORIZATION.test(message.type ?? '')) {
    return pay(contract, text(message, 'value'), text(message, 'to'));
  }
  if (message.type === 'SafeTx') {
    const gas = number(message, 'safeTxGas') + number(message, 'baseGas');
    const refund = gas * number(message, 'gasPrice');
    const [token, to] = [text(message, 'gasToken'), text(message, 'refundReceiver')];
    return refund === 0n ? [] : pay(token, String(refund), to);
  }
  const sold = SALES.filter(([, amount]) => number(message, amount) > 0n).flatMap(
    ([token, amount]) => pay(text(message, token), text(message, amount), null),
  );
  const offered = itemsOf(field(message, 'offer')).flatMap((item) => {
    const hasNumber = PIECES.includes(number(item, 'itemType'));
    const piece = hasNumber ? text(item, 'identifierOrCriteria') : null;
    // The amount moves from one to the other with time.
    const most = larger(number(item, 'startAmount'), number(item, 'endAmount'));
    return most === 0n ? [] : pay(text(item, 'token'), String(most), null, piece);
  });
  return [...sold, ...offered];
}

const larger = (a: bigint, b: bigint): bigint => (a > b ? a : b);

/** By contracts that let others bring the calls of their users, and by wallets that are contracts. */
function readSignedCall(
  message: Signed,
  contract: string | null,
  { text }: Reader,
): SignedCall | null {
  const textAt = (name: string) => text(message, name);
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
const MOST_DEPTH = 20;

/** The signed fields in their order, those of records and lists one step further in. */
function listFields(message: Signed, types: Readonly<Record<string, unknown>>): readonly TxArg[] {
  let shownCount = 0;
  let missingCount = 0;

  function listStruct(type: string, value: unknown, depth: number): TxArg[] {
    const fields = Object.hasOwn(types, type) ? types[type] : null;
    if (!Array.isArray(fields) || !isRecord(value)) return [];
    return fields
      .filter(isRecord)
      .map((field) => ({ name: nameOf(field.name), type: nameOf(field.type) }))
      .flatMap((field) => describe(field.name, value[field.name], field.type, depth));
  }

  function describe(name: string, value: unknown, type: string, depth: number): TxArg[] {
    if (shownCount === MOST_FIELDS || depth > MOST_DEPTH) {
      missingCount++;
      return [];
    }
    shownCount++;
    const itemType = /^(.+)\[\d*\]$/.exec(type)?.[1];
    const children =
      itemType !== undefined && Array.isArray(value)
        ? value.flatMap((item, at) => describe(`#${at + 1}`, item, itemType, depth + 1))
        : listStruct(type, value, depth);
    const isLeaf = itemType === undefined && !Object.hasOwn(types, type);
    const text = isLeaf ? spellOut(textOf(value) ?? JSON.stringify(value) ?? '') : '';
    return [{ name: spellOut(name), type, value: text, isAddress: type === 'address', children }];
  }

  const fields = listStruct(message.type ?? '', message.value, 0);
  if (missingCount === 0) return fields;
  const missing = t('{count} more', { count: String(missingCount) });
  return [...fields, { name: '…', type: '', value: missing, isAddress: false, children: [] }];
}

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

import {
  type AbiFunction,
  type AbiParameter,
  decodeAbiParameters,
  parseAbiItem,
  toFunctionSelector,
  toFunctionSignature,
} from 'viem';
import { en } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { TokenInfo } from '../../wallet/known-tokens.ts';
import { checkSize } from './decode-call-size.ts';
import { KNOWN_CALLS, type KnownCall, type TxVerb } from './known-calls.ts';

/** How well the app understands a transaction. */
export const TxAction = {
  /** A payment of the chain's native coin. */
  Send: 'send',
  KnownCall: 'known-call',
  /**
   * Decoded with a signature from a public directory. The names may be wrong about what the contract does.
   */
  NamedCall: 'named-call',
  /** A call of a function that the app doesn't know. */
  UnknownCall: 'unknown-call',
  /** Neither a payment nor a call that can be decoded. */
  Opaque: 'opaque',
} as const;
export type TxAction = (typeof TxAction)[keyof typeof TxAction];

export type TxHeadline = {
  readonly verb: TxVerb;
  /** In base units. Absent if the call contains no amount. */
  readonly amountRaw?: string;
  readonly decimals: number | null;
  readonly symbol?: string;
  readonly recipient?: string;
  readonly isUnlimited: boolean;
  readonly methodName: string;
  /** The contract of the token in which `amountRaw` is counted. */
  readonly token?: string;
};

export type TxWarning = {
  readonly level: 'danger' | 'warn' | 'info';
  readonly code: string;
  readonly message: string;
};

export type TxArg = {
  readonly name: string;
  readonly type: string;
  readonly value: string;
  readonly isAddress: boolean;
  readonly children: readonly TxArg[];
};

export type TxView = {
  readonly action: TxAction;
  /** Empty for a plain payment. */
  readonly selector: string;
  readonly methodName: string;
  readonly signature?: string;
  readonly headline?: TxHeadline;
  readonly warnings: readonly TxWarning[];
  readonly args: readonly TxArg[];
  readonly raw: { readonly to?: string; readonly value: string; readonly data: string };
};

type Call = {
  readonly to?: string | undefined;
  /** In wei, as a hex quantity or decimal text. */
  readonly value?: string | undefined;
  readonly data?: string | undefined;
};

type DecodeOptions = {
  /** Reads the symbol and decimals of a token by its contract. */
  readonly enrich: (address: string) => Promise<TokenInfo | null | undefined>;
  readonly isKnownSpender?: ((address: string) => boolean) | undefined;
  /** The text signature of an unknown function, from a public directory. */
  readonly signature?: string | null | undefined;
};

/** The arguments of a call, by parameter name. */
type Given = Readonly<Record<string, unknown>>;
type IsKnownSpender = (address: string) => boolean;
type Target = {
  readonly to: string;
  readonly value: bigint;
  readonly isKnownSpender: IsKnownSpender;
};

/**
 * One row of the details. `open` reads the rows inside it only when they are shown, because a page can send
 * huge lists.
 */
type Row = Omit<TxArg, 'children'> & { readonly open: () => readonly Row[] };
type Explained = Omit<TxView, 'args'> & { readonly rows: readonly Row[] };

const MOST_ROWS = 300;
/** Nodes refuse larger transactions. */
const MOST_DATA_BYTES = 128 * 1024;

/** Decodes a transaction from its own bytes only. Never throws. Every spender counts as unknown. */
export const decodeCalldata = (data: string, to?: string, value?: string): TxView =>
  toView(explain({ data, to, value }, () => false));

/** Like `decodeCalldata`, with the token's details, the known spenders and the function's name added. */
export async function decodeEvmTx(tx: Call, options: DecodeOptions): Promise<TxView> {
  const { enrich, isKnownSpender = () => false, signature } = options;
  const first = explain(tx, isKnownSpender);
  const isNamed = first.action === TxAction.UnknownCall && !!signature;
  const view = toView(isNamed ? nameCall(first, signature) : first);
  const { headline } = view;
  const token = headline?.token ? await enrich(headline.token) : null;
  if (!headline || !token) return view;
  const decimals = headline.decimals ?? token.decimals;
  return { ...view, headline: { ...headline, symbol: token.symbol, decimals } };
}

/** In whole tokens. No token has a larger supply. */
const LARGEST_SUPPLY = 10n ** 18n;
const USUAL_DECIMALS = 18;

/**
 * True for an allowance above the supply of any token. Some tokens store allowances in 96 bits, so that the
 * maximum is lower.
 */
export const isUnlimitedAmount = (amount: bigint, decimals = USUAL_DECIMALS): boolean =>
  amount >= LARGEST_SUPPLY * 10n ** BigInt(Math.min(decimals, USUAL_DECIMALS)) ||
  amount === 2n ** 96n - 1n;

function explain(call: Call, isKnownSpender: IsKnownSpender, isInner = false): Explained {
  const { to } = call;
  const data = call.data || '0x';
  const value = readWei(call.value);
  const raw = { ...(to && { to }), value: String(value ?? call.value), data };
  const view = { selector: '', methodName: '', rows: [], warnings: [], raw };
  const unreadable = { ...view, action: TxAction.Opaque, warnings: [warning('unreadable')] };

  if (value === null || !to || !/^0x([\da-f]{2})*$/i.test(data)) return unreadable;
  if (data === '0x') {
    const warnings = warnOfLoss(to);
    return { ...view, action: TxAction.Send, headline: payment(to, value), warnings };
  }
  if (data.length < 10 || data.length > 2 + 2 * MOST_DATA_BYTES) return unreadable;
  const selector = data.slice(0, 10).toLowerCase();
  const known = KNOWN_CALLS.get(selector);
  if (!known || (isInner && known.abi.name === 'multicall')) {
    const warnings = [warning('unknown-function')];
    return { ...view, selector, action: TxAction.UnknownCall, warnings };
  }
  const values = readValues(known.inputs, data);
  if (!values) return { ...unreadable, selector };
  const target = { to, value, isKnownSpender };
  return {
    ...view,
    selector,
    action: TxAction.KnownCall,
    ...explainKnown(known, values, target),
  };
}

const payment = (recipient: string, value: bigint): TxHeadline => ({
  verb: 'Send',
  amountRaw: String(value),
  decimals: 18,
  recipient,
  isUnlimited: false,
  methodName: '',
});

function explainKnown(
  known: KnownCall,
  values: readonly unknown[],
  { to, value, isKnownSpender }: Target,
) {
  const { verb, abi, inputs } = known;
  const given: Given = Object.fromEntries(inputs.map(({ name }, at) => [name, values[at]]));
  const calls = Array.isArray(given.calls)
    ? given.calls.map((data) => explain({ to, data }, isKnownSpender, true))
    : [];
  const warnings = [
    ...warnOfGrant(given, isKnownSpender),
    ...(verb === 'Transfer' ? warnOfLoss(given.to, to) : []),
    ...calls.flatMap((call) => call.warnings),
  ];
  return {
    methodName: abi.name,
    signature: toFunctionSignature(abi),
    headline: describeHeadline(known, given, to, value),
    warnings: withoutRepeats(warnings),
    rows: inputs.map((input, at) =>
      input.name === 'calls' ? rowOfCalls(input, calls) : rowOf(input, values[at], at),
    ),
  };
}

function describeHeadline(
  { verb, abi }: KnownCall,
  given: Given,
  to: string,
  value: bigint,
): TxHeadline {
  // A deposit wraps the coins that are sent along, so the amount is the transaction's value.
  const isDeposit = verb === 'Deposit';
  const amount = isDeposit ? value : given.amount;
  const recipient = isDeposit ? to : (given.spender ?? given.operator ?? given.to);
  const hasToken = !isDeposit && verb !== 'Swap' && verb !== 'Call';
  return {
    verb,
    methodName: abi.name,
    isUnlimited: isUnlimited(given),
    decimals: isDeposit ? 18 : null,
    ...(typeof amount === 'bigint' && { amountRaw: String(amount) }),
    ...(typeof recipient === 'string' && { recipient }),
    ...(hasToken && { token: typeof given.token === 'string' ? given.token : to }),
  };
}

/** Decodes an unknown function with a signature from a directory, if the signature has the right selector. */
function nameCall(unknown: Explained, signature: string): Explained {
  try {
    const abi = parseAbiItem(`function ${signature}` as string) as AbiFunction;
    const values = readValues(abi.inputs, unknown.raw.data);
    if (toFunctionSelector(abi) !== unknown.selector || !values) return unknown;
    const { name: methodName } = abi;
    return {
      ...unknown,
      action: TxAction.NamedCall,
      methodName,
      signature,
      headline: { verb: 'Call', methodName, decimals: null, isUnlimited: false },
      rows: abi.inputs.map((input, at) => rowOf(input, values[at], at)),
    };
  } catch {
    return unknown;
  }
}

/** The arguments of a call, by parameter name. The fields of a struct are listed as arguments too. */
export type KnownValues = Pick<KnownCall, 'verb'> & {
  readonly name: string;
  readonly given: Given;
};

/** Null if the app doesn't know the function, or if the bytes don't fit its parameters. */
export function readKnownCall(data: string): KnownValues | null {
  const known = KNOWN_CALLS.get(data.slice(0, 10).toLowerCase());
  const isShort = data.length <= 2 + 2 * MOST_DATA_BYTES;
  const values = known && isShort ? readValues(known.inputs, data) : null;
  if (!known || !values) return null;
  const fields = known.inputs.flatMap((input, at) =>
    input.type === 'tuple' ? partsOf(input, values[at]) : [[input, values[at]] as const],
  );
  const given = Object.fromEntries(fields.map(([{ name }, value]) => [name, value]));
  return { verb: known.verb, name: known.abi.name, given };
}

/** Null if the bytes don't fit these types. */
function readValues(inputs: readonly AbiParameter[], data: string): readonly unknown[] | null {
  if (inputs.length === 0) return [];
  try {
    const digits = data.slice(10);
    checkSize(inputs, digits);
    return decodeAbiParameters(inputs.map(withoutNames), `0x${digits}`);
  } catch {
    return null;
  }
}

/**
 * Removes the parameter names, so that the decoder returns lists. In an object, two fields with the same
 * name would share one value.
 */
const withoutNames = (parameter: AbiParameter): AbiParameter => ({
  type: parameter.type,
  ...('components' in parameter && { components: parameter.components.map(withoutNames) }),
});

const rowOfCalls = ({ name = '', type }: AbiParameter, calls: readonly Explained[]): Row => ({
  name,
  type,
  value: '',
  isAddress: false,
  open: () =>
    calls.map(({ methodName, selector, signature, rows }) => ({
      name: methodName || selector,
      type: signature ?? '',
      value: '',
      isAddress: false,
      open: () => rows,
    })),
});

function rowOf(parameter: AbiParameter, value: unknown, at: number): Row {
  const { name, type } = parameter;
  return {
    name: name || `#${at + 1}`,
    type,
    value: Array.isArray(value) ? '' : String(value),
    isAddress: type === 'address',
    open: () => partsOf(parameter, value).map(([part, each], index) => rowOf(part, each, index)),
  };
}

/** The items of a list or the fields of a struct. Empty for a single value. */
function partsOf(parameter: AbiParameter, value: unknown): (readonly [AbiParameter, unknown])[] {
  if (!Array.isArray(value)) return [];
  if (parameter.type.endsWith(']')) {
    const item = { ...parameter, name: '', type: parameter.type.replace(/\[\d*\]$/, '') };
    return value.map((each) => [item, each]);
  }
  const { components } = parameter as { readonly components: readonly AbiParameter[] };
  return components.map((part, index) => [part, value[index]]);
}

/** Shows the first rows and, if there are too many, the number of missing ones. */
function toView({ rows, ...view }: Explained): TxView {
  let room = MOST_ROWS;
  let isCut = false;
  const show = (wanted: readonly Row[]): readonly TxArg[] => {
    const shown: TxArg[] = [];
    for (const { open, ...row } of wanted) {
      if (room === 0) {
        isCut = true;
        return [...shown, restOf(wanted.length - shown.length)];
      }
      room--;
      shown.push({ ...row, children: show(open()) });
    }
    return shown;
  };
  const args = show(rows);
  return { ...view, args, warnings: isCut ? [...view.warnings, warning('cut')] : view.warnings };
}

const restOf = (count: number): TxArg => ({
  name: '…',
  type: '',
  value: t('{count} more', { count: String(count) }),
  isAddress: false,
  children: [],
});

const isUnlimited = ({ spender, amount, approved }: Given): boolean =>
  approved === true ||
  (spender !== undefined && typeof amount === 'bigint' && isUnlimitedAmount(amount));

function warnOfGrant(given: Given, isKnownSpender: IsKnownSpender): readonly TxWarning[] {
  const spender = given.spender ?? given.operator;
  const isRevoked = given.amount === 0n || given.approved === false;
  // Native coins have no allowances.
  const isCoin = /^0x(0{40}|e{40})$/i.test(String(given.token));
  if (typeof spender !== 'string' || isRevoked || isCoin) return [];
  const endless = given.operator ? 'approval-for-all' : 'unlimited-approval';
  return warnOfSpender(isKnownSpender(spender), isUnlimited(given) ? endless : null);
}

type Endless = 'approval-for-all' | 'unlimited-approval';

/** Warnings about a spender. `endless` is set if the spender may take all of the token or collection. */
export const warnOfSpender = (isKnown: boolean, endless: Endless | null): readonly TxWarning[] => [
  ...(endless ? [warning(endless, isKnown ? 'warn' : 'danger')] : []),
  ...(isKnown ? [] : [warning('unknown-spender')]),
];

/** The codes of all warnings from `warnOfSpender`. */
export const SPENDER_WARNINGS: readonly string[] = [
  'approval-for-all',
  'unlimited-approval',
  'unknown-spender',
];

/**
 * Warns if the recipient is the zero address, whose key nobody has, or the token's own contract, which
 * can't send tokens on.
 */
export const warnOfLoss = (recipient: unknown, token = ''): readonly TxWarning[] =>
  [`0x${'0'.repeat(40)}`, token.toLowerCase()].includes(String(recipient).toLowerCase())
    ? [warning('lost', 'danger')]
    : [];

export const withoutRepeats = (warnings: readonly TxWarning[]): readonly TxWarning[] => [
  ...new Map(warnings.map((each) => [`${each.code} ${each.level}`, each])).values(),
];

const WARNINGS = en({
  'unlimited-approval': 'The spender can take all of this token from your wallet, now and later.',
  'approval-for-all': 'The operator can take everything that you own of this collection.',
  'unknown-spender': 'The app does not know this spender. Continue only if you trust it.',
  'unknown-function':
    'The app does not know this function. It can do whatever the contract allows.',
  lost: 'What is sent to this address is lost: nobody can spend it from there.',
  cut: 'The details show only a part of what this transaction does. Continue only if you trust who asks.',
  unreadable: 'The app cannot read this transaction. Continue only if you know what it does.',
});

const warning = (code: keyof typeof WARNINGS, level: TxWarning['level'] = 'warn'): TxWarning => ({
  code,
  level,
  message: t(WARNINGS[code]),
});

/** Null if the text is no amount. An empty or missing text counts as 0. */
function readWei(value: string | undefined): bigint | null {
  if (!value) return 0n;
  return /^(0x[\da-f]+|\d+)$/i.test(value) ? BigInt(value) : null;
}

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

/** How far the app understands a transaction. */
export const TxAction = {
  /** A payment of the chain's own coin. */
  Send: 'send',
  KnownCall: 'known-call',
  /** Read with a signature from outside: the names tell nothing about what the contract does. */
  NamedCall: 'named-call',
  /** A function that the app doesn't know. */
  UnknownCall: 'unknown-call',
  /** Nothing that can be read as a payment or a call. */
  Opaque: 'opaque',
} as const;
export type TxAction = (typeof TxAction)[keyof typeof TxAction];

export type TxHeadline = {
  readonly verb: TxVerb;
  /** In base units; absent where the call names none. */
  readonly amountRaw?: string;
  readonly decimals: number | null;
  readonly symbol?: string;
  readonly recipient?: string;
  readonly isUnlimited: boolean;
  readonly methodName: string;
  /** The contract of the token that the amount is in. */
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
  /** Empty where no function is called. */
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
  /** Wei, as a hex quantity or as decimal text. */
  readonly value?: string | undefined;
  readonly data?: string | undefined;
};

type DecodeOptions = {
  /** What stands behind a token's contract. */
  readonly enrich: (address: string) => Promise<TokenInfo | null | undefined>;
  readonly isKnownSpender?: ((address: string) => boolean) | undefined;
  /** A text signature for a function that the app doesn't know. */
  readonly signature?: string | null | undefined;
};

/** A function's values by parameter name. */
type Given = Readonly<Record<string, unknown>>;
type IsKnownSpender = (address: string) => boolean;
type Target = {
  readonly to: string;
  readonly value: bigint;
  readonly isKnownSpender: IsKnownSpender;
};

/** One row of the details, which are as long as a page likes: what is in it is read when it is shown. */
type Row = Omit<TxArg, 'children'> & { readonly open: () => readonly Row[] };
type Explained = Omit<TxView, 'args'> & { readonly rows: readonly Row[] };

const MOST_ROWS = 300;
/** No node takes a larger transaction. */
const MOST_DATA_BYTES = 128 * 1024;

/** Explains a transaction from its own bytes. Never throws; every spender counts as unknown. */
export const decodeCalldata = (data: string, to?: string, value?: string): TxView =>
  toView(explain({ data, to, value }, () => false));

/** The same with what others know: the token's symbol and decimals, spenders, a function's name. */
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

/** An allowance that no real balance reaches. Some tokens count in 96 or 128 bits and cut it to that. */
export const isUnlimitedAmount = (amount: bigint): boolean =>
  amount >= 2n ** 128n - 1n || amount === 2n ** 96n - 1n;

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
  // A deposit is what the call pays: coins, whatever the contract calls itself.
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

/** Reads an unknown function by a signature from outside, if the signature really is this function's. */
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

/** The values of a call by the names of its parameters; a record's fields stand among them. */
export type KnownValues = Pick<KnownCall, 'verb'> & {
  readonly name: string;
  readonly given: Given;
};

/** Null for a function that the app doesn't know, and for bytes that are no values of it. */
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

/** Null when the bytes are no values of these types. */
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

/** By their names two fields of a record could share one value: without names they stay a list. */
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

/** The items of a list and the fields of a record; nothing for a single value. */
function partsOf(parameter: AbiParameter, value: unknown): (readonly [AbiParameter, unknown])[] {
  if (!Array.isArray(value)) return [];
  if (parameter.type.endsWith(']')) {
    const item = { ...parameter, name: '', type: parameter.type.replace(/\[\d*\]$/, '') };
    return value.map((each) => [item, each]);
  }
  const { components } = parameter as { readonly components: readonly AbiParameter[] };
  return components.map((part, index) => [part, value[index]]);
}

/** Shows as many rows as there is room for, and says how many are missing. */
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
  // Coins can't be allowed to anybody.
  const isCoin = /^0x(0{40}|e{40})$/i.test(String(given.token));
  if (typeof spender !== 'string' || isRevoked || isCoin) return [];
  const endless = given.operator ? 'approval-for-all' : 'unlimited-approval';
  return warnOfSpender(isKnownSpender(spender), isUnlimited(given) ? endless : null);
}

type Endless = 'approval-for-all' | 'unlimited-approval';

/** For whoever gets leave to take a token, by a call or by a signature; `endless` if he may take all of it. */
export const warnOfSpender = (isKnown: boolean, endless: Endless | null): readonly TxWarning[] => [
  ...(endless ? [warning(endless, isKnown ? 'warn' : 'danger')] : []),
  ...(isKnown ? [] : [warning('unknown-spender')]),
];

/** What `warnOfSpender` tells. */
export const SPENDER_WARNINGS: readonly string[] = [
  'approval-for-all',
  'unlimited-approval',
  'unknown-spender',
];

/** Nobody holds the key of the zero address, and a token's own contract has no way to send on. */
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

/** Null where the text is no amount; nothing stands for 0. */
function readWei(value: string | undefined): bigint | null {
  if (!value) return 0n;
  return /^(0x[\da-f]+|\d+)$/i.test(value) ? BigInt(value) : null;
}

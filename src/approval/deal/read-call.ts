import { PERMIT2_ADDRESS } from '../../chains/evm/abi.ts';
import { type KnownValues, readKnownCall } from '../../chains/evm/decode-call.ts';
import { OFT_EIDS, REVIV_OFT_ADDRESSES } from '../../chains/evm/omnichain.ts';
import { isValidEvmAddress } from '../../core/evm-address.ts';
import { settings } from '../../settings.ts';
import { exchangeOn, isKnownSpender } from '../../wallet/known-tokens.ts';
import { isAddedToken, isListedToken } from '../describe-token.ts';
import { ALL, type Deal, type Incoming, lower, type Outgoing, toBig, tokenOf } from './deal.ts';
import { readLifi } from './read-lifi.ts';

/** A transaction before it is signed. Amounts are hex quantities or decimal text. */
type CallToRead = {
  readonly from?: unknown;
  readonly to?: string | undefined;
  readonly value?: string | undefined;
  readonly data?: string | undefined;
  readonly [field: string]: unknown;
};

/** Facts about a call that its bytes don't contain. */
export type Backing = {
  /** Contracts that the app has verified for this trade only. */
  readonly trusted?: readonly string[] | undefined;
  /** The effects of the permit that the user signed for this call. */
  readonly permit?: Deal | null | undefined;
};

/** The effects of one call, which may be a part of a multicall. */
type Effect = Pick<Deal, 'gives' | 'gets' | 'allows' | 'isWhole'>;
/** The arguments of a call, by parameter name. */
type Params = KnownValues['given'];
type Context = Backing & {
  readonly chainId: number;
  /** The wallet's address. Null if the request doesn't name it. */
  readonly own: string | null;
  /** The called contract's address, in lower case. */
  readonly called: string;
  /** The native coins that the call sends along, in wei. */
  readonly value: bigint;
};
type Rule = (params: Params, context: Context, name: string) => Effect;

const NOTHING: Effect = { gives: [], gets: [], allows: [], isWhole: true };
const UNKNOWN: Effect = { ...NOTHING, isWhole: false };

/** Reads the effects of a transaction on the sending wallet. Never throws. */
export function readCall(tx: CallToRead, chainId: number, backing: Backing = {}): Deal {
  const { data } = tx;
  const value = readNumber(tx.value || '0');
  const own = typeof tx.from === 'string' ? lower(tx.from) : null;
  const shared = { chainId, own, feeBase: readFee(tx) };
  if (value === null || !tx.to) return { ...UNKNOWN, ...shared };
  const to = lower(tx.to);
  const coins: readonly Outgoing[] = [{ token: null, base: value, to }];
  if (!data || data === '0x') return { ...NOTHING, ...shared, gives: coins };
  const effect = readData(data, { ...backing, chainId, own, called: to, value });
  const gives = value > 0n ? [...coins, ...effect.gives] : effect.gives;
  // An unknown contract may use a call that seems to cost nothing to take something else.
  const isHarmless = [...gives, ...effect.allows].every(({ base }) => base === 0n);
  const isEmpty = isHarmless && effect.gets.length === 0;
  // The user may have added a thief's token. Only its payments and allowances can be understood.
  const hasEffect = gives.length + effect.allows.length > 0;
  const isTrusted = isKnownContract(to, chainId) && (hasEffect || !isAddedToken(to, chainId));
  const isWhole = effect.isWhole && (!isEmpty || isTrusted);
  return { ...effect, ...shared, gives, isWhole };
}

function readData(data: string, context: Context): Effect {
  const { chainId, called } = context;
  if (called === exchangeOn(chainId)?.lifi) {
    const call = readLifi(data, chainId);
    if (!call) return UNKNOWN;
    // The native coins are already counted as the call's value.
    const tokens = call.taken.filter(({ token }) => token !== null);
    const gives = tokens.map((sum) => ({ ...sum, to: called }));
    const strangers = call.refunds.filter((each) => isOther(each, context.own));
    const allows = strangers.flatMap((spender) =>
      call.taken.map((sum) => ({ ...sum, spender, untilSec: null, isRefund: true })),
    );
    return { ...NOTHING, gives, gets: [call.arrival], allows };
  }
  const call = readKnownCall(data);
  const rule = call && (RULES[call.name] ?? (call.verb === 'Swap' ? readTrade : null));
  return rule ? rule(call.given, context, call.name) : UNKNOWN;
}

/** The effects of each known function, by its name. Calls without a rule here can't be read. */
const RULES: Readonly<Record<string, Rule>> = {
  transfer({ to, amount }, { called }) {
    const { gives } = give(called, amount, to);
    return { ...NOTHING, gives: gives.map((payment) => ({ ...payment, isAmount: true })) };
  },
  transferFrom: ({ from, to, amount }, { own, called }) =>
    isOther(from, own) ? moveOthers(to, own) : give(called, amount, to),
  transferAndCall: ({ to, amount, data }, { chainId, called }) =>
    isListedToken(called, chainId)
      ? { ...give(called, amount, to), isWhole: data === '0x' }
      : UNKNOWN,
  transferShares({ to, shares }, { chainId, called }) {
    const { gives } = give(called, shares, to);
    if (!isListedToken(called, chainId)) return UNKNOWN;
    return { ...NOTHING, gives: gives.map((payment) => ({ ...payment, isShares: true })) };
  },
  safeTransferFrom: ({ from, to, tokenId, count = 1n }, { own, called }) =>
    isOther(from, own) ? moveOthers(to, own) : give(called, count, to, tokenId),
  safeBatchTransferFrom({ from, to, tokenIds, counts }, { own, called }) {
    if (isOther(from, own)) return moveOthers(to, own);
    const pieces = tokenIds as readonly bigint[];
    const amounts = counts as readonly bigint[];
    const gives = pieces.flatMap((id, at) => give(called, amounts[at], to, id).gives);
    return { ...NOTHING, gives };
  },

  approve({ token, amount, spender, expiration }, { called }) {
    if (token === undefined) return allow(called, amount, spender);
    const { allows } = allow(token, amount, spender, toBig(expiration));
    const limits = allows.map((each) => ({ ...each, isLimit: true }));
    return { ...NOTHING, allows: limits, isWhole: called === lower(PERMIT2_ADDRESS) };
  },
  increaseAllowance: ({ spender, amount }, { called }) => allowMore(called, amount, spender),
  increaseApproval: ({ spender, amount }, { chainId, called }) =>
    isListedToken(called, chainId) ? allowMore(called, amount, spender) : UNKNOWN,
  setApprovalForAll({ operator, approved }, { called }) {
    const { allows } = allow(called, approved ? ALL : 0n, operator);
    return { ...NOTHING, allows: allows.map((each) => ({ ...each, isCollection: true })) };
  },
  permit: ({ owner, spender, amount, approved }, { own, called }) =>
    isOther(owner, own) ? NOTHING : allow(called, amount ?? (approved ? ALL : 0n), spender),

  // Wraps the native coin, and unwraps it again.
  deposit(_, context) {
    const { called, value } = context;
    return isWrapped(context) ? { ...NOTHING, gets: [receive(context, called, value)] } : UNKNOWN;
  },
  withdraw({ amount }, context) {
    const { chainId, own, called } = context;
    if (isWrapped(context)) {
      return { ...give(called, amount, called), gets: [receive(context, null, amount)] };
    }
    const isBurn = chainId === POLYGON && called === settings.makerToken[chainId];
    return isBurn ? bridgeMakerToken(context, called, amount, own, ETHEREUM) : UNKNOWN;
  },

  // The official bridges to other chains
  depositERC20To: ({ token, tokenThere, to, amount }, context) =>
    lower(tokenThere) === settings.makerToken[BASE]
      ? bridgeMakerToken(context, token, amount, to, BASE)
      : { ...give(token, amount, context.called), isWhole: false },
  withdrawTo: ({ token, to, amount }, context) =>
    bridgeMakerToken(context, token, amount, to, ETHEREUM),
  depositFor({ to, token, amountThere }, context) {
    // The bridge reads only the first 32 bytes.
    const amount = readNumber(String(amountThere).slice(0, 66));
    return bridgeMakerToken(context, token, amount, to, POLYGON);
  },
  exit: (_, { chainId, called }) => (BRIDGES[`${chainId}:${called}`] ? NOTHING : UNKNOWN),
  /** A LayerZero transfer of REVIV, the app's own token. */
  send({ chain, recipient, amount, least, message, refund }, { chainId, called, own }) {
    const there = Object.keys(OFT_EIDS).find((id) => OFT_EIDS[Number(id)] === chain);
    const token = settings.makerToken[chainId];
    const isOft = called === REVIV_OFT_ADDRESSES[chainId];
    if (!isOft || !there || !token || message !== '0x') return UNKNOWN;
    const receiver = `0x${String(recipient).slice(-40)}`;
    const arrival = receiveMakerToken(Number(there), toBig(least), receiver);
    // The contract refunds unused fee coins to the `refund` address.
    const isWhole = !isOther(refund, own);
    return { ...give(token, amount, called), gets: [arrival], isWhole };
  },

  /** A 0x trade that is paid by a signed permit. */
  execute({ recipient, buyToken, minAmountOut }, context) {
    const { called, permit } = context;
    const isEmpty = toBig(minAmountOut) === 0n && tokenOf(recipient) === null;
    if (!isTrusted(context, called) || isEmpty) return UNKNOWN;
    const gives = (permit?.allows ?? []).map(({ token, base }) => ({ token, base, to: called }));
    const bought = receive(context, tokenOf(buyToken), minAmountOut, recipient);
    return { ...NOTHING, gives, gets: [bought] };
  },
  /** A 0x trade that is paid by an allowance. The called contract forwards the tokens to the settler. */
  exec({ spender, token, amount, target, data }, context) {
    const { gives } = toBig(amount) > 0n && tokenOf(token) ? give(token, amount, spender) : NOTHING;
    const settler = lower(target);
    const isZerox =
      context.called === exchangeOn(context.chainId)?.zerox &&
      lower(spender) === settler &&
      isTrusted(context, settler);
    if (!isZerox) return { ...UNKNOWN, gives };
    const trade = readData(String(data), { ...context, called: settler, permit: null });
    return { ...trade, gives: [...gives, ...trade.gives] };
  },

  multicall: ({ calls }, context) => readBundle(calls as readonly string[], context),
  unwrapWETH9: ({ amountMinimum, recipient }, context) =>
    release(context, null, amountMinimum, recipient),
  sweepToken: ({ token, amountMinimum, recipient }, context) =>
    release(context, lower(token), amountMinimum, recipient),
  refundETH: (_, context) => (isMarket(context) ? NOTHING : UNKNOWN),
};

/** A multicall: several calls of one contract in a row. */
function readBundle(calls: readonly string[], context: Context): Effect {
  const { chainId, called, value } = context;
  const steps = calls.map((data) => {
    const name = readKnownCall(data)?.name ?? '';
    // Nested multicalls aren't read, because a short call could hold hundreds of them.
    const isBundle = name === 'multicall';
    return { name, effect: isBundle ? UNKNOWN : readData(data, { ...context, value: 0n }) };
  });
  const effects = steps.map(({ effect }) => effect);

  // The coins sent along pay for sales of wrapped coins, as far as they suffice.
  let coins = value;
  const gives = effects
    .flatMap((effect) => effect.gives)
    .filter((payment) => {
      const { token, base, to } = payment;
      const takesCoins = token === exchangeOn(chainId)?.wrapped && to === called;
      const isPaid = takesCoins && base <= coins;
      if (isPaid) coins -= base;
      return !isPaid && !sellsProceeds(payment, called);
    });

  // A trade may leave its proceeds in the contract, and a later step pays them out or sells them. In
  // between, others could take some, so only the minimum of the later step counts.
  const uses = steps.flatMap(({ name, effect }, at) => {
    const sales = effect.gives.filter((payment) => sellsProceeds(payment, called));
    return [...sales, ...(RELEASES.includes(name) ? effect.gets : [])].map(({ token }) => ({
      token,
      at,
    }));
  });
  const gets = effects.flatMap((effect, at) =>
    effect.gets.filter(
      (arrival) =>
        arrival.to !== called ||
        !uses.some((later) => later.at > at && isSameCoin(later, arrival, chainId)),
    ),
  );
  return {
    gives,
    gets,
    allows: effects.flatMap((effect) => effect.allows),
    isWhole: effects.every((effect) => effect.isWhole) && isKnownContract(called, chainId),
  };
}

/**
 * True for a sale of the amount 0. Uniswap's newer router then sells everything that an earlier trade left
 * in it.
 */
const sellsProceeds = ({ base, to }: Outgoing, called: string): boolean =>
  base === 0n && to === called;

/** Functions that pay out the proceeds which an earlier call left in the exchange's contract. */
const RELEASES: readonly string[] = ['unwrapWETH9', 'sweepToken'];

const release = (context: Context, token: string | null, least: unknown, to: unknown): Effect =>
  isMarket(context) ? { ...NOTHING, gets: [receive(context, token, least, to)] } : UNKNOWN;

/** A trade on a Uniswap-like exchange. Their functions use much the same parameter names. */
function readTrade(params: Params, context: Context, name: string): Effect {
  const { chainId, called, value } = context;
  const [sold, bought] = readPair(params, name);
  if (![sold, bought].every(isValidEvmAddress)) return UNKNOWN;
  const most = params.amountIn ?? params.amountInMax ?? params.amountInMaximum;
  // At its price limit the exchange stops buying, so less than the requested amount may arrive.
  const isPartial = name === 'exactOutputSingle' && params.sqrtPriceLimitX96 !== 0n;
  const least = isPartial
    ? 0n
    : (params.amountOutMin ?? params.amountOut ?? params.amountOutMinimum);
  const isPaidInCoins =
    most === undefined ||
    (sold === exchangeOn(chainId)?.wrapped && value > 0n && value >= toBig(most));
  const { gives } = isPaidInCoins ? NOTHING : give(sold, most, called);
  if (!isMarket(context)) return { ...UNKNOWN, gives };
  const token = /For(Exact)?ETH(Supporting|$)/.test(name) ? null : bought;
  const arrival = receive(context, token, least, readRecipient(params, context));
  return { ...NOTHING, gives, gets: [arrival] };
}

function readPair(params: Params, name: string): readonly [sold: string, bought: string] {
  const { path, tokenIn, tokenOut } = params;
  if (path === undefined) return [lower(tokenIn), lower(tokenOut)];
  if (Array.isArray(path)) return [lower(path[0]), lower(path.at(-1))];
  const digits = lower(path).slice(2);
  // Uniswap ignores an incomplete last hop, even if its bytes look like a token's address.
  const lastAt = HOP_DIGITS * Math.floor((digits.length - ADDRESS_DIGITS) / HOP_DIGITS);
  const [first, last] = [0, lastAt].map((at) => `0x${digits.slice(at, at + ADDRESS_DIGITS)}`);
  const ends = [first ?? '', last ?? ''] as const;
  return name === 'exactOutput' ? [ends[1], ends[0]] : ends;
}

const ADDRESS_DIGITS = 40;
/** One hop of a Uniswap V3 path: a token's address, and the fee of the pool after it. */
const HOP_DIGITS = ADDRESS_DIGITS + 6;

/**
 * The recipient of a trade. Uniswap's routers accept placeholders for an address: in the newer router 1 is
 * the caller and 2 the router itself; in the older one, whose trades have a deadline, 0 is the router.
 */
function readRecipient(params: Params, { own, called }: Context): unknown {
  const { to, recipient = to, deadline } = params;
  const number = BigInt(String(recipient));
  if (deadline !== undefined) return number === 0n ? called : recipient;
  if (number === 1n) return own;
  return number === 2n ? called : recipient;
}

const POLYGON = 137;
const ETHEREUM = 1;
const BASE = 8453;

/** The destination chain of each official bridge, by chain and contract. */
const BRIDGES: Readonly<Record<string, number>> = {
  '1:0x3154cf16ccdb4c6d922629664174b904d80f2c35': BASE,
  '1:0xa0c68c638235ee32657e8f720a23cec1bfc77c77': POLYGON,
  '8453:0x4200000000000000000000000000000000000010': ETHEREUM,
};

/**
 * REVIV, the app's own token, arrives on the other chain one to one. For other tokens the app can't tell
 * what arrives.
 */
function bridgeMakerToken(
  context: Context,
  token: unknown,
  amount: unknown,
  to: unknown,
  there: number,
): Effect {
  const { chainId, called: bridge } = context;
  const effect = give(token, amount, bridge);
  const isOurs = lower(token) === settings.makerToken[chainId];
  // A token that is burnt on this chain is its own bridge.
  const leadsThere = BRIDGES[`${chainId}:${bridge}`] === there || bridge === lower(token);
  if (!isOurs || !leadsThere) return { ...effect, isWhole: false };
  const arrival = receiveMakerToken(there, toBig(amount), to);
  // The official bridges deliver by themselves only from Ethereum.
  return { ...effect, gets: [there === ETHEREUM ? { ...arrival, needsClaim: true } : arrival] };
}

const receiveMakerToken = (chainId: number, base: bigint, to: unknown): Incoming => ({
  token: settings.makerToken[chainId] ?? null,
  base,
  to: lower(to),
  chainId,
});

function give(token: unknown, amount: unknown, to: unknown, piece?: unknown): Effect {
  const sum = { token: lower(token), base: toBig(amount), to: lower(to) };
  return { ...NOTHING, gives: [typeof piece === 'bigint' ? { ...sum, piece } : sum] };
}

function allow(
  token: unknown,
  amount: unknown,
  spender: unknown,
  untilSec: bigint | null = null,
): Effect {
  const sum = { token: lower(token), base: toBig(amount) };
  return { ...NOTHING, allows: [{ ...sum, spender: lower(spender), untilSec }] };
}

function allowMore(token: unknown, amount: unknown, spender: unknown): Effect {
  const { allows } = allow(token, amount, spender);
  return { ...NOTHING, allows: allows.map((each) => ({ ...each, isMore: true, isAmount: true })) };
}

const receive = (
  { chainId, own }: Context,
  token: string | null,
  base: unknown,
  to: unknown = own,
): Incoming => ({ token, base: toBig(base), to: lower(to), chainId });

/**
 * Moves tokens of another owner who allowed it. That does the user no harm only if he gets them: otherwise
 * he may be helping a thief.
 */
const moveOthers = (to: unknown, own: string | null): Effect =>
  isOther(to, own) ? UNKNOWN : NOTHING;

const isOther = (address: unknown, own: string | null): boolean =>
  own !== null && lower(address) !== own;

const isWrapped = ({ chainId, called }: Context): boolean =>
  called === exchangeOn(chainId)?.wrapped;

/**
 * Uniswap's routers on Ethereum. An unknown contract with the same functions could take the money and pay
 * nothing.
 */
const MARKETS: readonly string[] = [
  '0x7a250d5630b4cf539739df2c5dacb4c659f2488d',
  '0xe592427a0aece92de3edee1f18e0157c05861564',
  '0x68b3465833fb72a70ecdf485e0e4c7bd8665fc45',
];

const isMarket = ({ chainId, called }: Context): boolean =>
  chainId === ETHEREUM && MARKETS.includes(called);

/**
 * An unknown contract may use allowances that the user gave it earlier, whatever its functions are called.
 */
export const isKnownContract = (contract: string, chainId: number): boolean =>
  isListedToken(contract, chainId) ||
  isAddedToken(contract, chainId) ||
  isKnownSpender(contract, chainId) ||
  [exchangeOn(chainId)?.wrapped, REVIV_OFT_ADDRESSES[chainId]].includes(contract);

const isTrusted = ({ trusted = [] }: Context, contract: string): boolean =>
  trusted.map(lower).includes(contract);

const isSameCoin = (
  one: Pick<Incoming, 'token'>,
  other: Pick<Incoming, 'token'>,
  chainId: number,
): boolean => {
  const { wrapped = null } = exchangeOn(chainId) ?? {};
  const [first, second] = [one, other].map(({ token }) => (token === wrapped ? null : token));
  return first === second;
};

const readNumber = (text: unknown): bigint | null =>
  typeof text === 'string' && /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) ? BigInt(text) : null;

function readFee({ gas, gasLimit, maxFeePerGas, gasPrice }: CallToRead): bigint | null {
  const [limit, price] = [readNumber(gas ?? gasLimit), readNumber(maxFeePerGas ?? gasPrice)];
  return limit === null || price === null ? null : limit * price;
}

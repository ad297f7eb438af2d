import { PERMIT2_ADDRESS } from '../../chains/evm/abi.ts';
import { type KnownValues, readKnownCall } from '../../chains/evm/decode-call.ts';
import { OFT_EIDS, REVIV_OFT_ADDRESSES } from '../../chains/evm/omnichain.ts';
import { settings } from '../../settings.ts';
import { exchangeOn, isKnownSpender } from '../../wallet/known-tokens.ts';
import { type Deal, type Gain, type Gift, type Leave, lower, tokenOf } from './deal.ts';
import { readLifi } from './read-lifi.ts';

/** A transaction as it will be signed; amounts are hex quantities or decimal text. */
export type CallToRead = {
  readonly from?: unknown;
  readonly to?: string | undefined;
  readonly value?: string | undefined;
  readonly data?: string | undefined;
  readonly [field: string]: unknown;
};

/** What is known of a call beside its bytes. */
export type Backing = {
  /** Contracts that were found genuine for this one trade. */
  readonly trusted?: readonly string[] | undefined;
  /** The signature that goes with it, read. */
  readonly permit?: Deal | null | undefined;
};

type Part = Pick<Deal, 'gives' | 'gets' | 'allows' | 'isWhole'>;
type Given = KnownValues['given'];
type Place = Backing & {
  readonly chainId: number;
  /** The wallet's address; null where nobody says which it is. */
  readonly own: string | null;
  /** The called contract. */
  readonly to: string;
  readonly value: bigint;
};
type Rule = (given: Given, place: Place, name: string) => Part;

const NOTHING: Part = { gives: [], gets: [], allows: [], isWhole: true };
const UNKNOWN: Part = { ...NOTHING, isWhole: false };

/** What a transaction does to the wallet that sends it. Never throws. */
export function readCall(tx: CallToRead, chainId: number, backing: Backing = {}): Deal {
  const { data } = tx;
  const value = readNumber(tx.value || '0');
  const own = typeof tx.from === 'string' ? lower(tx.from) : null;
  const shared = { chainId, own, feeBase: readFee(tx) };
  if (value === null || !tx.to) return { ...UNKNOWN, ...shared };
  const to = lower(tx.to);
  const coins: readonly Gift[] = [{ token: null, base: value, to }];
  if (!data || data === '0x') return { ...NOTHING, ...shared, gives: coins };
  const part = readData(data, { ...backing, chainId, own, to, value });
  return { ...part, ...shared, gives: value > 0n ? [...coins, ...part.gives] : part.gives };
}

function readData(data: string, place: Place): Part {
  const { chainId, to } = place;
  if (to === exchangeOn(chainId)?.lifi) {
    const call = readLifi(data, chainId);
    if (!call) return UNKNOWN;
    // Coins go with the call.
    const tokens = call.taken.filter(({ token }) => token !== null);
    return { ...NOTHING, gives: tokens.map((sum) => ({ ...sum, to })), gets: [call.gain] };
  }
  const call = readKnownCall(data);
  const rule = call && (RULES[call.name] ?? (call.verb === 'Swap' ? readTrade : null));
  return rule ? rule(call.given, place, call.name) : UNKNOWN;
}

/** What the functions do that the app knows, by name. Without a rule nothing can be told. */
const RULES: Readonly<Record<string, Rule>> = {
  transfer: ({ to, amount }, { to: token }) => give(token, amount, to),
  transferFrom: (given, { own, to: token }) =>
    // With the leave of others, their tokens can be moved, too.
    isOther(given.from, own) ? NOTHING : give(token, given.amount, given.to),
  safeTransferFrom: ({ from, to, tokenId, count = 1n }, { own, to: token }) =>
    isOther(from, own) ? NOTHING : give(token, count, to, tokenId),
  safeBatchTransferFrom({ from, to, tokenIds, counts }, { own, to: token }) {
    if (isOther(from, own)) return NOTHING;
    const pieces = tokenIds as readonly bigint[];
    const amounts = counts as readonly bigint[];
    const gifts = pieces.flatMap((id, at) => give(token, amounts[at], to, id).gives);
    return { ...NOTHING, gives: gifts };
  },

  approve(given, { to }) {
    if (given.token === undefined) return allow(to, given.amount, given.spender);
    const part = allow(given.token, given.amount, given.spender, toBig(given.expiration));
    return { ...part, isWhole: to === lower(PERMIT2_ADDRESS) };
  },
  increaseAllowance: ({ spender, amount }, { to }) => allow(to, amount, spender),
  setApprovalForAll({ operator, approved }, { to }) {
    const { allows } = allow(to, approved ? ALL : 0n, operator);
    return { ...NOTHING, allows: allows.map((leave) => ({ ...leave, isCollection: true })) };
  },
  permit: ({ owner, spender, amount, approved }, { own, to }) =>
    isOther(owner, own) ? NOTHING : allow(to, amount ?? (approved ? ALL : 0n), spender),

  // The chain's own coin becomes a token, and comes back.
  deposit: (_, place) =>
    isWrapped(place) ? { ...NOTHING, gets: [gain(place, place.to, place.value)] } : UNKNOWN,
  withdraw({ amount }, place) {
    const { chainId, own, to } = place;
    if (isWrapped(place)) {
      return { ...give(to, amount, to), gets: [gain(place, null, amount)] };
    }
    const isBurn = chainId === POLYGON && to === settings.makerToken[chainId];
    return isBurn ? carry(place, to, amount, own, ETHEREUM) : UNKNOWN;
  },

  // To another chain, over the official bridges
  depositERC20To: ({ token, tokenThere, to, amount }, place) =>
    lower(tokenThere) === settings.makerToken[BASE]
      ? carry(place, token, amount, to, BASE)
      : { ...give(token, amount, place.to), isWhole: false },
  withdrawTo: ({ token, to, amount }, place) => carry(place, token, amount, to, ETHEREUM),
  depositFor: ({ to, token, amountThere }, place) =>
    // The bridge reads the first number, whatever follows it.
    carry(place, token, readNumber(String(amountThere).slice(0, 66)), to, POLYGON),
  exit: (_, { chainId, to }) => (BRIDGES[`${chainId}:${to}`] ? NOTHING : UNKNOWN),
  /** Over LayerZero. */
  send({ chain, recipient, amount, least, message }, place) {
    const { chainId, to } = place;
    const there = Object.keys(OFT_EIDS).find((id) => OFT_EIDS[Number(id)] === chain);
    const token = settings.makerToken[chainId];
    if (to !== REVIV_OFT_ADDRESSES[chainId] || !there || !token || message !== '0x') return UNKNOWN;
    const receiver = `0x${String(recipient).slice(-40)}`;
    const { gives } = give(token, amount, to);
    return { ...NOTHING, gives, gets: [gainOn(Number(there), toBig(least), receiver)] };
  },

  /** 0x, by a signature. */
  execute({ recipient, buyToken, minAmountOut }, place) {
    const { to, permit } = place;
    const isEmpty = toBig(minAmountOut) === 0n && tokenOf(recipient) === null;
    if (!isTrusted(place, to) || isEmpty) return UNKNOWN;
    const gives = (permit?.allows ?? []).map(({ token, base }) => ({ token, base, to }));
    const bought = gain(place, tokenOf(buyToken), minAmountOut, recipient);
    return { ...NOTHING, gives, gets: [bought] };
  },
  /** 0x, by an allowance, of which it passes on a part. */
  exec({ spender, token, amount, target, data }, place) {
    const { gives } = toBig(amount) > 0n && tokenOf(token) ? give(token, amount, spender) : NOTHING;
    const settler = lower(target);
    const isZerox =
      place.to === exchangeOn(place.chainId)?.zerox &&
      lower(spender) === settler &&
      isTrusted(place, settler);
    if (!isZerox) return { ...UNKNOWN, gives };
    const part = readData(String(data), { ...place, to: settler, permit: null });
    return { ...part, gives: [...gives, ...part.gives] };
  },

  multicall({ calls }, place) {
    const { wrapped } = exchangeOn(place.chainId) ?? {};
    const parts = (calls as readonly string[]).map((data) => {
      const name = readKnownCall(data)?.name ?? '';
      // Bundles in bundles fit into each other by the hundred.
      const isBundle = name === 'multicall';
      return { name, part: isBundle ? UNKNOWN : readData(data, { ...place, value: 0n }) };
    });
    // The coins that go with the bundle pay for its sales until one costs more than is left.
    let coins = place.value;
    const gives = parts
      .flatMap(({ part }) => part.gives)
      .filter(({ token, base, to }) => {
        const isPaid = token === wrapped && to === place.to && base <= coins;
        if (isPaid) coins -= base;
        return !isPaid;
      });
    const released = parts.filter(({ name }) => RELEASES.includes(name));
    const isReleased = (held: Gain): boolean =>
      released.some(({ part }) => part.gets.some((each) => isSameCoin(each, held, place)));
    // Of what it kept, other calls may take some before: only the last one's own minimum holds.
    const gets = parts
      .flatMap(({ part }) => part.gets)
      .filter((each) => each.to !== place.to || !isReleased(each));
    return {
      gives,
      gets,
      allows: parts.flatMap(({ part }) => part.allows),
      isWhole: parts.every(({ part }) => part.isWhole),
    };
  },
  unwrapWETH9: ({ amountMinimum, recipient }, place) =>
    isKnown(place) ? { ...NOTHING, gets: [gain(place, null, amountMinimum, recipient)] } : UNKNOWN,
  sweepToken: ({ token, amountMinimum, recipient }, place) =>
    isKnown(place)
      ? { ...NOTHING, gets: [gain(place, lower(token), amountMinimum, recipient)] }
      : UNKNOWN,
  refundETH: (_, place) => (isKnown(place) ? NOTHING : UNKNOWN),
};

/** They hand out what a market kept from the call before. */
const RELEASES: readonly string[] = ['unwrapWETH9', 'sweepToken'];

/** The trades of the common markets, whose parameters have much the same names. */
function readTrade(given: Given, place: Place, name: string): Part {
  const { chainId, to, value } = place;
  const [sold, bought] = readPair(given, name);
  const most = given.amountIn ?? given.amountInMax ?? given.amountInMaximum;
  const least = given.amountOutMin ?? given.amountOut ?? given.amountOutMinimum;
  const isPaidInCoins =
    most === undefined || (sold === exchangeOn(chainId)?.wrapped && value >= toBig(most));
  const { gives } = isPaidInCoins ? NOTHING : give(sold, most, to);
  // A stranger's contract may pay nothing.
  if (!isKnown(place)) return { ...UNKNOWN, gives };
  const token = /For(Exact)?ETH(Supporting|$)/.test(name) ? null : bought;
  return { ...NOTHING, gives, gets: [gain(place, token, least, readRecipient(given, place))] };
}

function readPair(given: Given, name: string): readonly [sold: string, bought: string] {
  const { path, tokenIn, tokenOut } = given;
  if (path === undefined) return [lower(tokenIn), lower(tokenOut)];
  if (Array.isArray(path)) return [lower(path[0]), lower(path.at(-1))];
  const digits = lower(path).slice(2);
  // What is too short for one more market doesn't count, though it may look like a token.
  const lastAt = HOP_DIGITS * Math.floor((digits.length - ADDRESS_DIGITS) / HOP_DIGITS);
  const [first, last] = [0, lastAt].map((at) => `0x${digits.slice(at, at + ADDRESS_DIGITS)}`);
  const ends = [first ?? '', last ?? ''] as const;
  return name === 'exactOutput' ? [ends[1], ends[0]] : ends;
}

const ADDRESS_DIGITS = 40;
/** A token and the fee of the market that follows. */
const HOP_DIGITS = ADDRESS_DIGITS + 6;

/** Small numbers stand for who calls, and for the market itself; the older one has no deadline less. */
function readRecipient({ to, recipient, deadline }: Given, place: Place): unknown {
  if (recipient === undefined) return to;
  const number = BigInt(String(recipient));
  if (number === (deadline === undefined ? 2n : 0n)) return place.to;
  return deadline === undefined && number === 1n ? place.own : recipient;
}

const POLYGON = 137;
const ETHEREUM = 1;
const BASE = 8453;

/** Where the official bridges lead, by chain and contract. */
const BRIDGES: Readonly<Record<string, number>> = {
  '1:0x3154cf16ccdb4c6d922629664174b904d80f2c35': BASE,
  '1:0xa0c68c638235ee32657e8f720a23cec1bfc77c77': POLYGON,
  '8453:0x4200000000000000000000000000000000000010': ETHEREUM,
};

/** The maker's token goes to another chain, one to one; of others nobody knows what they become there. */
function carry(place: Place, token: unknown, amount: unknown, to: unknown, there: number): Part {
  const { chainId, to: bridge } = place;
  const part = give(token, amount, bridge);
  const isOurs = lower(token) === settings.makerToken[chainId];
  const leads = BRIDGES[`${chainId}:${bridge}`] === there || bridge === lower(token);
  if (!isOurs || !leads) return { ...part, isWhole: false };
  return { ...part, gets: [gainOn(there, toBig(amount), to)] };
}

const gainOn = (chainId: number, base: bigint, to: unknown): Gain => ({
  ...{ token: settings.makerToken[chainId] ?? null, base },
  ...{ to: lower(to), chainId },
});

const ALL = 2n ** 256n - 1n;

const give = (token: unknown, amount: unknown, to: unknown, piece?: unknown): Part => ({
  ...NOTHING,
  gives: [
    {
      ...{ token: lower(token), base: toBig(amount), to: lower(to) },
      ...(typeof piece === 'bigint' && { piece }),
    },
  ],
});

function allow(
  token: unknown,
  amount: unknown,
  spender: unknown,
  untilSec: bigint | null = null,
): Part {
  const leave: Leave = {
    ...{ token: lower(token), base: toBig(amount) },
    ...{ spender: lower(spender), untilSec },
  };
  return { ...NOTHING, allows: [leave] };
}

const gain = (
  { chainId, own }: Place,
  token: string | null,
  base: unknown,
  to: unknown = own,
): Gain => ({ token, base: toBig(base), to: lower(to), chainId });

const isOther = (address: unknown, own: string | null): boolean =>
  own !== null && lower(address) !== own;

const isWrapped = ({ chainId, to }: Place): boolean => to === exchangeOn(chainId)?.wrapped;

const isKnown = ({ chainId, to }: Place): boolean => isKnownSpender(to, chainId);

const isTrusted = ({ trusted = [] }: Place, contract: string): boolean =>
  trusted.map(lower).includes(contract);

const isSameCoin = (one: Gain, other: Gain, { chainId }: Place): boolean => {
  const { wrapped = null } = exchangeOn(chainId) ?? {};
  const [first, second] = [one, other].map(({ token }) => (token === wrapped ? null : token));
  return first === second;
};

/** Small numbers are decoded as such. */
const toBig = (value: unknown): bigint =>
  typeof value === 'bigint' || typeof value === 'number' ? BigInt(value) : 0n;

const readNumber = (text: unknown): bigint | null =>
  typeof text === 'string' && /^(0x[\da-f]{1,64}|\d{1,78})$/i.test(text) ? BigInt(text) : null;

function readFee({ gas, gasLimit, maxFeePerGas, gasPrice }: CallToRead): bigint | null {
  const [limit, price] = [readNumber(gas ?? gasLimit), readNumber(maxFeePerGas ?? gasPrice)];
  return limit === null || price === null ? null : limit * price;
}

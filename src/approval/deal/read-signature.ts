import { larger } from '../../core/bigint.ts';
import { isListedToken } from '../describe-token.ts';
import {
  ALL,
  type Allowance,
  type Deal,
  EVERY_CHAIN,
  lower,
  type Outgoing,
  tokenOf,
} from './deal.ts';
import { isKnownContract, readCall } from './read-call.ts';
import {
  itemsOf,
  nameOf,
  openSignedData,
  type Signed,
  type SignedData,
  structsOf,
  toBigInt,
} from './signed-data.ts';

/** Messages that hold nothing but a payment or an allowance. */
const WHOLE =
  /^(Permit(Single|Batch|ForAll|TransferFrom|BatchTransferFrom)?|(Transfer|Receive)WithAuthorization)$/;
/** All fields that these messages may have. Any other field could be an order. */
const FIELDS =
  /^(owner|holder|spender|operator|value|tokenId|allowed|approved|details|permitted|nonce|deadline|sigDeadline|expiry|from|to|validAfter|validBefore)$/;

/** An item is null if the data lacks its amount or token. */
type Found<Item> = readonly (Item | null)[];

/** Reads the effects of signing typed data (EIP-712) with this address. */
export function readSignature(json: string, signer?: string): Deal {
  const data = openSignedData(json);
  const { domain } = data;
  const own = signer === undefined ? null : lower(signer);
  const payer = readPayer(data) ?? own;
  const chainId = domain.chainId === null ? EVERY_CHAIN : Number(domain.chainId);
  const structs = structsOf(data);
  const isNamed = (struct: Signed) => ROLES.some((role) => data.text(struct, role) !== null);
  // The struct around an order may name its two sides.
  const parties = structs.find(isNamed);
  const payments = structs.flatMap((struct) =>
    readPayments(struct, data, own, isNamed(struct) ? struct : parties),
  );
  const permits = structs.flatMap((struct) => readPermits(struct, data));
  const allows = permits.filter(isFound);
  // Beside an item that can't be read, the others could be worth next to nothing.
  const gives = payments.every(isFound) ? payments : [];
  const isRead = gives.length === payments.length && allows.length === permits.length;
  const sums = [...gives, ...allows];
  // For an unknown contract, a permit with the amount 0 may mean something else.
  const isPlain =
    sums.some(({ base }) => base > 0n) || isKnownContract(lower(domain.contract), chainId);
  const isClear = isRead && isPlain && hasKnownForm(data) && (own === null || payer === own);
  const isWhole = sums.length > 0 && isClear && chainId !== EVERY_CHAIN;
  const signed = { chainId, own: payer, gives, gets: [], allows, isWhole, feeBase: null };

  const call = readSignedCall(data, own);
  if (!call) return signed;
  const called = readCall({ ...call, to: call.to ?? undefined }, chainId);
  const isKnown = call.data === '0x' || isKnownContract(lower(call.to), chainId);
  // With an allowance, the call can move tokens from the signer's own address to his smart-contract wallet.
  // `readCall` finds no effect in such a call, because it looks only at what the wallet pays and gets.
  const isSeen = [...called.gives, ...called.gets, ...called.allows].length > 0;
  return {
    ...{ ...signed, ...called, gives: [...called.gives, ...gives] },
    isWhole: called.isWhole && isKnown && isSeen && chainId !== EVERY_CHAIN,
    allows: [...called.allows, ...allows, ...readRefund(data)],
  };
}

function hasKnownForm({ primaryType, types }: SignedData): boolean {
  const fields = WHOLE.test(primaryType ?? '') ? types[primaryType ?? ''] : null;
  return Array.isArray(fields) && fields.every((field) => FIELDS.test(nameOf(field?.name)));
}

/** The address that pays, if the message names it. It may be the signer's smart-contract wallet. */
function readPayer({ message, text }: SignedData): string | null {
  const payer = ['owner', 'holder', 'from', 'offerer']
    .flatMap((name) => text(message, name) ?? [])
    .find(isAddress);
  return payer === undefined ? null : lower(payer);
}

const isFound = <Item>(item: Item | null): item is Item => item !== null;

/** Reads the permits of ERC-20 tokens (EIP-2612 and DAI's form), of NFTs, and of Permit2. */
function readPermits(struct: Signed, { domain, field, text }: SignedData): Found<Allowance> {
  const named = text(struct, 'spender') ?? text(struct, 'operator');
  const deadline = text(struct, 'deadline');
  const allow = (token: string | null, amount: string, until: string | null): Allowance | null => {
    const base = toBigInt(amount);
    const untilSec = until === null ? null : toBigInt(until);
    return base === null
      ? null
      : { token: lower(token ?? ''), base, spender: lower(named ?? ''), untilSec };
  };
  const limit = (each: Allowance | null) => each && { ...each, isLimit: true };
  const listed = ['details', 'permitted']
    .flatMap((name) => itemsOf(field(struct, name)))
    .flatMap((item) => {
      const amount = text(item, 'amount');
      const until = text(item, 'expiration') ?? deadline;
      return amount === null ? [] : [limit(allow(text(item, 'token'), amount, until))];
    });
  if (listed.length > 0 || named === null) return listed;

  // Otherwise the permit is for the contract's own token or NFT.
  const tokenId = text(struct, 'tokenId');
  if (tokenId !== null) {
    const [one, piece] = [allow(domain.contract, '1', null), toBigInt(tokenId)];
    return [one && piece !== null ? { ...one, piece } : null];
  }
  // Permits for everything have a yes-or-no field instead of an amount.
  const isAllowed = field(struct, 'allowed').value ?? field(struct, 'approved').value;
  const all = typeof isAllowed === 'boolean' ? String(isAllowed ? ALL : 0n) : null;
  const amount = all ?? text(struct, 'value');
  const allowance = amount === null ? [] : [allow(domain.contract, amount, null)];
  // Only NFT collections call the spender "operator".
  const isCollection = all !== null && text(struct, 'spender') === null;
  return allowance.map((each) => each && { ...each, isAmount: true, isCollection });
}

/** EIP-3009: the signature is enough to move the money. The signer sends no transaction. */
const AUTHORIZATION = /^(Transfer|Receive)WithAuthorization$/;
const ROLES = ['maker', 'taker'] as const;
type Role = (typeof ROLES)[number];
/**
 * The fields in which the orders of several exchanges name the tokens that each side pays, and their
 * amounts.
 */
const SIDES: Readonly<Record<Role, readonly (readonly [token: string, amount: string])[]>> = {
  maker: [
    ['sellToken', 'sellAmount'],
    ['sellToken', 'feeAmount'],
    ['makerAsset', 'makingAmount'],
    ['makerAsset', 'makerAmount'],
    ['makerToken', 'makerAmount'],
  ],
  taker: [
    ['buyToken', 'buyAmount'],
    ['takerAsset', 'takingAmount'],
    ['takerAsset', 'takerAmount'],
    ['takerToken', 'takerAmount'],
    ['takerToken', 'takerTokenFeeAmount'],
  ],
};
/** Seaport's item types. */
const ITEM = {
  /** One NFT. A token that isn't a collection takes the NFT's ID for an amount. */
  Piece: 2n,
  Pieces: 3n,
  /** Higher types let the buyer choose the ID, and with it any amount of a token. */
  AnyPiece: 4n,
};

/** Reads tokens that the signature alone pays out or offers for sale. */
function readPayments(
  struct: Signed,
  { domain, field, text, number }: SignedData,
  own: string | null,
  parties: Signed = struct,
): Found<Outgoing> {
  // Some exchanges put more than an address into the token's field.
  const give = (token: string | null, base: bigint, to = domain.contract): Outgoing | null =>
    isAddress(token) ? { token: tokenOf(token), base, to: lower(to ?? '') } : null;
  if (AUTHORIZATION.test(struct.type ?? '')) {
    const base = toBigInt(text(struct, 'value') ?? '');
    const payment = base === null ? null : give(domain.contract, base, text(struct, 'to'));
    return [payment && { ...payment, isAmount: true }];
  }
  const sold = readRoles(text(parties, 'maker'), text(parties, 'taker'), own)
    .flatMap((role) => SIDES[role])
    .filter(([token, amount]) => text(struct, token) !== null && number(struct, amount) > 0n)
    .map(([token, amount]) => give(text(struct, token), number(struct, amount)));
  const offered = itemsOf(field(struct, 'offer')).flatMap((item) => {
    // In a Dutch auction the amount moves from one value to the other over time.
    const most = larger(number(item, 'startAmount'), number(item, 'endAmount'));
    const payment = give(text(item, 'token'), most);
    const kind = number(item, 'itemType');
    if (most === 0n) return [];
    if (kind >= ITEM.AnyPiece) return [null];
    if (!payment || (kind !== ITEM.Piece && kind !== ITEM.Pieces)) return [payment];
    const piece = number(item, 'identifierOrCriteria');
    if (kind === ITEM.Pieces) return [{ ...payment, piece }];
    const isToken = isListedToken(payment.token ?? '', Number(domain.chainId));
    return [{ ...payment, ...(isToken ? { base: piece } : { piece, isPerhapsAmount: true }) }];
  });
  return [...sold, ...offered];
}

/** The sides of an order that the signer may have to pay. Orders without names are signed by the maker. */
function readRoles(
  maker: string | null,
  taker: string | null,
  own: string | null,
): readonly Role[] {
  if (maker === null && taker === null) return ['maker'];
  const roles = ROLES.filter((role) => lower(role === 'maker' ? maker : taker) === own);
  // The signer may own the smart-contract wallet of either side.
  return roles.length > 0 ? roles : ROLES;
}

/** A meta-transaction: a call that somebody else sends in the signer's name. */
type SignedCall = {
  /** Null if the message doesn't name the signer. The contract then recovers him from the signature. */
  readonly from: string | null;
  /** Null if the signature allows more than one plain call. */
  readonly to: string | null;
  /** The native coins that the call sends along, in wei. */
  readonly value: string;
  readonly data: string;
  readonly gas?: string | null;
  readonly maxFeePerGas?: string | null;
};

/** Reads meta-transactions (EIP-2771 and others) and the transactions of smart-contract wallets. */
function readSignedCall(data: SignedData, own: string | null): SignedCall | null {
  const call = readCallFields(data);
  if (!call || data.message.type === 'SafeTx') return call;
  const { from } = call;
  // In another address's name the call may do anything.
  const isOther = own !== null && from !== null && lower(from) !== own;
  return { ...call, from: from ?? own, ...(isOther && { to: null }) };
}

function readCallFields({ domain, message, text }: SignedData): SignedCall | null {
  const textAt = (name: string) => text(message, name);
  const [to, data, from] = [textAt('to'), textAt('data') ?? '0x', textAt('from')];
  switch (message.type) {
    case 'MetaTransaction': {
      const called = textAt('functionSignature');
      if (called === null) return null;
      return { from, to: domain.contract, value: '0', data: called };
    }
    case 'ForwardRequest':
      // The relayer pays the coins that the call sends along.
      return { from, to, value: '0', data };
    case 'SafeTx': {
      const isCall = toBigInt(textAt('operation') ?? '0') === 0n;
      const value = textAt('value') ?? '0';
      return { from: domain.contract, to: isCall ? to : null, value, data };
    }
    case 'Transaction': {
      // zkSync-like rollups take their own transactions as typed data, with addresses as numbers.
      const [payer, called] = [from, to].map((account) => {
        const number = toBigInt(account ?? '');
        return number === null ? null : `0x${number.toString(16).padStart(40, '0')}`;
      });
      if (textAt('txType') === null || !payer || !called) return null;
      // A paymaster pays the fee, and may be allowed to take tokens for it.
      const isAlone = (textAt('paymasterInput') ?? '0x') === '0x';
      return {
        ...{ from: payer, to: isAlone ? called : null, value: textAt('value') ?? '0', data },
        ...{ gas: textAt('gasLimit'), maxFeePerGas: textAt('maxFeePerGas') },
      };
    }
    default:
      return null;
  }
}

/**
 * A smart-contract wallet refunds the gas to the sender of its transaction. The sender decides how much gas
 * he uses, and the signed gas price can have any value, so the refund has no limit.
 */
function readRefund({ message, text, number }: SignedData): readonly Allowance[] {
  if (message.type !== 'SafeTx' || number(message, 'gasPrice') === 0n) return [];
  const token = tokenOf(text(message, 'gasToken') ?? ZERO_ADDRESS);
  const receiver = text(message, 'refundReceiver') ?? ZERO_ADDRESS;
  const spender = tokenOf(receiver) ?? '';
  return [{ token, base: ALL, spender, untilSec: null, isFee: true }];
}

const isAddress = (value: string | null): value is string =>
  value !== null && /^0x[\da-f]{40}$/i.test(value);

const ZERO_ADDRESS = `0x${'0'.repeat(40)}`;

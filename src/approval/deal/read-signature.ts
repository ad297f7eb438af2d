import { ALL, type Allowance, type Deal, lower, type Outgoing, tokenOf } from './deal.ts';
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

/** These contain nothing but a payment, or who may take which tokens. */
const WHOLE =
  /^(Permit(Single|Batch|ForAll|TransferFrom|BatchTransferFrom)?|(Transfer|Receive)WithAuthorization)$/;
/** All of their fields. Any other may be an order. */
const FIELDS =
  /^(owner|holder|spender|operator|value|tokenId|allowed|approved|details|permitted|nonce|deadline|sigDeadline|expiry|from|to|validAfter|validBefore)$/;

/** Null where the data names no amount, or no token. */
type Found<Item> = readonly (Item | null)[];

/** What typed data (EIP-712) does to the wallet that signs it; `pageChainId` where it names no chain itself. */
export function readSignature(json: string, pageChainId = 0): Deal {
  const data = openSignedData(json);
  const { domain } = data;
  const chainId = domain.chainId === null ? pageChainId : Number(domain.chainId);
  const structs = structsOf(data);
  const payments = structs.flatMap((struct) => readPayments(struct, data));
  const permits = structs.flatMap((struct) => readPermits(struct, data));
  const [gives, allows] = [payments.filter(isFound), permits.filter(isFound)];
  const isRead = gives.length === payments.length && allows.length === permits.length;
  const sums = [...gives, ...allows];
  // To a contract that the app doesn't know, a signature that allows nothing may mean something else.
  const isPlain =
    sums.some(({ base }) => base > 0n) || isKnownContract(lower(domain.contract), chainId);
  const isWhole = sums.length > 0 && isRead && isPlain && hasKnownForm(data);
  const signed = { chainId, own: null, gives, gets: [], allows, isWhole, feeBase: null };

  const call = readSignedCall(data);
  if (!call) return signed;
  const called = readCall({ ...call, to: call.to ?? undefined }, chainId);
  const isKnown = call.data === '0x' || isKnownContract(lower(call.to), chainId);
  // A wallet that is a contract may take what its owner has allowed it: he signs, and is no part of the call.
  const isSeen = [...called.gives, ...called.gets, ...called.allows].length > 0;
  return {
    ...{ ...signed, ...called, gives: [...called.gives, ...gives] },
    isWhole: called.isWhole && isKnown && isSeen,
    allows: [...called.allows, ...allows, ...readRefund(data)],
  };
}

function hasKnownForm({ primaryType, types }: SignedData): boolean {
  const fields = WHOLE.test(primaryType ?? '') ? types[primaryType ?? ''] : null;
  return Array.isArray(fields) && fields.every((field) => FIELDS.test(nameOf(field?.name)));
}

const isFound = <Item>(item: Item | null): item is Item => item !== null;

/** The forms that tokens, collections and the exchanges' common contract know. */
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
  const listed = ['details', 'permitted']
    .flatMap((name) => itemsOf(field(struct, name)))
    .flatMap((item) => {
      const amount = text(item, 'amount');
      const until = text(item, 'expiration') ?? deadline;
      return amount === null ? [] : [allow(text(item, 'token'), amount, until)];
    });
  if (listed.length > 0 || named === null) return listed;

  // Else it is the contract's own token, or piece, that may be taken.
  const tokenId = text(struct, 'tokenId');
  if (tokenId !== null) {
    const [one, piece] = [allow(domain.contract, '1', null), toBigInt(tokenId)];
    return [one && piece !== null ? { ...one, piece } : null];
  }
  // Some permits have no amount.
  const isAllowed = field(struct, 'allowed').value ?? field(struct, 'approved').value;
  const all = typeof isAllowed === 'boolean' ? String(isAllowed ? ALL : 0n) : null;
  const amount = all ?? text(struct, 'value');
  const allowance = amount === null ? [] : [allow(domain.contract, amount, null)];
  // Only collections have operators.
  const isCollection = all !== null && text(struct, 'spender') === null;
  return allowance.map((each) => (each && isCollection ? { ...each, isCollection } : each));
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

/** Tokens that go to somebody, or are put up for sale, by the signature alone. */
function readPayments(
  struct: Signed,
  { domain, field, text, number }: SignedData,
): Found<Outgoing> {
  const give = (token: string | null, base: bigint, to = domain.contract): Outgoing | null =>
    token === null ? null : { token: tokenOf(token), base, to: lower(to ?? '') };
  if (AUTHORIZATION.test(struct.type ?? '')) {
    const base = toBigInt(text(struct, 'value') ?? '');
    return [base === null ? null : give(domain.contract, base, text(struct, 'to'))];
  }
  const sold = SALES.filter(([, amount]) => number(struct, amount) > 0n).map(([token, amount]) =>
    give(text(struct, token), number(struct, amount)),
  );
  const offered = itemsOf(field(struct, 'offer')).flatMap((item) => {
    // The amount moves from one to the other with time.
    const most = larger(number(item, 'startAmount'), number(item, 'endAmount'));
    const payment = give(text(item, 'token'), most);
    const hasNumber = PIECES.includes(number(item, 'itemType'));
    const piece = hasNumber ? toBigInt(text(item, 'identifierOrCriteria') ?? '') : null;
    if (most === 0n) return [];
    return [payment && piece !== null ? { ...payment, piece } : payment];
  });
  return [...sold, ...offered];
}

const larger = (a: bigint, b: bigint): bigint => (a > b ? a : b);

/** A call that others make in the name of who signs. */
type SignedCall = {
  /** Null where the called contract knows by itself who has signed. */
  readonly from: string | null;
  /** Null where more can happen than a call. */
  readonly to: string | null;
  /** Coins, in wei. */
  readonly value: string;
  readonly data: string;
  readonly gas?: string | null;
  readonly maxFeePerGas?: string | null;
};

/** By contracts that let others bring the calls of their users, and by wallets that are contracts. */
function readSignedCall({ domain, message, text }: SignedData): SignedCall | null {
  const textAt = (name: string) => text(message, name);
  const [to, data, from] = [textAt('to'), textAt('data') ?? '0x', textAt('from')];
  switch (message.type) {
    case 'MetaTransaction': {
      const called = textAt('functionSignature');
      if (called === null) return null;
      return { from, to: domain.contract, value: '0', data: called };
    }
    case 'ForwardRequest':
      // Whoever brings it pays the coins.
      return { from, to, value: '0', data };
    case 'SafeTx': {
      const isCall = toBigInt(textAt('operation') ?? '0') === 0n;
      const value = textAt('value') ?? '0';
      return { from: domain.contract, to: isCall ? to : null, value, data };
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
 * A wallet that is a contract pays its sender for the gas that he has used. He can use as much as he likes, and the
 * signed price may be any.
 */
function readRefund({ message, text, number }: SignedData): readonly Allowance[] {
  if (message.type !== 'SafeTx' || number(message, 'gasPrice') === 0n) return [];
  const token = tokenOf(text(message, 'gasToken') ?? ZERO_ADDRESS);
  const receiver = text(message, 'refundReceiver') ?? ZERO_ADDRESS;
  const spender = tokenOf(receiver) ?? '';
  return [{ token, base: ALL, spender, untilSec: null, isFee: true }];
}

const ZERO_ADDRESS = `0x${'0'.repeat(40)}`;

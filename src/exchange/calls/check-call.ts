import { KNOWN_CALLS } from '../../chains/evm/known-calls.ts';
import { en } from '../../core/text.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { ExchangeError } from '../exchange-error.ts';
import type { QuotedCall } from '../proxy/quoted.ts';
import { readLifi } from './read-lifi.ts';

/** What the user wants a quote's call to do. */
export type Sale = {
  readonly sold: SendAsset;
  /** In base units. */
  readonly amountBase: string;
  /** His own, to which comes what is bought. */
  readonly address: string;
};

export const OTHER_TRADE = en(
  'The exchange service answered with another trade than the one you asked for. Try again.',
);

const UNREADABLE = en(
  "The wallet can't check what this route takes, so it is not offered. Try another token or chain.",
);

/** What the call takes in coins beside what is sold, in wei. */
export const coinsBeside = ({ value }: QuotedCall, { sold, amountBase }: Sale): bigint =>
  BigInt(value) - (sold.native ? BigInt(amountBase) : 0n);

/** Hardly anybody can read the bytes that he approves: throws for what surely isn't the trade. */
export function checkCall(call: QuotedCall, sale: Sale): void {
  const isPaid = coinsBeside(call, sale) >= 0n;
  if (!isPaid || !(isWrap(call, sale) || isTrade(call, sale))) throw new ExchangeError(OTHER_TRADE);
}

/**
 * The same for a call of LI.FI, whose contract may take all that the user has ever allowed it to. Throws also
 * for what can't be read.
 */
export function checkLifiCall(call: QuotedCall, sale: Sale): void {
  checkCall(call, sale);
  if (isWrap(call, sale)) return;
  const read = verbOf(call) ? null : readLifi(call.data);
  if (!read) throw new ExchangeError(UNREADABLE);
  const { taken, receiver } = read;
  // Coins go with the call: it can't take others.
  const tokens = taken.filter(({ token }) => !isCoin(token));
  const total = tokens.reduce((sum, { amount }) => sum + amount, 0n);
  const isSale = tokens.every(({ token }) => isSame(token, sale.sold.contract));
  const isOwn = receiver === null || isSame(receiver, sale.address);
  if (!isSale || !isOwn || total > BigInt(sale.amountBase)) throw new ExchangeError(OTHER_TRADE);
}

/** A coin becomes its token, or the token its coin, in the hands of who calls. */
const isWrap = (call: QuotedCall, sale: Sale): boolean =>
  isToken(call, sale) && ['Deposit', 'Withdraw'].includes(verbOf(call) ?? '');

/** Markets have functions of many names; those that the wallet knows by others hand something over. */
function isTrade(call: QuotedCall, sale: Sale): boolean {
  const verb = verbOf(call);
  return (
    !isToken(call, sale) &&
    (verb === undefined || verb === 'Swap') &&
    call.data.toLowerCase().includes(sale.address.slice(2).toLowerCase()) &&
    !takesOthers(call, sale)
  );
}

const isToken = ({ to }: QuotedCall, { sold }: Sale): boolean =>
  [sold, ...getSendAssets()].some(
    ({ chainId, contract }) => chainId === sold.chainId && contract === to.toLowerCase(),
  );

const selectorOf = ({ data }: QuotedCall): string => data.slice(0, 10).toLowerCase();
const verbOf = (call: QuotedCall) => KNOWN_CALLS.get(selectorOf(call))?.verb;

/** 0x's `exec(spender, token, amount, …)`: it can pass on whatever the user has ever allowed 0x to take. */
const EXEC = '0x2213bc0b';

function takesOthers(call: QuotedCall, { sold, amountBase }: Sale): boolean {
  if (selectorOf(call) !== EXEC) return false;
  const wordAt = (at: number) => call.data.slice(10 + 64 * at, 74 + 64 * at).toLowerCase();
  const token = wordAt(1).slice(24);
  const amount = BigInt(`0x0${wordAt(2)}`);
  if (amount === 0n) return false;
  if (sold.native) return !isCoin(`0x${token}`);
  return `0x${token}` !== sold.contract || amount > BigInt(amountBase);
}

/** By the names that contracts know a chain's own coin by. */
const isCoin = (token: string): boolean => /^0x(0{40}|e{40})$/i.test(token);

const isSame = (address: string, wanted = ''): boolean =>
  address.toLowerCase() === wanted.toLowerCase();

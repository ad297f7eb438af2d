import { base58 } from '@scure/base';
import { getSolAccounts } from '../../chains/solana/client.ts';
import {
  isTokenProgram,
  SYSTEM_PROGRAM,
  TOKEN_PROGRAM,
  TOKEN22_PROGRAM,
} from '../../chains/solana/programs.ts';
import { bytesToHex } from '../../core/bytes.ts';
import { en } from '../../core/text.ts';
import { ExchangeError, MOVED } from '../exchange-error.ts';
import { isPlainSwap } from './is-plain-swap.ts';
import { WRAPPED_SOL_MINT } from './mints.ts';
import {
  type AccountRights,
  readRights,
  readTokenRights,
  type SimulatedAccount,
  simulate,
  type TokenHolding,
  WouldFail,
} from './simulate.ts';
import type { UnsignedSwap } from './unsigned-swap.ts';

/** The terms that the user has approved, in base units. */
export type SwapTerms = {
  readonly address: string;
  readonly inputMint: string;
  readonly outputMint: string;
  /** The highest amount that may leave the wallet. */
  readonly sellAmount: bigint;
  /** The lowest amount that must arrive. */
  readonly minBuyAmount: bigint;
};

const CONTROLLING_PROGRAMS: readonly string[] = [
  'Stake11111111111111111111111111111111111111',
  SYSTEM_PROGRAM,
  TOKEN_PROGRAM,
  TOKEN22_PROGRAM,
];
const TOKEN_ACCOUNT_BYTES = 165;

/** The transaction fee and the deposits for two new accounts, in lamports. */
const USUAL_COSTS = 4_100_000n;
/** The highest costs that a swap may have in fees and account deposits: 0.01 SOL. */
export const MOST_COSTS = 10_000_000n;

const MORE_THAN_SWAP = en("This swap does more than swap, so it can't be approved.");
const OTHER_TERMS = en('The swap would do more than you have agreed to, so nothing was signed.');

const NO_COSTS = en('Insufficient funds for the network fee.');

/**
 * Checks a transaction that the swap service has built, by its instructions and by simulating it on the
 * network. Throws unless it does what the user has approved and leaves nobody with a right to take more
 * later.
 */
export async function checkSwap(
  transaction: string,
  { keys, instructions }: Pick<UnsignedSwap, 'keys' | 'instructions'>,
  terms: SwapTerms,
): Promise<void> {
  try {
    // The first simulation finds the accounts that change, the second one reads who controls the user's
    // accounts afterwards.
    const touched = (await simulate(transaction, keys)).accounts;
    const touchedKeys = touched.map(({ key }) => key);
    // The simulation only counts what the wallet and its token accounts lose. Another instruction could take
    // something else that the user's key controls.
    if (!isPlainSwap(instructions, touchedKeys, terms.address)) {
      throw new ExchangeError(MORE_THAN_SWAP);
    }
    const ownKeys = [terms.address, ...ownTokenAccounts(touched, terms.address)];
    const [rightsNow, { accounts, rights: ownRightsAfter }] = await Promise.all([
      readRights(touchedKeys),
      simulate(transaction, keys, ownKeys),
    ]);
    const ownRightsNow = ownKeys.map((key) => rightsNow[touchedKeys.indexOf(key)] ?? null);
    const areRightsKept = ownRightsAfter.every((after, at) =>
      keepsRights(ownRightsNow[at] ?? null, after, terms),
    );
    const touchesOthers = rightsNow.some(
      (account, at) =>
        !ownKeys.includes(touchedKeys[at] ?? '') && isControlledBy(account, terms.address),
    );
    if (!areRightsKept || touchesOthers || !keepsTerms(accounts, terms)) {
      throw new ExchangeError(OTHER_TERMS);
    }
  } catch (error) {
    if (!(error instanceof WouldFail)) throw error;
    throw new ExchangeError((await canPayCosts(terms)) ? MOVED : NO_COSTS, { cause: error });
  }
}

/** Called after a failed simulation, to tell a lack of SOL for fees from a changed price. */
async function canPayCosts({ address, inputMint, sellAmount }: SwapTerms): Promise<boolean> {
  const [wallet] = await getSolAccounts([address]);
  const sold = inputMint === WRAPPED_SOL_MINT ? sellAmount : 0n;
  return (wallet?.lamports ?? 0n) - sold >= USUAL_COSTS;
}

/**
 * Whether the user's key controls this account: staked coins, a nonce account, or tokens of another owner
 * that the key may spend. No swap may change one.
 */
function isControlledBy(account: AccountRights | null, address: string): boolean {
  if (!account || !CONTROLLING_PROGRAMS.includes(account.program)) return false;
  // A shorter account of a token program defines a token, and may name the user as its issuer.
  if (isTokenProgram(account.program) && account.data.length < TOKEN_ACCOUNT_BYTES) return false;
  return bytesToHex(account.data).includes(bytesToHex(base58.decode(address)));
}

const ownTokenAccounts = (accounts: readonly SimulatedAccount[], address: string) =>
  accounts.filter((account) => isOwn(account, address)).map(({ key }) => key);

/** Whether the user owns the token account before or after the transaction. */
const isOwn = ({ tokens }: SimulatedAccount, address: string): boolean =>
  tokens.before?.holder === address || tokens.after?.holder === address;

/** Whether no more leaves the wallet than approved, and no less arrives. */
function keepsTerms(accounts: readonly SimulatedAccount[], terms: SwapTerms): boolean {
  const { address, inputMint, outputMint, sellAmount, minBuyAmount } = terms;
  const gains = gainsOf(accounts, address);
  const leastGainOf = (mint: string): bigint =>
    (mint === outputMint ? minBuyAmount : 0n) -
    (mint === inputMint ? sellAmount : 0n) -
    (mint === WRAPPED_SOL_MINT ? MOST_COSTS : 0n);
  return [...gains.keys(), outputMint].every(
    (mint) => (gains.get(mint) ?? 0n) >= leastGainOf(mint),
  );
}

/**
 * The change in the user's balance of each mint. Wrapped SOL is held both as tokens and as lamports of its
 * account, so both are counted as SOL.
 */
function gainsOf(
  accounts: readonly SimulatedAccount[],
  address: string,
): ReadonlyMap<string, bigint> {
  const gains = new Map<string, bigint>();
  const add = (mint: string, amount: bigint) => gains.set(mint, (gains.get(mint) ?? 0n) + amount);
  const isCounted = (holding: TokenHolding | null): holding is TokenHolding =>
    holding?.holder === address && holding.mint !== WRAPPED_SOL_MINT;
  for (const account of accounts) {
    const { key, lamports, tokens } = account;
    if (key === address || isOwn(account, address)) {
      add(WRAPPED_SOL_MINT, lamports.after - lamports.before);
    }
    if (isCounted(tokens.before)) add(tokens.before.mint, -tokens.before.amount);
    if (isCounted(tokens.after)) add(tokens.after.mint, tokens.after.amount);
  }
  return gains;
}

function keepsRights(
  before: AccountRights | null,
  after: AccountRights | null,
  { address }: SwapTerms,
): boolean {
  if (!after) return true;
  // An account with data could be controlled by somebody whom the data names.
  if (!isTokenProgram(after.program)) {
    return after.program === SYSTEM_PROGRAM && after.data.length === 0;
  }
  const now = readTokenRights(after);
  const then = before && isTokenProgram(before.program) ? readTokenRights(before) : null;
  const hasOldDelegate = now.delegate === then?.delegate && now.delegated <= then.delegated;
  return (
    now.holder === address &&
    (now.delegate === null || hasOldDelegate) &&
    (now.closer === null || now.closer === then?.closer)
  );
}

import { base58 } from '@scure/base';
import { readBase, readList } from '../../chains/answers.ts';
import { readRpc } from '../../chains/json-rpc.ts';
import { b64decodeBytes } from '../../core/bytes.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';

/** What an account of the transaction had before, and would have after it. */
export type Change<Value> = { readonly before: Value; readonly after: Value };

export type TokenHolding = {
  readonly mint: string;
  readonly holder: string;
  readonly amount: bigint;
};

export type SimulatedAccount = {
  readonly key: string;
  readonly lamports: Change<bigint>;
  readonly tokens: Change<TokenHolding | null>;
};

/** Who decides over an account, beside what it holds. */
export type AccountRights = {
  /** The program that it belongs to. */
  readonly program: string;
  readonly data: Uint8Array;
};

type Simulation = {
  readonly accounts: readonly SimulatedAccount[];
  /** Of the addresses that were asked for; null for what is closed. */
  readonly rights: readonly (AccountRights | null)[];
};

/** The network refuses the transaction, most often because the price has moved. */
export class WouldFail extends Error {
  override readonly name = 'WouldFail';
}

/**
 * What the transaction would do now, as a node tells it. `keys` are those that it names, `asked` the accounts
 * whose rights after it are wanted.
 */
export async function simulate(
  transaction: string,
  keys: readonly string[],
  asked: readonly string[] = [],
): Promise<Simulation> {
  const options = {
    encoding: 'base64',
    commitment: 'confirmed',
    sigVerify: false,
    // A node that is behind doesn't know the newest one yet.
    replaceRecentBlockhash: true,
    ...(asked.length > 0 && { accounts: { encoding: 'base64', addresses: asked } }),
  };
  const answer = fieldsOf(await call('simulateTransaction', [transaction, options]));
  const result = fieldsOf(answer.value);
  if (result.err) throw new WouldFail(JSON.stringify(result.err));
  const { writable = [], readonly = [] } = fieldsOf(result.loadedAddresses);
  const allKeys = [...keys, ...readList(writable), ...readList(readonly)].map(String);
  const before = readBalances(result.preBalances, result.preTokenBalances, allKeys.length);
  const after = readBalances(result.postBalances, result.postTokenBalances, allKeys.length);
  return {
    accounts: allKeys.map((key, at) => ({
      key,
      lamports: { before: before.lamports[at] ?? 0n, after: after.lamports[at] ?? 0n },
      tokens: { before: before.tokens.get(at) ?? null, after: after.tokens.get(at) ?? null },
    })),
    rights: asked.length > 0 ? readAccounts(result.accounts, asked.length) : [],
  };
}

/** All that says who decides over a token's account, or over staked coins, is at the beginning. */
const RIGHTS = { offset: 0, length: 165 };

/** Accounts as they are now, with the beginning of their data. */
export async function readRights(
  addresses: readonly string[],
): Promise<readonly (AccountRights | null)[]> {
  const options = { encoding: 'base64', commitment: 'confirmed', dataSlice: RIGHTS };
  const answer = fieldsOf(await call('getMultipleAccounts', [addresses, options]));
  return readAccounts(answer.value, addresses.length);
}

const call = (method: string, params: readonly unknown[]) =>
  readRpc({ hosts: settings.solanaRpc, method, params });

/** Throws unless every account's balance is told: a missing one could be the one that is emptied. */
function readBalances(lamports: unknown, tokens: unknown, count: number) {
  const list = readList(lamports).map(readBase);
  if (list.length !== count) throw new Error('not the balances of the transaction');
  const holdings = readList(tokens).map((entry): [number, TokenHolding] => {
    const { accountIndex, mint, owner, uiTokenAmount } = fieldsOf(entry);
    const amount = readBase(fieldsOf(uiTokenAmount).amount);
    return [Number(accountIndex), { mint: String(mint), holder: String(owner), amount }];
  });
  return { lamports: list, tokens: new Map(holdings) };
}

function readAccounts(value: unknown, count: number): readonly (AccountRights | null)[] {
  const accounts = readList(value);
  if (accounts.length !== count) throw new Error('not the accounts that were asked for');
  return accounts.map((account) => {
    if (account === null) return null;
    const { owner, data, lamports } = fieldsOf(account);
    if (typeof owner !== 'string') throw new Error('no account');
    // A closed account is told as an empty one.
    if (readBase(lamports) === 0n) return null;
    return { program: owner, data: b64decodeBytes(String(readList(data)[0])) };
  });
}

/** The fields in the data of a token's account that say who may take from it. */
export function readTokenRights({ data }: AccountRights) {
  const view = new DataView(data.buffer, data.byteOffset, data.byteLength);
  const keyAt = (at: number) => base58.encode(data.slice(at, at + 32));
  const optionalKeyAt = (at: number) => (view.getUint32(at, true) === 0 ? null : keyAt(at + 4));
  return {
    holder: keyAt(32),
    delegate: optionalKeyAt(72),
    delegated: view.getBigUint64(121, true),
    closer: optionalKeyAt(129),
  };
}

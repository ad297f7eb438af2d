import { base58 } from '@scure/base';
import { readBase, readList } from '../../chains/answers.ts';
import { readRpc } from '../../chains/json-rpc.ts';
import { b64decodeBytes } from '../../core/bytes.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';

/** A value before and after the simulated transaction. */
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

/** The part of an account that determines who controls it. */
export type AccountRights = {
  /** The program that owns the account. */
  readonly program: string;
  readonly data: Uint8Array;
};

type Simulation = {
  readonly accounts: readonly SimulatedAccount[];
  /** In the order of the requested addresses; null for an account that is closed afterwards. */
  readonly rights: readonly (AccountRights | null)[];
};

/** The network would reject the transaction, most often because the price has moved. */
export class WouldFail extends Error {
  override readonly name = 'WouldFail';
}

/**
 * Simulates the transaction on a node. `keys` are the accounts that the transaction names. For the accounts
 * in `asked`, the result also tells who controls them afterwards.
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
    // A node that is behind doesn't know the transaction's blockhash yet.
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

/**
 * The fields that determine who controls a token account or staked coins stand at the beginning of the
 * data. The longest such account is a multisig owner of tokens, with 11 signers.
 */
const RIGHTS = { offset: 0, length: 355 };

/** The current accounts, with the beginning of their data. */
export async function readRights(
  addresses: readonly string[],
): Promise<readonly (AccountRights | null)[]> {
  const options = { encoding: 'base64', commitment: 'confirmed', dataSlice: RIGHTS };
  const answer = fieldsOf(await call('getMultipleAccounts', [addresses, options]));
  return readAccounts(answer.value, addresses.length);
}

const call = (method: string, params: readonly unknown[]) =>
  readRpc({ hosts: settings.solanaRpc, method, params });

/**
 * Throws unless the balances of all accounts are there: a missing account could be the one that is emptied.
 */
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
    // Nodes report a closed account as an account without lamports.
    if (readBase(lamports) === 0n) return null;
    return { program: owner, data: b64decodeBytes(String(readList(data)[0])) };
  });
}

/** Reads the fields of a token account that determine who may move its tokens. */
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

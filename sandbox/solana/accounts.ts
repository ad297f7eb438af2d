import { ed25519 } from '@noble/curves/ed25519.js';
import { base58 } from '@scure/base';
import { solCreateWithSeed } from '../../src/chains/solana/nonce.ts';
import { associatedTokenAddress } from '../../src/chains/solana/pda.ts';
import {
  ATA_PROGRAM,
  SYSTEM_PROGRAM,
  TOKEN_PROGRAM,
  TOKEN22_PROGRAM,
} from '../../src/chains/solana/programs.ts';
import { SOLANA_TOKENS } from '../../src/chains/solana/token-list.ts';
import { PRE_STOCKS, STABLECOINS } from '../../src/chains/solana/token-rows.ts';

/** An account as the network's runtime sees it. */
export type SolAccount = {
  readonly lamports: bigint;
  /** The program that controls the account. */
  readonly owner: string;
  readonly data: Uint8Array;
};

export type Token = {
  readonly symbol: string;
  readonly decimals: number;
  readonly program: string;
};

export const USDC = 'EPjFWdd5AufqSSqeM2qN1xzybapC8G4wEGGkZwyTDt1v';
/** The token that stands for SOL (wrapped SOL). */
export const WRAPPED_SOL = 'So11111111111111111111111111111111111111112';
const SPYX = 'XsoCS1TfEyfFhfvj8EtZ528L3CaKBDBRqRapnBbDF2W';
const CLASSIC_MINTS = new Set(STABLECOINS.map(([mint]) => mint));
/** Tokens whose issuer withholds 1 % of each payment. */
const TAXED_MINTS = new Set<string | null>(PRE_STOCKS.map(([mint]) => mint));

export const TOKENS: ReadonlyMap<string, Token> = new Map([
  [USDC, { symbol: 'USDC', decimals: 6, program: TOKEN_PROGRAM }],
  [WRAPPED_SOL, { symbol: 'WSOL', decimals: 9, program: TOKEN_PROGRAM }],
  ...Object.entries(SOLANA_TOKENS).map(([mint, { symbol, decimals }]): [string, Token] => {
    const program = CLASSIC_MINTS.has(mint) ? TOKEN_PROGRAM : TOKEN22_PROGRAM;
    return [mint, { symbol, decimals, program }];
  }),
]);

const PLAY_LAMPORTS = 40_000_000_000n;
/** The tokens of a new owner, in base units, by mint. */
const PLAY_TOKENS = { [USDC]: 250_000_000n, [SPYX]: 150_000_000n };

/** The seeds of the accounts in which the app keeps an owner's durable nonces. */
const NONCE_SEEDS = ['dadu-n0', 'dadu-n1', 'dadu-n2'];

const AMOUNT_AT = 64;
const TOKEN_BYTES = 165;
/** The bytes that Token-2022 appends: the type of the account, and the extension that fixes its owner. */
const NEWER_END = [2, 7, 0, 0, 0];

/** The program that sets how much work a transaction may do (compute budget). */
export const BUDGET_PROGRAM = 'ComputeBudget111111111111111111111111111111';
const TABLE_PROGRAM = 'AddressLookupTab1e1111111111111111111111111';
const PROGRAMS = [SYSTEM_PROGRAM, TOKEN_PROGRAM, TOKEN22_PROGRAM, ATA_PROGRAM, BUDGET_PROGRAM];
/** Whether the account comes with the runtime. */
export const isBuiltIn = (address: string): boolean =>
  PROGRAMS.includes(address) || address.startsWith('Sysvar');

/** The minimum balance of an account of this size (rent exemption). */
export const rentOf = (space: number): bigint => BigInt(128 + space) * 5080n;

export const coinAccount = (lamports: bigint): SolAccount => ({
  lamports,
  owner: SYSTEM_PROGRAM,
  data: new Uint8Array(),
});

/** The address of the account in which an owner keeps a token. */
export const tokenPlace = (owner: string, mint: string): string =>
  associatedTokenAddress(owner, mint, TOKENS.get(mint)?.program ?? TOKEN_PROGRAM);

/** `delegate` may spend the whole balance. */
export function tokenAccount(
  owner: string,
  mint: string,
  amount: bigint,
  delegate?: string,
): SolAccount {
  const program = TOKENS.get(mint)?.program ?? TOKEN_PROGRAM;
  const end = program === TOKEN22_PROGRAM ? NEWER_END : [];
  const data = new Uint8Array(TOKEN_BYTES + end.length);
  const view = new DataView(data.buffer);
  const rent = rentOf(data.length);
  data.set(base58.decode(mint));
  data.set(base58.decode(owner), 32);
  view.setBigUint64(AMOUNT_AT, amount, true);
  if (delegate) {
    data[72] = 1;
    data.set(base58.decode(delegate), 76);
    view.setBigUint64(121, amount, true);
  }
  // The account's state: initialized.
  data[108] = 1;
  data.set(end, TOKEN_BYTES);
  if (mint !== WRAPPED_SOL) return { lamports: rent, owner: program, data };
  data[109] = 1;
  view.setBigUint64(113, rent, true);
  return { lamports: rent + amount, owner: program, data };
}

const TABLE_HEAD_BYTES = 56;

/** An address lookup table. Transactions refer to its addresses to be shorter. */
export function tableAccount(addresses: readonly string[]): SolAccount {
  const data = new Uint8Array(TABLE_HEAD_BYTES + 32 * addresses.length);
  const view = new DataView(data.buffer);
  view.setUint32(0, 1, true);
  // The table was never deactivated, and all its addresses can be used.
  view.setBigUint64(4, 2n ** 64n - 1n, true);
  data[20] = addresses.length;
  for (const [at, address] of addresses.entries()) {
    data.set(base58.decode(address), TABLE_HEAD_BYTES + 32 * at);
  }
  return { lamports: rentOf(data.length), owner: TABLE_PROGRAM, data };
}

export const addressInTable = ({ data }: SolAccount, at: number): string =>
  base58.encode(data.slice(TABLE_HEAD_BYTES + 32 * at, TABLE_HEAD_BYTES + 32 * (at + 1)));

/** The tokens in a token account; for any other account its lamports. */
export function balanceOf(account: SolAccount | null): bigint {
  if (!account) return 0n;
  const { lamports, data } = account;
  if (data.length < TOKEN_BYTES) return lamports;
  return new DataView(data.buffer, data.byteOffset).getBigUint64(AMOUNT_AT, true);
}

export type Holding = Token & { readonly mint: string; readonly owner: string };

/** The token and the owner of a token account; undefined for any other account. */
export function holdingIn({ data }: SolAccount): Holding | undefined {
  if (data.length < TOKEN_BYTES) return undefined;
  const mint = base58.encode(data.slice(0, 32));
  const token = TOKENS.get(mint);
  return token && { ...token, mint, owner: base58.encode(data.slice(32, 64)) };
}

/** The account that defines a token (mint); null if the address isn't a token. */
export const mintAccount = (address: string): SolAccount | null =>
  TAXED_MINTS.has(address) ? taxedMint(address, 100) : plainMint(address);

function plainMint(address: string): SolAccount | null {
  const token = TOKENS.get(address);
  if (!token) return null;
  const data = new Uint8Array(82);
  data[44] = token.decimals;
  data[45] = 1;
  return { lamports: rentOf(data.length), owner: token.program, data };
}

/** A stock's token after dividends and splits: the shown amount is the balance times this factor. */
export function scaledMint(address: string, factor: number): SolAccount {
  const rule = new DataView(new ArrayBuffer(56));
  // The new factor has applied since the beginning, so it replaces the older one.
  rule.setFloat64(32, 1, true);
  rule.setFloat64(48, factor, true);
  return mintWithRule(address, 25, rule);
}

/**
 * A token that withholds a transfer fee, in basis points, from an epoch on. Before that epoch there is no
 * fee.
 */
export function taxedMint(address: string, basisPoints: number, epoch = 0): SolAccount {
  const rule = new DataView(new ArrayBuffer(108));
  for (const [at, since, points] of [
    [72, 0, 0],
    [90, epoch, basisPoints],
  ] as const) {
    rule.setBigUint64(at, BigInt(since), true);
    rule.setBigUint64(at + 8, 2n ** 64n - 1n, true);
    rule.setUint16(at + 16, points, true);
  }
  return mintWithRule(address, 1, rule);
}

function mintWithRule(address: string, kind: number, rule: DataView): SolAccount {
  const { data: plain, owner } = plainMint(address) as SolAccount;
  const data = new Uint8Array(TOKEN_BYTES + 1 + 4 + rule.byteLength);
  const view = new DataView(data.buffer);
  data.set(plain);
  data[TOKEN_BYTES] = 1;
  view.setUint16(TOKEN_BYTES + 1, kind, true);
  view.setUint16(TOKEN_BYTES + 3, rule.byteLength, true);
  data.set(new Uint8Array(rule.buffer), TOKEN_BYTES + 5);
  return { lamports: rentOf(data.length), owner, data };
}

/** The accounts of a new owner; none for addresses that can't have a key. */
export function playAccounts(address: string): readonly [string, SolAccount | null][] {
  try {
    ed25519.Point.fromBytes(base58.decode(address));
  } catch {
    return [];
  }
  return [
    [address, coinAccount(PLAY_LAMPORTS)],
    ...Object.entries(PLAY_TOKENS).map(([mint, amount]): [string, SolAccount] => [
      tokenPlace(address, mint),
      tokenAccount(address, mint, amount),
    ]),
    // The nonce accounts are still empty. Unless listed here, they would look like new owners with play
    // money.
    ...NONCE_SEEDS.map((seed): [string, null] => [
      solCreateWithSeed(address, seed, SYSTEM_PROGRAM),
      null,
    ]),
  ];
}

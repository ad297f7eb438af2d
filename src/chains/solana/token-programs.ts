/*
 * Finds the program that owns each token mint and remembers it in one map for as long as the
 * module is loaded. The map starts with two stablecoins and the listed stock tokens, so these are
 * never looked up. Callers get the shared map itself, which grows with later lookups.
 */
import { getSolAccounts } from './client.ts';
import { isTokenProgram, TOKEN_PROGRAM, TOKEN22_PROGRAM } from './programs.ts';
import { BACKPACK_STOCKS, PRE_STOCKS, X_STOCKS } from './token-rows.ts';

const USDC_MINT = 'EPjFWdd5AufqSSqeM2qN1xzybapC8G4wEGGkZwyTDt1v';
const USDT_MINT = 'Es9vMFrzaCERmJfrF4H2FYD4KCoNkY11McCe8BenwNYB';

/** The program of each token, by mint. */
export type TokenPrograms = ReadonlyMap<string, string>;

const programs = new Map<string, string>([
  [USDC_MINT, TOKEN_PROGRAM],
  [USDT_MINT, TOKEN_PROGRAM],
  ...[...X_STOCKS, ...BACKPACK_STOCKS, ...PRE_STOCKS].flatMap(([mint]): [string, string][] =>
    mint === null ? [] : [[mint, TOKEN22_PROGRAM]],
  ),
]);

/** Finds the programs of at most 100 tokens. The result also has all tokens that were looked up before. */
export async function findTokenPrograms(mints: readonly string[]): Promise<TokenPrograms> {
  const unknown = [...new Set(mints)].filter((mint) => !programs.has(mint));
  const accounts = await getSolAccounts(unknown);
  for (const [at, mint] of unknown.entries()) {
    // Accounts are matched to mints by position. A mint without a token program as owner isn't
    // stored, so the next call asks for it again.
    const owner = accounts[at]?.owner;
    if (isTokenProgram(owner)) programs.set(mint, owner);
  }
  return programs;
}

export async function resolveTokenProgram(mint: string): Promise<string> {
  const program = (await findTokenPrograms([mint])).get(mint);
  if (!program) throw new Error(`Not a token mint: ${mint}`);
  return program;
}

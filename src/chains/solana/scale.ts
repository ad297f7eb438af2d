import { msSince } from '../../core/ms-since.ts';
import { withLimit } from '../../core/with-limit.ts';
import { settings } from '../../settings.ts';
import { getSolTokenRules } from './client.ts';
import { TOKEN_PROGRAM, TOKEN22_PROGRAM } from './programs.ts';
import { findTokenPrograms } from './token-programs.ts';
import { findRule, SCALED } from './token-rules.ts';

/**
 * The factor between the raw amount of a token and the amount that wallets show, in parts of `ONE`.
 * Tokenized stocks change it with each dividend or split. Users always mean the scaled amount.
 */
export type SolScale = bigint;

export const ONE: SolScale = 10n ** 12n;

export const toShown = (held: bigint, scale: SolScale): bigint => (held * scale) / ONE;

/**
 * The raw amount for a shown one. It is rounded up, so that the recipient never sees less than was
 * promised.
 */
export const toHeld = (shown: bigint, scale: SolScale): bigint =>
  (shown * ONE + scale - 1n) / scale;

const FRESH_MS = 600_000;
const known = new Map<string, { readonly rules: Uint8Array; readonly readAt: number }>();

/**
 * The factors of at most 100 tokens, by mint; null for a token that can't be read. A change that was
 * announced takes effect at its time, also if the token was read before.
 */
export async function findSolScales(
  mints: readonly string[],
): Promise<(mint: string) => SolScale | null> {
  const programs = await findTokenPrograms(mints);
  const newer = [...new Set(mints)].filter((mint) => programs.get(mint) === TOKEN22_PROGRAM);
  const isFresh = (mint: string) => msSince(known.get(mint)?.readAt ?? 0) < FRESH_MS;
  const asked = newer.filter((mint) => !isFresh(mint));
  const answers = await getSolTokenRules(asked);
  for (const [at, mint] of asked.entries()) {
    const rules = answers[at];
    if (rules) known.set(mint, { rules, readAt: Date.now() });
    // The token is unknown, perhaps because the node is behind.
    else known.delete(mint);
  }
  return (mint) => {
    if (programs.get(mint) === TOKEN_PROGRAM) return ONE;
    const rules = known.get(mint)?.rules;
    return rules ? readScale(rules) : null;
  };
}

/** How long to wait for the answers of other nodes. */
const LOOK_LIMIT_MS = 3000;

/** By mint: the rules with the last factor on which two nodes agreed. */
const confirmed = new Map<string, Uint8Array>();

/**
 * The factor for a payment. Two nodes must agree on it, so that a single node can't increase the payment. While
 * only one answers, its factor counts if two nodes have agreed on it before. Null if the factor isn't
 * confirmed.
 */
export async function confirmSolScale(mint: string): Promise<SolScale | null> {
  if ((await findTokenPrograms([mint])).get(mint) === TOKEN_PROGRAM) return ONE;
  const looks = settings.solanaRpc.map((host) =>
    withLimit(getSolTokenRules([mint], [host]), LOOK_LIMIT_MS, 'no answer in time'),
  );
  const answers = await Promise.all(looks.map((look) => look.catch(() => [null])));
  const [rules, ...others] = answers.flatMap(([rules]) => rules ?? []);
  if (!rules) return null;
  const scale = readScale(rules);
  if (others.some((other) => readScale(other) !== scale)) return null;
  if (others.length > 0) confirmed.set(mint, rules);
  const known = confirmed.get(mint);
  return known && readScale(known) === scale ? scale : null;
}

function readScale(rules: Uint8Array): SolScale | null {
  const rule = findRule(rules, SCALED);
  if (rule === undefined) return ONE;
  if (rule === null || rule.byteLength < 56) return null;
  // After the key of the authority: the current factor, the time of the next change, and the new factor.
  const isOver = Date.now() >= 1000 * Number(rule.getBigInt64(40, true));
  const factor = rule.getFloat64(isOver ? 48 : 32, true);
  const scale = Math.round(factor * Number(ONE));
  return scale >= 1 && Number.isFinite(scale) ? BigInt(scale) : null;
}

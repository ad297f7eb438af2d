import { msSince } from '../../core/ms-since.ts';
import { withLimit } from '../../core/with-limit.ts';
import { settings } from '../../settings.ts';
import { getSolTokenRules } from './client.ts';
import { TOKEN_PROGRAM, TOKEN22_PROGRAM } from './programs.ts';
import { findTokenPrograms } from './token-programs.ts';
import { findRule, SCALED } from './token-rules.ts';

/**
 * How much a token shows for what accounts hold of it, in parts of `ONE`. Tokens of stocks grow so with
 * each dividend, and change with a split: every wallet shows, and every user means, the scaled amount.
 */
export type SolScale = bigint;

export const ONE: SolScale = 10n ** 12n;

export const toShown = (held: bigint, scale: SolScale): bigint => (held * scale) / ONE;

/** Rounded up: whoever is paid sees no less than he was promised. */
export const toHeld = (shown: bigint, scale: SolScale): bigint =>
  (shown * ONE + scale - 1n) / scale;

const FRESH_MS = 600_000;
const known = new Map<string, { readonly rules: Uint8Array; readonly readAt: number }>();

/**
 * By mint; of at most 100. What is announced in time holds from its moment on, also when it was read before.
 * Null for a token that can't be read.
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
    // A node that is behind doesn't know it.
    else known.delete(mint);
  }
  return (mint) => {
    if (programs.get(mint) === TOKEN_PROGRAM) return ONE;
    const rules = known.get(mint)?.rules;
    return rules ? readScale(rules) : null;
  };
}

/** Nobody waits longer for a second opinion. */
const LOOK_LIMIT_MS = 3000;

/**
 * For a payment, which no single node may make larger: all that know the token have to agree. Null when
 * they don't, or when none tells.
 */
export async function confirmSolScale(mint: string): Promise<SolScale | null> {
  if ((await findTokenPrograms([mint])).get(mint) === TOKEN_PROGRAM) return ONE;
  const looks = settings.solanaRpc.map((host) =>
    withLimit(getSolTokenRules([mint], [host]), LOOK_LIMIT_MS, 'no answer in time'),
  );
  const answers = await Promise.all(looks.map((look) => look.catch(() => [null])));
  const scales = answers.flatMap(([rules]) => (rules ? [readScale(rules)] : []));
  const [first = null] = scales;
  return scales.every((scale) => scale === first) ? first : null;
}

function readScale(rules: Uint8Array): SolScale | null {
  const rule = findRule(rules, SCALED);
  if (rule === undefined) return ONE;
  if (rule === null || rule.byteLength < 56) return null;
  // After the key that may change it: the factor, and from when on which other one holds.
  const isOver = Date.now() >= 1000 * Number(rule.getBigInt64(40, true));
  const factor = rule.getFloat64(isOver ? 48 : 32, true);
  const scale = Math.round(factor * Number(ONE));
  return scale >= 1 && Number.isFinite(scale) ? BigInt(scale) : null;
}

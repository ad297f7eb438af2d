import { getSolEpoch, getSolTokenRules } from './client.ts';
import { TOKEN22_PROGRAM } from './programs.ts';
import { findTokenPrograms } from './token-programs.ts';
import { findRule, TRANSFER_FEE } from './token-rules.ts';

/** The fee that a token takes from every transfer. */
type SolTransferFee = {
  /** In hundredths of a percent. */
  readonly basisPoints: number;
  /** The maximum fee, in raw (unscaled) units. */
  readonly mostHeld: bigint;
};

/** Null for a token without a transfer fee. */
export async function getSolTransferFee(mint: string): Promise<SolTransferFee | null> {
  if ((await findTokenPrograms([mint])).get(mint) !== TOKEN22_PROGRAM) return null;
  const [rules] = await getSolTokenRules([mint]);
  if (!rules) throw new Error('a token that nobody knows');
  const rule = findRule(rules, TRANSFER_FEE);
  if (rule === undefined) return null;
  if (rule === null || rule.byteLength < 108) throw new Error('a token with half a rule');
  // After two keys and the withheld amount, there are two fees: the older one, and the newer one with its
  // first epoch.
  const isChanged = BigInt(await getSolEpoch()) >= rule.getBigUint64(90, true);
  const at = isChanged ? 90 : 72;
  const basisPoints = rule.getUint16(at + 16, true);
  return basisPoints === 0 ? null : { basisPoints, mostHeld: rule.getBigUint64(at + 8, true) };
}

/** The fee for an amount, rounded up like the network does. */
export function keptBack(held: bigint, { basisPoints, mostHeld }: SolTransferFee): bigint {
  const fee = (held * BigInt(basisPoints) + 9999n) / 10_000n;
  return fee < mostHeld ? fee : mostHeld;
}

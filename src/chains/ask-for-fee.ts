import { comeInTime } from './come-in-time.ts';
import { hostsThatAnswer } from './compare-hosts.ts';

const LIMIT_MS = 3000;

/** The lower median of the fees that a chain's hosts suggest. A single wrong host can't raise it. */
export async function askForFee(
  hosts: readonly string[],
  ask: (host: string) => Promise<bigint>,
): Promise<bigint> {
  const answers = await comeInTime(hostsThatAnswer(hosts).map(ask), LIMIT_MS);
  const fees = answers.filter((fee) => fee !== undefined).sort((a, b) => Number(a - b));
  const fee = fees[Math.floor((fees.length - 1) / 2)];
  if (fee === undefined) throw new Error('nobody tells the fee');
  return fee;
}

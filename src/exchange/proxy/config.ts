import { msSince } from '../../core/ms-since.ts';
import { readServiceAnswer } from '../ask-service.ts';
import { askProxy } from './ask-proxy.ts';

/** The swap proxy's fee and features. */
export type DexConfig = {
  readonly feeBps: number;
  /** Whether a signature can replace the token allowance, by Permit2. */
  readonly permit2Enabled: boolean;
  /** The contract that creates deposit addresses for purchases of REVIV. */
  readonly vendingForwarderFactory?: string;
  /** The owner of the accounts that receive the fee of swaps on Solana. */
  readonly feeRecipientSolana?: string;
};

const DEFAULT_FEE_BPS = 30;
const ALL_BPS = 10_000;
const LIFETIME_MS = 5 * 60_000;

let last: { readonly config: DexConfig; readonly readAt: number } | null = null;

export async function fetchDexConfig(): Promise<DexConfig> {
  if (last && msSince(last.readAt) < LIFETIME_MS) return last.config;
  const answer = await askProxy('config', {}, { timeoutMs: 12_000, retries: 1 });
  const config = readConfig(readServiceAnswer(answer, 'no configuration'));
  last = { config, readAt: Date.now() };
  return config;
}

function readConfig(answer: Readonly<Record<string, unknown>>): DexConfig {
  const { feeBps, permit2Enabled, vendingForwarderFactory, feeRecipientSolana } = answer;
  const fee = feeBps === undefined ? Number.NaN : Number(feeBps);
  return {
    feeBps: fee >= 0 && fee <= ALL_BPS ? fee : DEFAULT_FEE_BPS,
    permit2Enabled: !!permit2Enabled,
    ...(typeof vendingForwarderFactory === 'string' && { vendingForwarderFactory }),
    ...(typeof feeRecipientSolana === 'string' && { feeRecipientSolana }),
  };
}

import { compareHosts } from '../../compare-hosts.ts';
import type { TezosLimits } from '../../tezos/client.ts';
import { createAccountStates } from './account-states.ts';

export type XtzFacts = TezosLimits & {
  /** The hash of the block that the next operation must refer to. */
  readonly branch: string;
  /** True if the account's public key is known to the chain. */
  readonly revealed: boolean;
};

export const xtzStates = createAccountStates<XtzFacts>({
  async ask(address) {
    const client = await import('../../tezos/client.ts');
    await compareHosts(client.TEZOS_NODES);
    const [account, { hash: branch }, limits] = await Promise.all([
      client.getTezosAccount(address),
      client.getTezosBranch(),
      client.getTezosLimits(),
    ]);
    if (!account) return null;
    const { counter, revealed } = account;
    return { next: counter + 1n, facts: { branch, revealed, ...limits } };
  },
  parseFacts({ branch, revealed, ttlBlocks, blockDelayMs }) {
    if (typeof branch !== 'string' || typeof revealed !== 'boolean') return null;
    if (!isAboveZero(ttlBlocks) || !isAboveZero(blockDelayMs)) return null;
    return { branch, revealed, ttlBlocks, blockDelayMs };
  },
  largest: 2n ** 63n - 1n,
  staleAfterMs: 5 * 60_000,
  /** The first payment also reveals the account's public key. */
  afterPayment: (facts) => ({ ...facts, revealed: true }),
});

const isAboveZero = (value: unknown): value is number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value > 0;

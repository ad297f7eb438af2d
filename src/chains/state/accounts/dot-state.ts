/*
 * Keeps the next nonce of Polkadot accounts, together with the two version numbers of the runtime.
 * The first update loads the client.
 */
import { compareHosts } from '../../compare-hosts.ts';
import type { DotConstants } from '../../polkadot/codec.ts';
import { createAccountStates } from './account-states.ts';

export type DotFacts = DotConstants;

export const dotStates = createAccountStates<DotFacts>({
  async ask(address) {
    const client = await import('../../polkadot/client.ts');
    const { getDotConstants, getDotNextNonce, POLKADOT_NODES } = client;
    await compareHosts(POLKADOT_NODES);
    // The result is never null, so an address that was never used gets a state too. If either
    // request fails, the last state stays.
    const [next, facts] = await Promise.all([getDotNextNonce(address), getDotConstants()]);
    return { next, facts };
  },
  parseFacts: ({ specVersion, transactionVersion }) =>
    isVersion(specVersion) && isVersion(transactionVersion)
      ? { specVersion, transactionVersion }
      : null,
  largest: 2n ** 32n - 1n,
});

const isVersion = (value: unknown): value is number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= 0;

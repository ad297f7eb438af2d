import { bytesToHex } from '../../../core/bytes.ts';
import { compareHosts } from '../../compare-hosts.ts';
import { createAccountStates } from './account-states.ts';

export type DotFacts = {
  /** The hash in hex. */
  readonly genesisHash: string;
  readonly specVersion: number;
  readonly transactionVersion: number;
};

export const dotStates = createAccountStates<DotFacts>({
  async ask(address) {
    const client = await import('../../polkadot/client.ts');
    const { getDotConstants, getDotNextNonce, POLKADOT_NODES } = client;
    await compareHosts(POLKADOT_NODES);
    const [next, { genesisHash, ...versions }] = await Promise.all([
      getDotNextNonce(address),
      getDotConstants(),
    ]);
    return { next, facts: { ...versions, genesisHash: bytesToHex(genesisHash) } };
  },
  parseFacts({ genesisHash, specVersion, transactionVersion }) {
    if (typeof genesisHash !== 'string' || !/^[0-9a-f]{64}$/.test(genesisHash)) return null;
    if (!isVersion(specVersion) || !isVersion(transactionVersion)) return null;
    return { genesisHash, specVersion, transactionVersion };
  },
  largest: 2n ** 32n - 1n,
});

const isVersion = (value: unknown): value is number =>
  typeof value === 'number' && Number.isSafeInteger(value) && value >= 0;

/*
 * Keeps the next sequence number of XRP accounts, with the ledger index requested alongside it.
 */
import { compareHosts } from '../../compare-hosts.ts';
import { createAccountStates } from './account-states.ts';

export const xrpStates = createAccountStates({
  async ask(address) {
    const client = await import('../../xrp/client.ts');
    const { getXrpAccount, getXrpLedgerIndex, XRP_SERVERS } = client;
    await compareHosts(XRP_SERVERS);
    const [{ funded, sequence }, ledgerIndex] = await Promise.all([
      getXrpAccount(address, 'current'),
      getXrpLedgerIndex(),
    ]);
    // XRP reports the number that the next payment must use, so nothing is added. An unfunded
    // account gives null, which leaves the stored state alone.
    return funded ? { next: BigInt(sequence), facts: { ledgerIndex } } : null;
  },
  parseFacts: ({ ledgerIndex }) =>
    typeof ledgerIndex === 'number' && Number.isSafeInteger(ledgerIndex) && ledgerIndex > 0
      ? { ledgerIndex }
      : null,
  largest: 2n ** 32n - 1n,
});

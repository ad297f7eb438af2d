/*
 * Keeps the next sequence number of Stellar accounts.
 */
import { createAccountStates } from './account-states.ts';

export const xlmStates = createAccountStates({
  async ask(address) {
    const { getXlmAccount } = await import('../../stellar/client.ts');
    const account = await getXlmAccount(address);
    // Stellar reports the last used number: 41 gives 42.
    return account && { next: BigInt(account.sequence) + 1n, facts: {} };
  },
  parseFacts: () => ({}),
  largest: 2n ** 63n - 1n,
});

import { createAccountStates } from './account-states.ts';

export const xrpStates = createAccountStates({
  async ask(address) {
    const { getXrpAccount, getXrpLedgerIndex } = await import('../../xrp/client.ts');
    const [{ funded, sequence }, ledgerIndex] = await Promise.all([
      getXrpAccount(address, 'current'),
      getXrpLedgerIndex(),
    ]);
    return funded ? { next: BigInt(sequence), facts: { ledgerIndex } } : null;
  },
  parseFacts: ({ ledgerIndex }) =>
    typeof ledgerIndex === 'number' && Number.isSafeInteger(ledgerIndex) && ledgerIndex > 0
      ? { ledgerIndex }
      : null,
  largest: 2n ** 32n - 1n,
});

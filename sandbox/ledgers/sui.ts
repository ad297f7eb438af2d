/*
 * Answers one GraphQL query, the SUI balance of an address, from a simulated ledger, and returns
 * errors in the GraphQL form for other queries or malformed addresses.
 */
import type { Settings } from '../../src/settings.ts';
import { Ledger } from './ledger.ts';

const SUI = 1_000_000_000n;

/** The part of Sui that the app reads. There are no payments. */
export function createSui(settings: Settings) {
  const ledger = new Ledger({ playAmount: 85n * SUI, firstHeight: 200_000_000 });
  ledger.open(settings.suiGraphql, (_, exchange, seen) => {
    const { query, variables } = JSON.parse(exchange.body);
    if (!/balance\(coinType: "0x2::sui::SUI"\)\s*{\s*totalBalance/.test(query)) {
      return { data: null, errors: [{ message: 'Unknown field' }] };
    }
    if (!/^0x[\da-f]{64}$/.test(variables.owner)) {
      return { data: null, errors: [{ message: 'Invalid address' }] };
    }
    const { balance } = seen.account(variables.owner);
    // A balance of 0n is falsy, so an empty account gets null instead of "0".
    return { data: { address: { balance: balance ? { totalBalance: String(balance) } : null } } };
  });
  return ledger;
}

import type { Settings } from '../../src/settings.ts';
import { Ledger } from './ledger.ts';

const SUI = 1_000_000_000n;

/** Sui, as far as the app asks it: nobody pays here. */
export function createSui(settings: Settings) {
  const ledger = new Ledger({ playAmount: 85n * SUI, firstHeight: 200_000_000 });
  for (const url of settings.suiRpc) {
    ledger.open(url, (_, exchange) => {
      const { id, method, params } = JSON.parse(exchange.body);
      const failed = (code: number, message: string) => ({
        jsonrpc: '2.0',
        id,
        error: { code, message },
      });
      if (method !== 'suix_getBalance') return failed(-32601, 'Method not found');
      const [owner] = params;
      if (!/^0x[\da-f]{64}$/.test(owner)) return failed(-32602, 'Invalid params');
      const totalBalance = String(ledger.account(owner).balance);
      return { jsonrpc: '2.0', id, result: { coinType: '0x2::sui::SUI', totalBalance } };
    });
  }
  ledger.open(settings.suiGraphql, (_, exchange) => {
    const { query, variables } = JSON.parse(exchange.body);
    if (!/balance\(coinType: "0x2::sui::SUI"\)\s*{\s*totalBalance/.test(query)) {
      return { data: null, errors: [{ message: 'Unknown field' }] };
    }
    const { balance } = ledger.account(variables.owner);
    return { data: { address: { balance: balance ? { totalBalance: String(balance) } : null } } };
  });
  return ledger;
}

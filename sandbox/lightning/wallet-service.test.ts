/*
 * Checks the wallets through a separate client library: one wallet pays an invoice of the other,
 * whose invoice state and balance must follow.
 */
import { expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { startSandbox } from '../sandbox.ts';

test('an independent library can use the wallet with its connection code', async () => {
  const sandbox = await startSandbox();
  // The library uses the global WebSocket, which Node 20 lacks.
  class LocalSocket extends WebSocket {
    constructor(address: string) {
      // The connection goes to the local port, so the relay's name survives only in this header.
      const headers = { host: new URL(address).hostname };
      super(`ws://127.0.0.1:${sandbox.port}`, { headers });
    }
  }
  // Set before the import, in case the library reads the global while it loads.
  vi.stubGlobal('WebSocket', LocalSocket);
  const { NWCClient } = await import('@getalby/sdk/nwc');
  const [blue, green] = sandbox.services.lightning.wallets.map(
    ({ code }) => new NWCClient({ nostrWalletConnectUrl: code }),
  ) as [InstanceType<typeof NWCClient>, InstanceType<typeof NWCClient>];

  const before = await green.getBalance();
  const bill = await green.makeInvoice({ amount: 1500, description: 'rent' });
  await blue.payInvoice({ invoice: bill.invoice });
  const { payment_hash } = bill;
  expect(await green.lookupInvoice({ payment_hash })).toMatchObject({ state: 'settled' });
  // Both amounts are in millisatoshis, so no conversion is needed.
  expect((await green.getBalance()).balance).toBe(before.balance + 1500);

  blue.close();
  green.close();
  await sandbox.close();
  vi.unstubAllGlobals();
});

import { createPublicClient, createWalletClient, defineChain, http, parseGwei } from 'viem';
import { generatePrivateKey, privateKeyToAccount } from 'viem/accounts';
import { sandboxSettings } from '../../src/settings.ts';
import type { Sandbox } from '../sandbox.ts';
import { requestLocal } from '../test-client.ts';

export const RECIPIENT = '0x00000000000000000000000000000000000a11ce';

/** A new funded account, with the client of an independent library on one of the chain's nodes. */
export function openWallet(sandbox: Sandbox, id = 1, node = 0) {
  const url = sandboxSettings(sandbox.port).evmRpc[id]?.[node] ?? '';
  const network = defineChain({
    id,
    name: 'test',
    nativeCurrency: { name: 'Coin', symbol: 'COIN', decimals: 18 },
    rpcUrls: { default: { http: [url] } },
  });
  const transport = http(url, {
    fetchFn: requestLocal(sandbox.port) as typeof fetch,
    retryCount: 0,
    timeout: 3000,
  });
  const account = privateKeyToAccount(generatePrivateKey());
  const client = createPublicClient({ chain: network, transport, pollingInterval: 50 });
  const wallet = createWalletClient({ chain: network, transport, account });

  /** Signs a payment of 1 wei. Tests pass the fields that matter to them. */
  const signPayment = (changes: Record<string, unknown> = {}) =>
    account.signTransaction({
      chainId: id,
      type: 'eip1559',
      to: RECIPIENT,
      value: 1n,
      nonce: 0,
      gas: 21_000n,
      maxFeePerGas: parseGwei('100'),
      maxPriorityFeePerGas: parseGwei('30'),
      ...changes,
    } as Parameters<typeof account.signTransaction>[0]);

  return { account, client, wallet, signPayment, chain: sandbox.services.evm.chain(id) };
}

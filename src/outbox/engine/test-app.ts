import { parseGwei } from 'viem';
import { mnemonicToAccount } from 'viem/accounts';
import { vi } from 'vitest';
import type { EvmChain } from '../../../sandbox/evm/evm.ts';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import { type HttpClient, httpRequest } from '../../platform/http.ts';
import { createPhone } from '../../platform/vault/test-phone.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { passTime } from '../../wallet/test-time.ts';
import type { OutboxDraft } from './entry.ts';

const PHRASE = 'test test test test test test test test test test test junk';

/** The wallet's account with an independent signer, which stands for the user's other phone. */
export const owner = mnemonicToAccount(PHRASE);

export const ETH: SendAsset = {
  key: 'native-1',
  symbol: 'ETH',
  name: 'Ether',
  chainId: 1,
  chainLabel: 'Ethereum',
  decimals: 18,
  native: true,
  family: 'evm',
};

export const draftTo = (to: string, changes: Partial<OutboxDraft> = {}): OutboxDraft => ({
  asset: ETH,
  fromAddress: owner.address.toLowerCase(),
  to,
  amountBase: '1000',
  ...changes,
});

type AppOptions = {
  /** The keychain. The app's data gets there only when the app waits until it is saved. */
  readonly disk: { outbox: string | null; isFull?: boolean; isStuck?: boolean };
  /** How many more requests, signatures and writes the app can make. At 0 it counts as killed. */
  readonly stepsLeft?: () => number;
  /** Sends the app's requests. */
  readonly request?: HttpClient;
};

export type TestApp = Awaited<ReturnType<typeof startApp>>;

/** Starts the app as after a restart: with new modules, an open wallet, and the outbox from the keychain. */
export async function startApp({ disk, stepsLeft = () => 1, request = httpRequest }: AppOptions) {
  vi.resetModules();
  const [
    outbox,
    payments,
    evmCall,
    lock,
    network,
    balances,
    { enqueueIntent },
    { driveOutboxPump },
    http,
    registry,
  ] = await Promise.all([
    import('./outbox.ts'),
    import('./pay-now.ts'),
    import('../families/evm/evm-call.ts'),
    import('./signing-lock.ts'),
    import('./find-network.ts'),
    import('../../wallet/balances.ts'),
    import('./enqueue.ts'),
    import('./drive-pump.ts'),
    import('../../platform/http.ts'),
    import('../../wallet/registry.ts'),
  ]);
  const world = async <T>(act: () => T | Promise<T>): Promise<T> => {
    if (stepsLeft() <= 0) return new Promise(() => {});
    const result = await act();
    // The request has taken effect, but the app may end before it gets the answer.
    return stepsLeft() > 0 ? result : new Promise(() => {});
  };

  http.replaceHttpClient((url, init) => {
    const ask = () => request(url, init);
    // For a request that only reads, it makes no difference whether the app ends before or after it.
    const isQuestion = /"method":"eth_(?!sendRaw)/.test(String(init?.body));
    if (isQuestion) return stepsLeft() > 0 ? ask() : new Promise(() => {});
    return world(ask);
  });
  registry.seedFreshRegistry({ ethereum: owner.address.toLowerCase() });
  outbox.hydrateOutbox(disk.outbox);
  outbox.hydrateTombstones(null);

  const { core } = createPhone().start();
  await core.importMnemonic(PHRASE);
  let stop = () => {};
  const app = {
    ...outbox,
    ...payments,
    ...evmCall,
    ...lock,
    ...network,
    ...balances,
    core,
    registry,
    enqueue(draft: OutboxDraft): string {
      const entry = enqueueIntent(draft);
      if (!entry) throw new Error('refused');
      disk.outbox = outbox.outboxToJson();
      return entry.id;
    },
    /** Opens the wallet. From then on the outbox is sent. */
    async unlock(): Promise<string> {
      stop();
      const sessionToken = await core.unlock('Dadu App');
      stop = driveOutboxPump({
        sessionToken,
        walletCore: {
          ...core,
          signEvmTransaction: (...args) => world(() => core.signEvmTransaction(...args)),
        },
        saved: () =>
          world(() => {
            if (disk.isStuck) return new Promise<boolean>(() => {});
            if (!disk.isFull) disk.outbox = outbox.outboxToJson();
            return !disk.isFull;
          }),
      });
      return sessionToken;
    },
    retryAll(): void {
      for (const { id } of outbox.getOutbox()) outbox.retryIntent(id);
    },
    end: () => stop(),
  };
  return app;
}

/** Measured by the machine's own clock, because the test's clock runs fast while a module is loading. */
const PATIENCE_MS = 10_000;

/** Lets time pass until the condition holds. */
export async function waitUntil(isReached: () => boolean): Promise<void> {
  const startedAt = performance.now();
  for (let turns = 0; !isReached(); turns += 1) {
    const isLate = performance.now() - startedAt > PATIENCE_MS;
    if (turns > 5000 && isLate) throw new Error('waited in vain');
    await passTime(20);
  }
}

/** The payments that the recipient got or will get, without those that the chain forgot. */
export const paymentsTo = (chain: EvmChain, to: string) =>
  chain.transactions.filter(
    (tx) => tx.to === to.toLowerCase() && (tx.state === 'mined' || tx.state === 'pending'),
  );

/** The owner pays from another phone, with the account's next nonce. */
export async function payElsewhere(chain: EvmChain): Promise<void> {
  const raw = await owner.signTransaction({
    type: 'eip1559',
    chainId: 1,
    nonce: chain.nonceOf(owner.address, true),
    to: `0x${'ee'.repeat(20)}`,
    value: 1n,
    gas: 21_000n,
    maxFeePerGas: parseGwei('50'),
    maxPriorityFeePerGas: parseGwei('5'),
  });
  chain.accept(await decodeTransaction(raw, 1));
}

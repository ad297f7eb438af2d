import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { replaceHttpClient, replaceWebSocket } from '../platform/http.ts';
import { memoryTable } from '../platform/storage/table.ts';
import { ENGINES } from './engines.ts';
import { getPersistence } from './stores.ts';

/** The running subscriptions to stores. Engines listen to nothing else. */
const listening = vi.hoisted(() => new Set<() => void>());
vi.mock('../core/store.ts', async (load) => {
  const { createStore } = await load<typeof import('../core/store.ts')>();
  return {
    createStore(value: unknown) {
      const store = createStore(value);
      return {
        ...store,
        subscribe(listener: () => void) {
          const unsubscribe = store.subscribe(listener);
          const stop = () => {
            listening.delete(stop);
            unsubscribe();
          };
          listening.add(stop);
          return stop;
        },
      };
    },
  };
});
vi.mock('../platform/media/files.ts', async (load) => {
  const { createFiles } = await load<typeof import('../platform/media/files.ts')>();
  return { filesNative: createFiles(memoryTable()) };
});
vi.mock('../platform/media/peer-connection.ts', () => ({ openPeerConnection: () => null }));

beforeAll(() => getPersistence().whenRead('dadu-send-outbox'));
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const wallet = { sessionToken: 'a session', accounts: { ethereum: `0x${'5e'.repeat(20)}` } };

test.each(ENGINES)('the engine "$name" leaves nothing running after its end', async ({ start }) => {
  replaceHttpClient(() => new Promise(() => {}));
  replaceWebSocket(() => ({ close() {} }) as WebSocket);
  const run = async () => {
    const end = await start(wallet);
    await vi.advanceTimersByTimeAsync(0);
    end();
    await vi.advanceTimersByTimeAsync(0);
    expect(vi.getTimerCount()).toBe(0);
    return listening.size;
  };
  // Modules that load with the first start may keep their listeners.
  expect(await run()).toBe(await run());
});

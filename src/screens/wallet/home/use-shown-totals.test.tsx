// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { beforeAll, expect, test } from 'vitest';
import { addWallet, clearWalletRegistry, seedFreshRegistry } from '../../../wallet/registry.ts';
import { passTime } from '../../../wallet/test-time.ts';
import { startTestWorld } from '../../../wallet/test-world.ts';
import { useShownTotals } from './use-shown-totals.ts';

const world = startTestWorld();
const accounts = { ethereum: `0x${'1a'.repeat(20)}` };

beforeAll(() => {
  world.services.evm.givesPlayMoney = false;
  // The unit is 10^18 to one coin, so this is 2 coins. The 6000 expected below implies a price of
  // 3000 each.
  world.services.evm.chain(1).setBalance(accounts.ethereum, 2n * 10n ** 18n);
});

test('when the screen opens again, the total includes new money, also after a wallet was added', async () => {
  seedFreshRegistry(accounts);
  const first = renderHook(() => useShownTotals(accounts));
  await act(() => passTime(5000));
  expect(first.result.current.totalUsd).toBe(6000);
  first.unmount();

  // The minute away from the screen ages the first reading, so that the second opening has a
  // reason to read again.
  await passTime(60_000);
  world.services.evm.chain(1).setBalance(accounts.ethereum, 5n * 10n ** 18n);
  // The new wallet changes the list just before the screen opens. Its address gets no balance
  // here, so the expected 15,000 is 5 times 3000 from the old wallet alone, and proves that it was
  // read again too.
  addWallet({ coinId: 'ethereum', label: null, address: `0x${'2b'.repeat(20)}` });
  const second = renderHook(() => useShownTotals(accounts));
  await act(() => passTime(5000));
  expect(second.result.current.totalUsd).toBe(15_000);
});

test('a chain that never answers delays the total by only a few seconds', async () => {
  const owner = { ethereum: `0x${'3c'.repeat(20)}` };
  clearWalletRegistry();
  seedFreshRegistry(owner);
  world.services.evm.chain(8453).setBalance(owner.ethereum, 10n ** 18n);
  world.services.evm.chain(1).behave('silent');
  const { result } = renderHook(() => useShownTotals(owner));
  await act(() => passTime(2000));
  // At 2 seconds the hook's patience of 4 seconds isn't over. At 6 seconds it is, and the total is
  // 3000 for the one coin on chain 8453, with the silent chain counted as unavailable.
  expect(result.current.loading).toBe(true);
  await act(() => passTime(4000));
  const rest = { totalUsd: 3000, unavailableCount: 1, allUnavailable: false };
  expect(result.current).toMatchObject({ loading: false, ...rest });
  // A further minute must not change the result, whatever reads and retries have run in the
  // meantime.
  await act(() => passTime(60_000));
  expect(result.current).toMatchObject({ loading: false, ...rest });
});

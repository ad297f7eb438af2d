/*
 * Tests the EVM states against a simulated network, through the same functions that the app uses:
 * updating from nodes, typing by the user, passing a used nonce, and saving and restoring. The age
 * texts are tested at the end. The tests share one world, so a test that changes a chain's fees or
 * refusals puts them back itself; only the stored states are cleared after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { hurry } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { ageLabel } from './age-label.ts';
import { chainStateToJson, clearChainState, hydrateChainState } from './chain-state.ts';
import { getEvmState, passEvmNonce, readEvmState, setEvmState, warmEvm } from './evm-state.ts';

const world = startTestWorld();
const ADDRESS = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
const TYPED = { nonce: '7', feeShape: '1559', maxFeePerGas: '1000' } as const;
const GWEI = 1_000_000_000n;

afterEach(clearChainState);

test('the state comes from the network, but a fee above the ceiling is ignored', async () => {
  const chain = world.services.evm.chain(56);
  const { fees } = chain;
  // The quote is twice the base fee plus the tip: at first exactly the ceiling of 1000 gwei, then 1 wei more.
  chain.fees = { ...fees, baseFee: 499n * GWEI, tip: 2n * GWEI };
  await hurry(warmEvm(56, ADDRESS));
  const state = getEvmState(56, ADDRESS.toLowerCase());
  expect(state).toMatchObject({
    nonce: '0',
    feeShape: '1559',
    maxFeePerGas: String(1000n * GWEI),
  });
  chain.fees = { ...fees, baseFee: 499n * GWEI, tip: 2n * GWEI + 1n };
  await hurry(warmEvm(56, ADDRESS));
  // `toBe` compares the object itself, so this shows that nothing was stored, not even a newer
  // time.
  expect(getEvmState(56, ADDRESS)).toBe(state);
  chain.fees = fees;
});

test('a typed state can be changed by the user, but never replaces a node’s answer', async () => {
  expect(setEvmState(1, ADDRESS, { ...TYPED, maxFeePerGas: '0' })).toBe(false);
  // The same values are accepted for chain 1 below, so it is the unknown chain that is refused.
  expect(setEvmState(99, ADDRESS, TYPED)).toBe(false);
  expect(setEvmState(1, ADDRESS, TYPED)).toBe(true);
  expect(setEvmState(1, ADDRESS, { ...TYPED, nonce: '8' })).toBe(true);
  expect(getEvmState(1, ADDRESS)?.nonce).toBe('8');
  await hurry(warmEvm(1, ADDRESS));
  // The update stored a state without the typed mark, and from then on typing is refused.
  expect(setEvmState(1, ADDRESS, TYPED)).toBe(false);
  expect(getEvmState(1, ADDRESS)?.nonce).toBe('0');
});

test('a node that is behind doesn’t bring back a used nonce', async () => {
  await hurry(warmEvm(1, ADDRESS));
  // Nonce 4 is used, so the lowest free one is 5, and the stored 0 is raised to it.
  passEvmNonce(1, ADDRESS, '4');
  expect(getEvmState(1, ADDRESS)?.nonce).toBe('5');
  await hurry(warmEvm(1, ADDRESS));
  expect(getEvmState(1, ADDRESS)?.nonce).toBe('5');
});

test('throttled nodes only tell a gas price: the fee type stays as it was', async () => {
  const chain = world.services.evm.chain(1);
  await hurry(warmEvm(1, ADDRESS));
  chain.refuse('eth_feeHistory', 'request limit reached');
  // The higher base fee lets the last check prove that the update did store a new fee, and didn't
  // just fail and leave the old state.
  chain.fees = { ...chain.fees, baseFee: 9n * chain.fees.baseFee };
  const { maxFeePerGas } = getEvmState(1, ADDRESS) ?? {};
  await hurry(warmEvm(1, ADDRESS));
  expect(getEvmState(1, ADDRESS)).toMatchObject({ feeShape: '1559' });
  expect(getEvmState(1, ADDRESS)?.maxFeePerGas).not.toBe(maxFeePerGas);
  chain.refuse('eth_feeHistory', null);
  chain.fees = chain.network.fees;
});

test('damaged records are dropped, and all others restored', () => {
  const at = Date.now();
  const sound = { ...TYPED, at };
  // Only the first record is sound. The others have a nonce that isn't a number, an unknown fee
  // type, a time two hours ahead, and no state at all.
  const saved = [
    ['1:0xa', sound],
    ['1:0xb', { ...sound, nonce: 'x' }],
    ['1:0xc', { ...sound, feeShape: 'cheap' }],
    ['1:0xd', { ...sound, at: at + 2 * 60 * 60_000 }],
    ['1:0xe'],
  ];
  // Text that was cut off must neither throw nor prevent a later restore.
  hydrateChainState('{"evm":');
  hydrateChainState(JSON.stringify({ evm: saved }));
  expect(JSON.parse(chainStateToJson())).toMatchObject({ evm: [['1:0xa', sound]] });
  expect(readEvmState(1, '0xA')).toMatchObject({ stale: false, ageMs: 0 });
});

// Most ages are 1 ms below the next step: 86,399,999 ms is just under 24 hours, so it still gives
// 23 hours.
test.each([
  [59_999, 'less than a minute ago', undefined],
  [119_999, 'a minute ago', undefined],
  [3_540_000, '{n} minutes ago', '59'],
  [7_199_999, 'an hour ago', undefined],
  [86_399_999, '{n} hours ago', '23'],
  [172_799_999, 'a day ago', undefined],
  [172_800_000, '{n} days ago', '2'],
])('an age of %i ms is shown as "%s"', (ageMs, key, n) => {
  expect(ageLabel(ageMs)).toEqual({ key, ...(n && { params: { n } }) });
});

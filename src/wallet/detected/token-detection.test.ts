// @vitest-environment happy-dom
import { act, cleanup, renderHook } from '@testing-library/react';
import { encodeFunctionData, erc20Abi, parseGwei } from 'viem';
import { generatePrivateKey, privateKeyToAccount } from 'viem/accounts';
import { afterEach, beforeAll, expect, test } from 'vitest';
import { decodeTransaction } from '../../../sandbox/evm/transaction.ts';
import { readTokenItem, type TokenItem } from '../activity/activity-item.ts';
import { clearLastGood, hydrateLastGood } from '../last-good.ts';
import { addWallet, clearWalletRegistry } from '../registry.ts';
import { hurry } from '../test-time.ts';
import { startTestWorld } from '../test-world.ts';
import { hiddenKeyOf, useDetectedAssets } from './detected-assets.ts';
import { hiddenTokens } from './hidden-list.ts';
import { ensureDetected, pickNewTokens } from './token-detection.ts';

const OWN = `0x${'1a'.repeat(20)}`;
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
/**
 * Pads with `c`, a hex digit, so `contract(1)` is a valid address in lower case, the form in which
 * contracts are compared.
 */
const contract = (at: number) => `0x${String(at).padStart(40, 'c')}`;

function transfer(contractAddress: string, tokenSymbol = 'TEA', tokenDecimal = '6'): TokenItem {
  const row = {
    hash: `0x${'1'.repeat(64)}`,
    timeStamp: '1800000000',
    from: contract(99),
    to: OWN,
    value: '5',
  };
  const item = readTokenItem({ ...row, contractAddress, tokenSymbol, tokenDecimal }, 1, OWN);
  // Without this, an unreadable row could pass for a token that was rightly left out, since some
  // cases expect an empty result.
  if (!item) throw new Error('no transfer');
  return item;
}

// 40 decimals exceed the limit of 36. A row that is skipped for its empty symbol isn't marked as
// seen, so a later row of the same contract can still supply the name.
test.each([
  ['without a symbol', [transfer(contract(1), '\u0422\u0415\u0410')], []],
  ['with too many decimals', [transfer(contract(1), 'TEA', '40')], []],
  [
    'whose name is only in a later row',
    [transfer(contract(1), ''), transfer(contract(1))],
    ['TEA'],
  ],
  ['under its real name, whatever the row says', [transfer(USDC, 'USDC V2')], ['USDC']],
])('a token %s', (_, transfers, symbols) => {
  expect(pickNewTokens(transfers, []).map(({ symbol }) => symbol)).toEqual(symbols);
});

test('worthless tokens from strangers don’t push out a known token', () => {
  // Twelve strangers against a limit of eight for each chain: the last four are skipped, yet the
  // loop goes on and reaches USDC, which doesn't count towards the limit.
  const bait = Array.from({ length: 12 }, (_, at) => transfer(contract(at), `BAIT${at}`));
  const found = pickNewTokens([...bait, transfer(USDC)], []);
  expect(found.map(({ symbol }) => symbol)).toEqual([
    ...bait.slice(0, 8).map(({ tokenSymbol }) => tokenSymbol),
    'USDC',
  ]);
});

const world = startTestWorld();
beforeAll(() => world.services.explorerApi.sendBait());

async function payUsdc(): Promise<void> {
  const chain = world.services.evm.chain(1);
  const account = privateKeyToAccount(generatePrivateKey());
  chain.balanceOf(account.address);
  // The account is newly generated, so its first transaction has nonce 0.
  const raw = await account.signTransaction({
    chainId: 1,
    to: USDC,
    data: encodeFunctionData({
      abi: erc20Abi,
      functionName: 'transfer',
      args: [OWN as `0x${string}`, 5n],
    }),
    nonce: 0,
    gas: 100_000n,
    maxFeePerGas: parseGwei('100'),
    maxPriorityFeePerGas: parseGwei('1'),
  });
  chain.accept(await decodeTransaction(raw, 1));
  chain.mine();
}
// Unmounts the hook before the registry is emptied, so that no mounted component reacts to the
// clearing.
afterEach(() => {
  cleanup();
  clearWalletRegistry();
});

test('a received token is listed until the user hides it or has a wallet for it', async () => {
  await payUsdc();
  // The sweep has to end before the list is read, and the hook must ask for the same owner,
  // because the state of any other address reads as empty.
  await hurry(ensureDetected(OWN));
  const { result } = renderHook(() => useDetectedAssets(OWN));
  const symbols = () => [
    result.current.detected.map(({ symbol }) => symbol),
    result.current.hidden.map(({ symbol }) => symbol),
  ];
  // Quotation marks set the imitation apart from the real USDC, which takes its symbol from the
  // known tokens.
  expect(symbols()).toEqual([['USDC', '“USDC”', '“usdc-gift.ex”'], []]);

  // A known token has a row of its own as soon as it is worth a cent.
  act(() => hydrateLastGood(`[["1-${USDC}","10000"]]`));
  // The amount 10000 at six decimals is 0.01 USDC, just enough for a row, so the token leaves the
  // detected list.
  expect(symbols()).toEqual([['“USDC”', '“usdc-gift.ex”'], []]);
  // Brings the real USDC back to the first place, so that the second entry, taken below, is the
  // quoted imitation.
  act(clearLastGood);

  const [, bait] = result.current.detected;
  // The object in the list is a damaged entry that hydrating must skip without losing the key
  // beside it.
  act(() =>
    hiddenTokens.hydrate(JSON.stringify([{ toString: 'damaged' }, bait && hiddenKeyOf(bait)])),
  );
  act(() => void addWallet({ coinId: 'usdc-eth', chainId: 1, address: '', label: null }));
  // The real USDC is in neither list because it now has a wallet. Hiding goes by chain and
  // contract, not by symbol, so only the imitation is hidden.
  expect(symbols()).toEqual([['“usdc-gift.ex”'], ['“USDC”']]);
});

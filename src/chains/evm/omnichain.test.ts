/*
 * Checks the calldata of token sends over LayerZero and which chains may take part. One test
 * compares the built calls with viem's encoding and a fixed hash, the other asks the route helpers
 * about assets and pairs of chains. No request is made, because the results follow from the
 * settings and the table of endpoint ids.
 */
import { encodeFunctionData, keccak256, pad, parseAbi } from 'viem';
import { expect, test } from 'vitest';
import { settings } from '../../settings.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import {
  buildOftQuote,
  buildOftSend,
  isOftSource,
  oftDestChains,
  oftRouteFor,
} from './omnichain.ts';

const ABI = parseAbi([
  'function send((uint32 dstEid, bytes32 to, uint256 amountLD, uint256 minAmountLD, bytes extraOptions, bytes composeMsg, bytes oftCmd) param, (uint256 nativeFee, uint256 lzTokenFee) fee, address refund) payable',
]);
const RECIPIENT = `0x${'11'.repeat(20)}` as const;
const OWNER = `0x${'ab'.repeat(20)}` as const;
const send = { chainId: 1, toChain: 10, recipient: RECIPIENT, amount: 100000000n };

test('a send and its quote are encoded like by an independent library', () => {
  const param = {
    ...{ dstEid: 30111, to: pad(RECIPIENT), amountLD: send.amount, minAmountLD: send.amount },
    ...({ extraOptions: '0x', composeMsg: '0x', oftCmd: '0x' } as const),
  };
  const fee = { nativeFee: 123n, lzTokenFee: 0n };
  const args = [param, fee, OWNER] as const;
  // The fee of 123 wei (0x7b) appears twice: as the value of the call and as `nativeFee` in its
  // data.
  expect(buildOftSend(send, 123n, OWNER)).toEqual({
    to: settings.makerTokenAdapter,
    value: '0x7b',
    data: encodeFunctionData({ abi: ABI, args }),
  });
  expect(keccak256(buildOftQuote(send).data as `0x${string}`)).toBe(
    '0x50d9a622ea9e0ac5481faa33ea66d8b3fdbab2a7ed5f40861c26f8b89f448208',
  );
  expect(() => buildOftQuote({ ...send, amount: 0n })).toThrow('amount must be positive');
  expect(() => buildOftQuote({ ...send, recipient: '0x12' })).toThrow('invalid address: 0x12');
});

test('only the maker’s own token can be sent, and only between chains that support it', () => {
  const reviv = { symbol: 'REVIV', chainId: 1, contract: settings.makerToken[1] } as SendAsset;
  expect(isOftSource(reviv)).toBe(true);
  expect(isOftSource({ ...reviv, contract: OWNER })).toBe(false);
  expect(isOftSource({ ...reviv, chainId: 8453, contract: settings.makerToken[8453] })).toBe(false);
  // Chain 1 is no destination of itself, 8453 isn't listed, and neither is 130, although it has an
  // endpoint id.
  expect([
    oftRouteFor(1, 10),
    oftRouteFor(1, 1),
    oftRouteFor(1, 8453),
    oftRouteFor(1, 130),
  ]).toEqual([true, false, false, false]);
  // Integer keys of an object come in ascending order, so the list is sorted, without 10 itself.
  expect(oftDestChains(10)).toEqual([1, 56, 143, 146, 5000, 9745, 42161, 43114, 59144, 80094]);
});

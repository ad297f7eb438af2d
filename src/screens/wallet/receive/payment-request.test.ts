/*
 * Checks how amounts and addresses become the text of a receive QR code. Amounts are tested alone
 * first, then inside whole requests. EVM requests are read back with the app's own scanner and the
 * others with the URL parser, so the tests cover what a reader gets from the code.
 */
import { getAddress, parseEther } from 'viem';
import { expect, test } from 'vitest';
import { parseScannedEvm } from '../../../ui/qr/parse-scanned.ts';
import { COIN_META } from './coin-meta.ts';
import { encodeAmount, encodeRequest } from './payment-request.ts';

const EVM_ADDRESS = '0x52908400098527886e0f7030069857d2e4169ee7';
const BTC_ADDRESS = 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq';
const BCH_ADDRESS = 'qpm2qsznhks23z7629mms6s4cwef74vcwvy22gdx6a';

// All rows pass 18 decimals, but only "ethereum" uses them. "1.1234567891234567891" has 19 digits
// after the point and loses the last one; "0.0000000000000000001" is cut to zero and so is no
// amount.
test.each([
  ['bitcoin', '1.50', '1.5'],
  ['bitcoin', ' 2. ', '2'],
  ['bitcoin', '0.123456789', '0.123456789'],
  ['litecoin', '007', '007'],
  ['bitcoin', '100', '100'],
  ['bitcoin', '.5', null],
  ['bitcoin', '0,5', null],
  ['bitcoin', '1e3', null],
  ['bitcoin', '0.000', null],
  ['bitcoin', '00', null],
  ['bitcoin', '', null],
  ['ethereum', '.5', '500000000000000000'],
  ['ethereum', '1.1234567891234567891', '1123456789123456789'],
  ['ethereum', '0.0000000000000000001', null],
  ['ethereum', '0,5', null],
  ['ethereum', '-1', null],
  ['ethereum', '.', null],
])('a "%s" request writes the typed amount %j as %s', (scheme, text, amount) => {
  expect(encodeAmount(text, 18, scheme)).toBe(amount);
});

test.each([1, 8453])(
  'a wallet reads address, wei and chain %i out of an EVM request',
  (chainId) => {
    const code = encodeRequest(EVM_ADDRESS, '1.5', COIN_META.ethereum ?? {}, chainId);
    expect(parseScannedEvm(code)).toEqual({
      address: getAddress(EVM_ADDRESS),
      amountBaseWei: String(parseEther('1.5')),
      ...(chainId !== 1 && { chainId }),
    });
  },
);

test.each([
  ['bitcoin', 'bitcoin:', BTC_ADDRESS, BTC_ADDRESS],
  ['bitcoin-cash', 'bitcoincash:', BCH_ADDRESS, BCH_ADDRESS],
  ['bitcoin-cash', 'bitcoincash:', `bitcoincash:${BCH_ADDRESS}`, BCH_ADDRESS],
])('a %s request has "%s" only once, in front of %s', (coinId, scheme, address, bare) => {
  // If the scheme were written twice, the second one would turn up in the pathname.
  const link = new URL(encodeRequest(address, '0.0015', COIN_META[coinId] ?? {}));
  expect(link.protocol).toBe(scheme);
  expect(link.pathname).toBe(bare);
  expect([...link.searchParams]).toEqual([['amount', '0.0015']]);
});

test.each([
  ['the address with its checksum', 'ethereum', EVM_ADDRESS, '', getAddress(EVM_ADDRESS)],
  ['the address, if the coin has no requests', 'solana', 'So1ana', '1', 'So1ana'],
  ['a watched text, even if it is no address', 'ethereum', 'my wallet', '', 'my wallet'],
  ['nothing, if there is no address', 'ethereum', '', '1', ''],
])('without a request the QR code holds %s', (_, coinId, address, amount, code) => {
  // For "solana" the amount "1" is ignored, because that coin has no scheme to write a request
  // with.
  expect(encodeRequest(address, amount, COIN_META[coinId] ?? {})).toBe(code);
});

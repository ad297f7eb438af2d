import {
  Address,
  beginCell,
  internal,
  Cell as LibraryCell,
  loadMessage,
  storeMessage,
} from '@ton/core';
import { keyPairFromSeed, sign } from '@ton/crypto';
import { WalletContractV4 } from '@ton/ton';
import { expect, test } from 'vitest';
import { bytesToHex } from '../../core/bytes.ts';
import { isValidTonAddress, spellTonAddress, tonFriendlyDecode } from './address.ts';
import { hashCell, serializeBoc } from './cell.ts';
import {
  buildTonBody,
  buildTonExternal,
  buildTonSigningMessage,
  tonMessageHash,
  tonStateInitHash,
} from './wallet.ts';

const keys = keyPairFromSeed(Buffer.alloc(32, 5));
const wallet = WalletContractV4.create({ workchain: 0, publicKey: keys.publicKey });
const friend = Address.parse('EQCD39VS5jcptHL8vMjEXrzGaRcCVYto7HUn4bpAOg8xqB2N');

// The amounts vary the length prefix: 1 takes 1 byte, 1_500_000_000 takes 4, and 2^100 has 26 hex
// digits, so 13 bytes. 2^32 - 1 is the largest sequence number that fits its 32 bits.
test.each([
  [0n, 1n, true],
  [7n, 1_500_000_000n, false],
  [2n ** 32n - 1n, 2n ** 100n, true],
])(
  "the wallet's own library makes the same message: number %s, %s nanotons",
  async (...payment) => {
    const [seqno, valueNano, bounce] = payment;
    const timeoutSec = 1_900_000_000;
    const from = tonStateInitHash(keys.publicKey);
    const transfer = { from, to: friend.hash, valueNano, bounce, seqno, timeoutSec };
    const signing = buildTonSigningMessage(transfer);
    // Ed25519 signatures are deterministic, so the same key and hash give the same 64 bytes in the
    // library's body.
    const body = buildTonBody(signing, sign(Buffer.from(hashCell(signing)), keys.secretKey));
    const expected = await wallet.createTransfer({
      seqno: Number(seqno),
      secretKey: keys.secretKey,
      timeout: timeoutSec,
      sendMode: 3 as never,
      messages: [internal({ to: friend, value: valueNano, bounce })],
    });
    expect(bytesToHex(hashCell(body))).toBe(expected.hash().toString('hex'));

    for (const owner of [undefined, keys.publicKey]) {
      const bag = Buffer.from(serializeBoc(buildTonExternal(from, body, owner)));
      const [root = LibraryCell.EMPTY] = LibraryCell.fromBoc(bag);
      const message = loadMessage(root.beginParse());
      expect(message.info.dest?.toString()).toBe(wallet.address.toString());
      expect(message.body.equals(expected)).toBe(true);
      // Without an owner both sides are undefined: the message has no `init`, and `owner && true`
      // keeps the undefined.
      expect(message.init?.code?.equals(wallet.init.code)).toBe(owner && true);
      expect(message.init?.data?.equals(wallet.init.data)).toBe(owner && true);
      // Dropping `init` and forcing the body into a reference gives one hash for both owners.
      const plain = beginCell().store(storeMessage({ ...message, init: null }, { forceRef: true }));
      const hash = plain.endCell().hash().toString('hex');
      expect(bytesToHex(tonMessageHash(from, body))).toBe(hash);
    }
  },
);

test('only ordinary accounts on the main network are valid, and all spellings are the same address', () => {
  const ours = friend.toString({ bounceable: false });
  const spellings = [friend.toString(), friend.toString({ urlSafe: false }), friend.toRawString()];
  for (const text of spellings) expect(spellTonAddress(text)).toBe(ours);
  expect(tonFriendlyDecode(` ${friend}`)).toMatchObject({ bounceable: true });
  expect(tonFriendlyDecode(ours)).toMatchObject({ bounceable: false });
  // In order: test network, workchain -1, damaged checksum, missing first character, no text.
  const others = [
    friend.toString({ testOnly: true }),
    new Address(-1, friend.hash).toString(),
    ours.replace(/..$/, 'AA'),
    ours.slice(1),
    '',
  ];
  for (const text of others) expect(isValidTonAddress(text)).toBe(false);
});

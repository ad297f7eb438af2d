/*
 * Checks that a transfer search that broke off resumes from its saved bounds, and drops a bound
 * whose block has been replaced. A fake node serves both runs. Its variables decide how many
 * requests succeed, which fork it is on and where the nonce passes 5.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { findDotTransfer } from './client.ts';

const SENDER = '15oF4uVJwmo4TdGW7VfQxNLavjCXviqxT9S1MgbjMNHr6Sp5';

/** An account in the chain's storage format: the nonce in the first 4 bytes, and zeros. */
const accountWith = (nonce: number) => `0x0${nonce}`.padEnd(162, '0');

test('an interrupted search continues where it stopped, without blocks replaced by a reorg', async () => {
  // One answer goes to the header (0x6e, height 110), and two each to heights 110, 109, 107 and
  // 103. The request for 105, the middle of 103 and 107, then fails.
  let answersLeft = 9;
  let fork = 'old';
  let landedAt = 107;
  const asked: string[] = [];
  const hashOf = (height: number) => `${height < 105 ? 'old' : fork} ${height}`;
  replaceHttpClient(async (_, init) => {
    if (answersLeft <= 0) throw new Error('the network is gone');
    answersLeft -= 1;
    const { method, params } = JSON.parse(String(init?.body));
    const [first, block = ''] = params;
    asked.push(`${method} ${method === 'state_getStorage' ? block : first}`);
    const isLater = Number(String(block).split(' ')[1]) >= landedAt;
    const results: Readonly<Record<string, unknown>> = {
      chain_getHeader: { number: '0x6e' },
      chain_getBlockHash: hashOf(first),
      state_getStorage: accountWith(isLater ? 6 : 5),
      chain_getBlock: { block: { extrinsics: [] } },
    };
    return Response.json({ result: results[method] });
  });
  const find = () => findDotTransfer('ab', { sender: SENDER, nonce: 5n });
  await expect(find()).rejects.toThrow('gone');
  expect(asked.at(-1)).toBe('state_getStorage old 103');

  // Block 107 now has another hash and is dropped, while 103 is kept. The search goes on with 110,
  // 106, 108 and 107.
  [answersLeft, fork, landedAt] = [100, 'new', 108];
  asked.length = 0;
  await find();
  expect(asked.at(-1)).toBe('chain_getBlock new 108');
  expect(asked).not.toContain('state_getStorage old 103');
});

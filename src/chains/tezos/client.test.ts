import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { getTezosLimits } from './client.ts';

test.each([
  // As the network's nodes give it, between a hundred others.
  [{ max_operations_time_to_live: 450, minimal_block_delay: '6' }, 450, 6000],
  // Under a new name: no payment may be called dead too early.
  [{ minimal_block_delay: '6' }, 1000, 6000],
])('how long an operation can land: %j', async (constants, ttlBlocks, blockDelayMs) => {
  replaceHttpClient(async () => Response.json(constants));
  expect(await getTezosLimits()).toEqual({ ttlBlocks, blockDelayMs });
});

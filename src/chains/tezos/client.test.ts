import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import { getTezosLimits } from './client.ts';

test.each([
  // The real answer has about a hundred more constants.
  [{ max_operations_time_to_live: 450, minimal_block_delay: '6' }, 450, 6000],
  // If the constant is missing or renamed, the longest lifetime is used, so that no payment counts as
  // expired too early.
  [{ minimal_block_delay: '6' }, 1000, 6000],
])('how long an operation stays valid: %j', async (constants, ttlBlocks, blockDelayMs) => {
  replaceHttpClient(async () => Response.json(constants));
  expect(await getTezosLimits()).toEqual({ ttlBlocks, blockDelayMs });
});

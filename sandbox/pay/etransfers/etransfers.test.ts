/*
 * Tests transfers from both sides against one running sandbox. `ask` sends the sender's requests
 * straight to the service, while `knock` posts to the transfer's link over HTTP as the app would.
 * The tests share the sandbox's records, so the order of the tests and the choice of tokens
 * matter.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { sandboxSettings } from '../../../src/settings.ts';
import { type Sandbox, startSandbox } from '../../sandbox.ts';
import { requestLocal } from '../../test-client.ts';

const ANN = 'ann@example.com';
/**
 * Forty hexadecimal digits after the prefix, the form that `create` demands.
 */
const TOKEN = `st_${'1'.repeat(40)}`;
const ORDER = {
  ...{ function: 'etransfer-create', email: 'bob@example.com', amount: '20', asset: 'usdc_base' },
  ...{ expiry: '7d', mode: 'intent', token: TOKEN, coded: '1', passphrase: '4711' },
  sender_address: `0x${'a'.repeat(40)}`,
};

let sandbox: Sandbox;
beforeAll(async () => {
  sandbox = await startSandbox();
});
afterAll(() => sandbox.close());

const ask = (fields: Readonly<Record<string, string>>) =>
  sandbox.services.etransfers.ask(ANN, String(new URLSearchParams(fields)));

async function knock(fields: Readonly<Record<string, string>>, host = 'app.dadu.localhost') {
  // Read at each call, because the port is known only after `beforeAll`.
  const { payOrigin } = sandboxSettings(sandbox.port);
  const answer = await requestLocal(sandbox.port)(`${payOrigin}/transfer/${TOKEN}`, {
    method: 'POST',
    body: String(new URLSearchParams(fields)),
    headers: {
      'content-type': 'application/x-www-form-urlencoded',
      origin: `http://${host}:${sandbox.port}`,
    },
  });
  // Any other status is returned as a bare number, so a test can compare it with 400.
  return answer.status === 200 ? answer.json() : answer.status;
}

// Each row spoils one field of a valid order. "0.0000001" has seven decimals, but USDC has six. A
// refused order leaves no record, so the next test can still use TOKEN.
test.each<[Partial<typeof ORDER>, string]>([
  [{ amount: '0.0000001' }, 'Enter a valid amount.'],
  [{ amount: '1e3' }, 'Enter a valid amount.'],
  [{ asset: 'gold' }, 'This asset cannot be sent.'],
  [{ email: 'bob' }, 'Enter a valid email address.'],
  [{ token: 'st_1' }, 'The transfer has no valid token.'],
  [{ sender_address: '' }, 'The transfer has no sender.'],
])('a transfer with %o is refused', (changes, error) => {
  expect(ask({ ...ORDER, ...changes })).toMatchObject({ success: false, response: { error } });
});

test('a transfer is made once, and locked after five wrong security codes', async () => {
  // The second request finds the token and returns the existing transfer, so there is still just
  // one e-mail.
  expect(ask(ORDER)).toEqual(ask(ORDER));
  expect(sandbox.services.etransfers.emails).toHaveLength(1);
  expect(await knock({ action: 'open' }, 'evil.localhost')).toBe(400);
  expect(await knock({ action: 'open' })).toEqual({
    success: true,
    response: { status: 'open', need_passphrase: true },
  });
  // The earlier request without a code was not counted, so exactly these five reach the limit.
  for (let tries = 0; tries < 5; tries += 1) {
    expect(await knock({ action: 'open', passphrase: '1' })).toMatchObject({ success: false });
  }
  // Even the right code no longer opens the transfer.
  expect(await knock({ action: 'open', passphrase: '4711' })).toMatchObject({
    response: { status: 'locked' },
  });
  ask({ function: 'etransfer-unlock', token: TOKEN });
  expect(await knock({ action: 'open', passphrase: '4711' })).toMatchObject({
    response: { status: 'open', amount: '20' },
  });
});

test('a late report from a phone doesn’t reopen a cancelled transfer', () => {
  // A token of its own, because TOKEN already belongs to the transfer of the test above.
  const token = `st_${'2'.repeat(40)}`;
  ask({ ...ORDER, token });
  ask({ function: 'etransfer-cancel', token });
  ask({ function: 'etransfer-release-report', token, outcome: 'insufficient' });
  expect(sandbox.services.etransfers.find(token)?.status).toBe('cancelled');
});

// @vitest-environment happy-dom

import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { CHAIN_RPC } from '../../../chains/evm/rpc.ts';
import { namehash } from '../../../chains/names.ts';
import { PayRequests } from '../../../core/web-views/ask-pay.tsx';
import { takeDecimalKey } from '../../../outbox/form/take-decimal-key.ts';
import { replaceHttpClient } from '../../../platform/http.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { setEtrHolds } from '../../../wallet/holds.ts';
import { lastGoodAssets } from '../../../wallet/last-good.ts';
import { SendScreen } from './SendScreen.tsx';

/**
 * An address has 20 bytes, here the same one repeated. Sender and recipient differ, so a mix-up of
 * the two shows.
 */
const OWN = `0x${'aa'.repeat(20)}`;
const FRIEND = `0x${'bb'.repeat(20)}`;

/**
 * 1,000,000,000 wei in hex, the way nodes write numbers.
 */
const GWEI = '0x3b9aca00';
/** The simulated nodes' answers: a balance of 2 coins, a gas price of 1 gwei, and an address for "alice". */
const ANSWERS: Readonly<Record<string, unknown>> = {
  eth_getBalance: '0x1bc16d674ec80000',
  eth_estimateGas: '0x5208',
  eth_maxPriorityFeePerGas: '0x0',
  eth_feeHistory: { baseFeePerGas: [GWEI, GWEI] },
  eth_call: `0x${FRIEND.slice(2).padStart(64, '0')}`,
};

let asked: string[] = [];
let isGone = false;
/** Answers wait until this promise has settled. */
let gate: Promise<void> | null = null;

// Resets the list of requests and the connection before each test, but not the gate: a test that
// holds answers has to release them itself.
beforeEach(() => {
  asked = [];
  isGone = false;
  replaceHttpClient(async (_, init) => {
    if (isGone || init?.method !== 'POST') throw new Error('connection refused');
    // Recorded before the wait below, so the list also contains requests that are still
    // unanswered.
    asked.push(String(init.body));
    const { method, params } = JSON.parse(String(init.body));
    // Only this name gets the empty result that stands for "not found". Any other eth_call gets
    // the friend's address, padded on the left to 64 hex digits, which is one 32-byte word.
    const isUnknown = JSON.stringify(params).includes(namehash('nobody.eth'));
    // A request looks at the gate only when it arrives. Those that came before holdAnswers()
    // aren't held up; with no gate, the wait ends at once.
    await gate;
    return Response.json({ id: 1, result: isUnknown ? '0x' : ANSWERS[method] });
  });
});
// Without it, the fields of an earlier test would still be in the document, and a query for a
// single one would throw.
afterEach(cleanup);

/**
 * Holds back the answers to all requests from now on, and returns the function that lets them
 * through.
 */
function holdAnswers(): () => void {
  let release = () => {};
  gate = new Promise((resolve) => {
    // The promise runs this callback at once, so `release` is already the real function when
    // holdAnswers() returns.
    release = resolve;
  });
  return () => {
    // Lets new requests pass. Those already waiting hold the promise itself, so they also need the
    // release.
    gate = null;
    release();
  };
}

const open = () =>
  render(
    <>
      <SendScreen address={OWN} onBack={() => {}} />
      <PayRequests isAllowed={false} />
    </>,
  );
const field = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name });
const type = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * The button stays on the screen when it can't be used, so its state is read from the attribute.
 * Throws if there is no button of this name, for example while the fees are being checked.
 */
const canReview = () =>
  screen.getByRole('button', { name: 'Review send' }).getAttribute('aria-disabled') !== 'true';
const TO = 'Recipient address';
const AMOUNT = 'Amount to send';

/**
 * Uses the scanner's text field in place of a camera. The field is awaited because it isn't there
 * right after the press.
 */
async function scan(code: string): Promise<void> {
  press('Scan recipient QR code');
  fireEvent.change(await screen.findByRole('textbox', { name: "The code's text" }), {
    target: { value: code },
  });
  press('Continue');
}

// The steps build on one another. The plain address in the second scan must leave POL selected,
// while the request without a chain id in the third must switch to ETH. Amounts are in wei: 25e16
// of 1e18 is 0.25, and 5e17 is 0.5.
test('a scanned or pasted request selects the coin, but a plain address keeps the selected one', async () => {
  open();
  await scan(`ethereum:${OWN}@137?value=1e18`);
  await scan(FRIEND);
  screen.getByRole('button', { name: 'Select asset, current POL' });
  await scan(`ethereum:${FRIEND}?value=25e16`);
  screen.getByRole('button', { name: 'Select asset, current ETH' });
  expect(field(AMOUNT).value).toBe('0.25');
  type(TO, `ethereum:${OWN}@137?value=5e17`);
  screen.getByRole('button', { name: 'Select asset, current POL' });
  expect([field(TO).value, field(AMOUNT).value]).toEqual([OWN, '0.5']);
});

// 25e17 wei is 2.5 POL. The 100 entered for USDC must not survive the change to ether, or it would
// turn into 100 ETH, so the amount is expected to be empty.
test('a scanned request fills in the form, and replaces a selected token by the chain’s coin', async () => {
  open();
  await scan(`ethereum:${FRIEND}@137?value=25e17`);
  expect(field(TO).value).toBe(FRIEND);
  expect(field(AMOUNT).value).toBe('2.5');
  press('Select asset, current POL');
  type('Search Select asset', 'usdc');
  fireEvent.click(screen.getAllByRole('button', { name: /^USDC/ })[0] as HTMLElement);
  type(AMOUNT, '100');
  await scan(`ethereum:${FRIEND}@10?value=1e18`);
  screen.getByRole('button', { name: 'Select asset, current ETH' });
  expect(field(AMOUNT).value).toBe('');
  // The app doesn't know this chain. The same address on another chain may belong to nobody.
  await scan(`ethereum:${OWN}@61?value=1e18`);
  // Both fields still have the values from the scan before.
  expect([field(TO).value, field(AMOUNT).value]).toEqual([FRIEND, '']);
});

// The balance has to arrive before the answers are held, or it would never show. Two requests are
// then overtaken by typing: the review of 1 ETH and the maximum amount. Once released, neither may
// open the approval sheet or overwrite the 0.5.
test('a fee that was requested for earlier inputs is ignored', async () => {
  open();
  await screen.findByText('Balance: 2 ETH');
  type(TO, FRIEND);
  type(AMOUNT, '1');
  const release = holdAnswers();
  press('Review send');
  await screen.findByRole('button', { name: 'Checking fees…' });
  type(AMOUNT, '1.5');
  press('Use maximum balance');
  type(AMOUNT, '0.5');
  release();
  // A fixed wait, since the test expects that nothing happens, and there is no event to wait for.
  // It gives the late answers time to do harm.
  await new Promise((resolve) => setTimeout(resolve, 1500));
  expect(screen.queryByRole('button', { name: 'Reject' })).toBeNull();
  expect(field(AMOUNT).value).toBe('0.5');
  press('Review send');
  await screen.findByText('0.5 ETH');
});

test.each([
  ['the default wallet', undefined, true],
  ['another wallet', "m/44'/60'/1'/0/0", false],
])(
  'money is held for e-transfers only in the default wallet: %s',
  async (_, pathOverride, isHeld) => {
    // Set before the form is rendered. beforeEach doesn't clear the holds, so the test does so at
    // its end.
    setEtrHolds([{ app_ref: 'vr-1', asset: 'eth_base', status: 'open', amount: '0.5' }]);
    const initialAsset = getSendAssets().find(({ key }) => key === 'native-8453');
    render(<SendScreen address={OWN} onBack={() => {}} {...{ initialAsset, pathOverride }} />);
    await screen.findByText(/^Balance: 2 ETH/);
    expect(screen.queryByText('0.5 ETH held for a transfer') !== null).toBe(isHeld);
    // Lies between the two limits: with the hold, 2 - 0.5 = 1.5 ETH can be spent, so 1.75 is too
    // much; without it, the whole 2 ETH can.
    type(AMOUNT, '1.75');
    expect(screen.queryByText('Amount exceeds balance.') !== null).toBe(isHeld);
    setEtrHolds([]);
  },
);

// With no connection the stored 2 ETH may be out of date, so entering 3 gives a note but doesn't
// block the review.
test('the last known balance doesn’t limit the amount', async () => {
  lastGoodAssets.hydrate('[["native-1","2000000000000000000"]]');
  isGone = true;
  open();
  await screen.findByText('Balance: 2 ETH (last known)');
  type(TO, FRIEND);
  type(AMOUNT, '3');
  screen.getByText(/^More than the last known balance/);
  expect(screen.queryByText('Amount exceeds balance.')).toBeNull();
  expect(canReview()).toBe(true);
});

test('a typed fee that is far too high stops the payment', async () => {
  // Removes the balance that the test before has stored; otherwise the form would show it as the
  // last known one, not as unknown.
  lastGoodAssets.erase();
  isGone = true;
  open();
  await screen.findByText('Cold wallet - balance unknown');
  type(TO, FRIEND);
  type(AMOUNT, '1');
  const fee = 'Max fee per gas (gwei)';
  type(fee, '3000');
  screen.getByText('That is far more than this network costs. Enter at most 300.');
  expect(canReview()).toBe(false);
  // The limit itself is still allowed.
  type(fee, '300');
  expect(canReview()).toBe(true);
});

test('a name is looked up after the user has stopped typing (debounce)', async () => {
  open();
  for (const text of ['alice.e', 'alice.et', 'alice.eth']) type(TO, text);
  screen.getByText('Resolving alice.eth…');
  await screen.findByText(/^alice\.eth → 0x/);
  // All nodes of Ethereum are asked for the name, because a single one could lie.
  const nodes = CHAIN_RPC[1]?.length ?? 0;
  // Exactly one request per node: a lookup on every keystroke would give more, and asking a single
  // node would give fewer.
  expect(asked.filter((request) => request.includes('0x0178b8bf'))).toHaveLength(nodes);
  type(TO, 'nobody.eth');
  // Allows more than the default second, because the pause after typing comes before the lookup.
  await waitFor(() => screen.getByText('Could not resolve that name.'), { timeout: 3000 });
});

test.each([
  ['1', '1,', 'de', '1.'],
  ['', ',', 'fr', '.'],
  ['1', '1,', 'en', '1,'],
  // In a pasted text the comma may separate thousands.
  ['', '1,000', 'de', '1,000'],
])('changing %j to %j in the language "%s" gives %j', (before, after, language, amount) => {
  // A comma that was just typed becomes a point in German and French, where it is the decimal
  // sign. English keeps it, and a text that grows by more than one character is left alone.
  expect(takeDecimalKey(before, after, language)).toBe(amount);
});

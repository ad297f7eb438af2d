// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createPhone } from '../../platform/vault/test-phone.ts';
import { ToastHost } from '../../ui/toast.tsx';
import { enqueueHard } from '../engine/enqueue.ts';
import {
  clearOutbox,
  getOutbox,
  getTombstones,
  hydrateOutbox,
  hydrateTombstones,
  markSending,
} from '../engine/outbox.ts';
import { queueOfflineSend } from '../engine/queue.ts';
import { openPaySession } from '../engine/session.ts';
import { endPayment } from '../engine/signatures.ts';
import { draftTo } from '../engine/test-app.ts';
import {
  ABOVE_GAP,
  AFTER_STOPPED,
  GOES_OUT_TEXT,
  OTHER_WAITS,
  quoteNode,
} from '../engine/trouble-texts.ts';
import { NEEDS_MEMO } from '../families/cautions.ts';
import { QueuedSendsScreen } from './QueuedSendsScreen.tsx';

const TO = '0x5aAeb6053F3E94C9b9A09f33669435E7Ef1BeAed';
/**
 * A queued, unsigned payment that the tests vary by spreading it. ETH has 18 decimals, so
 * 1230000000000000000 base units are shown as 1.23 ETH.
 */
const intent = {
  ...draftTo(TO, { amountBase: '1230000000000000000' }),
  status: 'queued',
  queuedAt: 1,
};
/**
 * The same payment as a signed hand-off. `frozenFee` isn't set here, so each test that shows one
 * adds it, because the row prints the fee of a hand-off.
 */
const hard = { ...intent, kind: 'hard', raw: 'ab'.repeat(20), txid: 'c'.repeat(64) };

/**
 * Titles of the buttons in the order of the screen, so that a test can compare the complete list.
 * The button for relaying isn't an action on a payment and is therefore left out.
 */
const buttons = () =>
  screen
    .queryAllByRole('button')
    .map((button) => button.textContent)
    .filter((title) => title !== 'Relay a handoff');
/**
 * `getByRole` throws unless exactly one button has the name. A test whose rows share a title has
 * to pick one from `getAllByRole` instead.
 */
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

/**
 * Loads the entries as JSON, in the way that stored payments are read, and then renders. Entries
 * get the ids e0, e1 and so on by position, which tests use to address them; an id of the entry's
 * own would win, since it is spread last.
 */
function show(...entries: object[]): void {
  hydrateOutbox(JSON.stringify(entries.map((entry, at) => ({ id: `e${at}`, ...entry }))));
  hydrateTombstones(null);
  render(
    <>
      <QueuedSendsScreen />
      <ToastHost />
    </>,
  );
}

afterEach(cleanup);

// Here the screen is rendered before anything is hydrated, which is the reverse of the order in
// `show`. The text changes only after a promise has resolved, so the second text has to be
// awaited.
test('the list is not called empty before the stored payments have been read', async () => {
  render(<QueuedSendsScreen />);
  expect(screen.getByText('Not read yet')).toBeDefined();
  hydrateOutbox(null);
  hydrateTombstones(null);
  await screen.findByText('Nothing queued');
});

// The outbox lives in module state, which unmounting doesn't reset. The hook also runs before the
// test above it, because hooks of a file are registered before its tests start.
beforeEach(clearOutbox);

// The lists are compared whole, so an extra button or another order fails as well. The outdated
// call has neither `end` nor `isDamaged`: its lone "Discard" depends on `isOutdatedCall`, with a
// `queuedAt` of 1 ms after the epoch.
test.each([
  ['a queued intent', intent, ['Cancel send']],
  ['a parked intent', { ...intent, status: 'parked' }, ['Retry', 'Discard']],
  [
    'a contract call that is out of date',
    { ...intent, isCall: true, status: 'parked' },
    ['Discard'],
  ],
  [
    'a payment whose record is damaged',
    { ...intent, status: 'parked', isDamaged: true },
    ['Discard'],
  ],
  ['a queued signed send', { ...hard, frozenFee: '1' }, ['Stop trying to send']],
  [
    'a parked signed send',
    { ...hard, frozenFee: '1', status: 'parked' },
    ['Retry', 'Stop trying to send'],
  ],
  [
    'a signed send that can no longer be delivered',
    { ...hard, frozenFee: '1', status: 'parked', end: 'dead' },
    ['Discard'],
  ],
])('shows the right buttons for %s', (_, entry, expected) => {
  show(entry);
  expect(screen.getByText('1.23 ETH')).toBeDefined();
  expect(buttons()).toEqual(expected);
});

test.each([
  ['a parked hand-off to its transaction', { ...hard, frozenFee: '1', lastError: 'why' }],
  ['a damaged payment to the account', { ...intent, isDamaged: true }],
])('the row links from %s', (_, entry) => {
  show({ ...entry, status: 'parked' });
  expect(screen.getByRole('link', { name: 'View on block explorer' })).toBeDefined();
});

// Follows one signed payment through three states: parked, queued again by "Retry", and discarded.
// Since a signature is still open, `perform` has to choose the longer message instead of the plain
// "Removed from the queue". The node's own words stay hidden until "Details" is pressed.
test('a signed payment links to its transaction, and warns that it may go through after it is cancelled', () => {
  const signed = [{ txid: 'ab'.repeat(32), raw: '', slots: ['4'] }];
  show({ ...intent, status: 'parked', lastError: quoteNode('Fee insufficient.'), signed });
  expect(screen.getByText('It may still go through.')).toBeDefined();
  expect(screen.queryByText('Fee insufficient.')).toBeNull();
  press('Details');
  expect(screen.getByText('Fee insufficient.')).toBeDefined();
  expect(screen.getByRole('link', { name: 'View on block explorer' })).toBeDefined();
  expect(screen.getByText(/^Signed - it may still go through/)).toBeDefined();
  expect(screen.queryByText(/^Unsigned/)).toBeNull();
  press('Retry');
  expect(screen.getByText('Queued')).toBeDefined();
  press('Cancel send');
  expect(screen.getByText(/The signed payment may still go through/)).toBeDefined();
});

// Both entries are parked, yet their chips read "Waiting", because the row passes "behind" to the
// chip if `goesOutByItself` is true. Slot 10 can't be mined before slot 9, so the second row names
// the first. A bare `getBy` call is a check too: it throws if nothing matches.
test("a payment that waits for an earlier one names it, and neither needs the user's attention", () => {
  const common = { ...intent, status: 'parked', isUnanswered: true };
  const signed = [{ txid: 'ab'.repeat(32), raw: '', slots: ['9'] }];
  show(
    { ...common, lastError: GOES_OUT_TEXT, signed },
    { ...common, amountBase: '5', lastError: ABOVE_GAP, signed: [{ ...signed[0], slots: ['10'] }] },
  );
  expect(screen.getAllByText('Waiting')).toHaveLength(2);
  screen.getByText(GOES_OUT_TEXT);
  screen.getByRole('button', { name: 'First, this earlier payment has to go through: 1.23 ETH.' });
});

test('the second of two equal payments names the first one, which is no transaction of another app', () => {
  const signed = [{ txid: 'ab'.repeat(32), raw: '', slots: ['9'] }];
  const later = [{ ...signed[0], txid: 'cd'.repeat(32), slots: ['10'] }];
  const equal = [
    { ...intent, id: 'e0', status: 'stuck', signed },
    { ...intent, id: 'e1', status: 'behind', signed: later },
  ];
  hydrateOutbox(JSON.stringify(equal));
  render(<QueuedSendsScreen RaiseFee={({ entry }) => `way on for ${entry.id}`} />);
  screen.getByRole('button', { name: 'First, this earlier payment has to go through: 1.23 ETH.' });
  expect(screen.queryByText(/way on for e1/)).toBeNull();
});

test('who stops the first of two hand-offs reads before that the second one depends on it', () => {
  const second = { ...hard, amountBase: '5', raw: 'cd'.repeat(20), txid: 'd'.repeat(64) };
  show({ ...hard, frozenFee: '1', nonce: '9' }, { ...second, frozenFee: '1', nonce: '10' });
  // Both rows have this button, so the first row is picked by its index. That still works while
  // the question is open, since the asked action stays in place.
  const stopFirst = () =>
    fireEvent.click(screen.getAllByRole('button', { name: 'Stop trying to send' })[0] as Element);
  stopFirst();
  screen.getByText(/wait for this one: 0.000000000000000005 ETH/);
  press('Keep it');
  expect(getOutbox()).toHaveLength(2);
  // "Keep it" has cleared the question, so two presses are needed again: the first one asks, the
  // second one confirms and removes nonce 9. Nonce 10 is left and now follows a stopped payment.
  stopFirst();
  stopFirst();
  expect(getOutbox()).toMatchObject([{ nonce: '10' }]);
  screen.getByText(AFTER_STOPPED);
  // The next one is signed with a nonce that the network calls free.
  const third = { raw: 'ef'.repeat(20), txid: 'e'.repeat(64), frozenFee: '1', nonce: '11' };
  act(() => void enqueueHard(draftTo(TO), third));
  expect(getOutbox()).toHaveLength(2);
  expect(screen.getAllByText(AFTER_STOPPED)).toHaveLength(1);
});

// Both payments use nonce 9, and an account can use a nonce only once. When e1 lands, the stopped
// hand-off can no longer be delivered, so it has to leave the list. One press is enough to stop
// it, because no later payment depends on it.
test('a stopped hand-off is listed until another payment has used its nonce', () => {
  const signed = [{ txid: 'ab'.repeat(32), raw: '', slots: ['9'] }];
  show({ ...hard, frozenFee: '1', nonce: '9' }, { ...intent, status: 'sent', signed });
  press('Stop trying to send');
  screen.getByText(/^May still be delivered by a courier/);
  act(() => endPayment('e1', 'landed', 'ab'.repeat(32)));
  expect(screen.queryByText(/^May still be delivered by a courier/)).toBeNull();
});

// Neither payment is "stuck", so the button depends on the hold-up alone. Slot 9 has no earlier
// payment in this app and gets it; slot 10 waits for slot 9 and names that one instead.
test("a payment behind another app's transaction has a button of its own", () => {
  const signed = [{ txid: 'ab'.repeat(32), raw: '', slots: ['9'] }];
  const later = [{ ...signed[0], slots: ['10'] }];
  const behind = [
    { ...intent, id: 'e0', status: 'behind', signed },
    { ...intent, id: 'e1', amountBase: '5', status: 'behind', signed: later },
  ];
  hydrateOutbox(JSON.stringify(behind));
  render(<QueuedSendsScreen RaiseFee={({ entry }) => `way on for ${entry.amountBase}`} />);
  screen.getByText(/way on for 1230000000000000000/);
  expect(screen.queryByText('way on for 5')).toBeNull();
  screen.getByRole('button', { name: 'First, this earlier payment has to go through: 1.23 ETH.' });
});

// The reason is the same kind of waiting, but the parked hand-off with nonce 9 must not be named
// as its cause. The row then falls back to the general text, which `Trouble` prints.
test('a parked hand-off, whose nonce is free, holds up no other payment', () => {
  const waiting = { ...intent, amountBase: '5', status: 'parked', lastError: OTHER_WAITS };
  show({ ...hard, frozenFee: '1', nonce: '9', status: 'parked' }, waiting);
  screen.getByText(/is still waiting in the network/);
  expect(screen.queryByText(/has to go through/)).toBeNull();
});

test('a payment that was refused for a missing memo has no advice to hand it off', () => {
  show({ ...intent, status: 'parked', lastError: 'This address needs a memo.' });
  screen.getByText(/needs a memo/);
  expect(screen.queryByText(/Sign and hand off/)).toBeNull();
});

// `Trouble` joins its sentences into one text element, so a single pattern can span the reason and
// the advice.
test('a hand-off that lacks a memo tells how to keep another phone from delivering it', () => {
  show({ ...hard, frozenFee: '1', nonce: '9', status: 'parked', lastError: NEEDS_MEMO });
  screen.getByText(/needs a memo.* make any other payment from this wallet now/);
});

// The screen passes these headings in mixed case, but they are rendered in capitals, so the test
// looks for capitals.
test('a payment that is stuck in the network is not listed as queued offline', () => {
  show({ ...intent, status: 'stuck', signed: [{ txid: 'ab'.repeat(32), raw: '', slots: ['4'] }] });
  screen.getByText('NOT CONFIRMED YET');
  expect(screen.queryByText('QUEUED SENDS')).toBeNull();
  expect(screen.queryByText(/offline/)).toBeNull();
});

test('cancelling and stopping remove payments from the list, with a message', () => {
  show(intent, { ...hard, frozenFee: '1' });
  press('Cancel send');
  expect(screen.getByText('Removed from the queue')).toBeDefined();
  press('Stop trying to send');
  // Only the stopped hand-off leaves a tombstone; the unsigned intent disappears without one. The
  // queue then counts as empty, although the hand-off is still listed in a section of its own.
  expect(getTombstones()).toHaveLength(1);
  expect(screen.getByText('Nothing queued')).toBeDefined();
});

// `press` looks for the very entry object that the row was rendered with. `markSending` puts
// another object in its place, so the old button finds no match and neither discards the payment
// nor shows a message.
test('a press on "Cancel send" does nothing once the payment is being sent', () => {
  show(intent);
  const button = screen.getByRole('button', { name: 'Cancel send' });
  // The outbox begins to send, but the button on the screen is still the old one.
  markSending('e0');
  fireEvent.click(button);
  expect(getOutbox()).toMatchObject([{ status: 'sending' }]);
  expect(screen.queryByText('Removed from the queue')).toBeNull();
});

// The steps build on each other: a draft that can't be stored stays out of the outbox, the same
// draft is then accepted, and a third try is refused as a duplicate. `saved` reads `canStore` at
// each call, so changing the variable is enough.
test('the user is told whether a payment could be queued', async () => {
  show();
  let canStore = false;
  const { core } = createPhone().start();
  openPaySession({ sessionToken: 'open', walletCore: core, saved: async () => canStore });
  const draft = draftTo(TO, { amountBase: '1500000000000000000' });
  expect(await queueOfflineSend(draft)).toBe(false);
  await vi.waitFor(() => screen.getByText(/could not be stored on this phone/));
  expect(getOutbox()).toEqual([]);
  canStore = true;
  expect(await queueOfflineSend(draft)).toBe(true);
  await vi.waitFor(() => screen.getByText('Queued to send 1.5 ETH'));
  expect(await queueOfflineSend(draft)).toBe(false);
  await vi.waitFor(() => screen.getByText('This send is already queued.'));
  // 25 entries reach the limit. They are for 1.23 ETH and the draft is for 1.5 ETH, so the refusal
  // comes from the count and not from the check for duplicates.
  hydrateOutbox(JSON.stringify(Array(25).fill(intent)));
  expect(await queueOfflineSend(draft)).toBe(false);
  await vi.waitFor(() => screen.getByText('The send queue is full.'));
});

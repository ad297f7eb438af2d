// @vitest-environment happy-dom

import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Pressable, Text } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createLedger } from '../../../sandbox/lightning/ledger.ts';
import { recordNetSuccess, recordSweepFailure } from '../../core/connectivity.ts';
import { decodeBolt11 } from '../../core/format/bolt11.ts';
import { replaceHttpClient } from '../../platform/http.ts';
import { takeScannedText } from '../../ui/qr/scanned-text.ts';
import { ToastHost } from '../../ui/toast.tsx';
import { isInTheClear } from '../lnd/call-node.ts';
import { clearLndNode, getLnNodeState, setLndNode } from '../lnd/lnd-store.ts';
import { openPaymentSession } from '../payment-session.ts';
import { keepSentInvoice, sentInvoices } from '../sent-invoices.ts';
import { useScannedInvoice } from '../use-scanned-invoice.tsx';
import { LightningWalletSheet } from './LightningWalletSheet.tsx';
import { findExpiry } from './use-pay.ts';
import { readSats } from './use-receive.ts';

/**
 * One ledger serves all tests. It makes real invoices that the app can decode, but the payments
 * themselves are answered by the fake node below.
 */
const ledger = createLedger();
const invoiceFor = (sats: number) =>
  ledger.createInvoice('shop', { msat: sats * 1000, memo: 'Tea' }).bolt11;

/** The payments that the node was asked for. */
let orders: object[];
/**
 * The reply to every request, whatever its path. It is read when the request arrives, so a test
 * can change it between two presses.
 */
let answer: object;

beforeEach(() => {
  sentInvoices.reset();
  // Payments need an open session. Its `saved` reports success at once, and each test replaces the
  // session of the one before.
  openPaymentSession('', async () => true);
  orders = [];
  answer = { payment_preimage: 'ab'.repeat(32) };
  setLndNode({ url: 'node.home', macaroon: 'ab'.repeat(8), tlsCert: null });
  replaceHttpClient(async (_, init) => {
    const { url, body } = JSON.parse(String(init?.body));
    // Only requests to pay are recorded. An empty `orders` therefore proves that no payment was
    // requested, not that the node wasn't asked at all.
    if (url.endsWith('/transactions')) orders.push(JSON.parse(body));
    return Response.json({ status: 200, body: JSON.stringify(answer) });
  });
});
afterEach(() => {
  cleanup();
  clearLndNode();
  vi.useRealTimers();
});

/**
 * Throws if there is no such button, so each press also checks that the button is shown under this
 * name.
 */
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const fill = (value: string) =>
  fireEvent.change(screen.getByRole('textbox', { name: 'Lightning invoice' }), {
    target: { value },
  });

/** Presses again until the order arrives, because the button is enabled a moment after it is drawn. */
const pay = (order: number, button = 'Pay invoice') =>
  vi.waitFor(
    () => {
      // `order` is the total number of orders expected so far. Once it is reached, nothing is
      // pressed any more, because another press could order a further payment and the count would
      // be too high.
      if (orders.length < order) press(button);
      expect(orders).toHaveLength(order);
    },
    { timeout: 8000 },
  );

function open(initialInvoice: string): void {
  render(
    <>
      <LightningWalletSheet initialInvoice={initialInvoice} onClose={() => {}} />
      <ToastHost />
    </>,
  );
}

test('the invoice whose amount is shown is paid, with a fee of at most one per cent', async () => {
  open(invoiceFor(50));
  screen.getByText('50 sats');
  // The second invoice replaces the first in the field, with a prefix and in capitals. The order
  // must contain it in its plain form. One per cent of 150,000 sats is 1500.
  const other = invoiceFor(150_000);
  fill(`lightning:${other.toUpperCase()}`);
  screen.getByText('150,000 sats');
  await pay(1);
  await screen.findByText('Paid • abababababab…');
  expect(orders).toMatchObject([{ payment_request: other, fee_limit_sat: 1500 }]);

  // One per cent of 50 sats would be half a sat, but the limit sent is 1. The sheet also has to
  // accept a new invoice after a finished payment.
  fill(invoiceFor(50));
  await pay(2);
  expect(orders[1]).toMatchObject({ fee_limit_sat: 1 });
});

// Commas and spaces between digits are ignored. Any other character makes the whole text count as
// 0, so “1.5” becomes neither 1 nor 15.
test.each([
  ['1,500', 1500],
  ['1 500 000', 1_500_000],
  [' 21 ', 21],
  ['1.5', 0],
  ['12 sats', 0],
  ['-5', 0],
])('"%s" is read as %i sats', (text, sats) => expect(readSats(text)).toBe(sats));

// An address counts as unencrypted only if it begins with http and leads to another device. One
// without a scheme, such as `node.home`, doesn't.
test.each([
  ['http://192.168.1.5:8080', true],
  ['http://node.example', true],
  ['https://node.example', false],
  ['http://localhost:8080', false],
  ['node.home', false],
])('%s sends the macaroon unencrypted: %s', (url, isOpen) => {
  expect(isInTheClear(url)).toBe(isOpen);
});

test('a new invoice is shown with its own amount, whatever the user asked for', async () => {
  open('');
  press('Receive');
  fireEvent.change(screen.getByRole('textbox', { name: 'Amount (sats)' }), {
    target: { value: '21' },
  });
  // The user asks for 21 sats, but the node returns an invoice for 21,000. The sheet must show the
  // amount in the invoice, because that is what a payer would be charged.
  answer = { payment_request: invoiceFor(21_000), r_hash: 'ab'.repeat(32) };
  press('Create invoice');
  await screen.findByText('21,000 sats');
});

test('a node that answers after the wallet was erased is not stored', async () => {
  // Each test begins with a connected node. Without it the sheet shows the form for connecting.
  clearLndNode();
  open('');
  fireEvent.change(screen.getByRole('textbox', { name: 'Node URL' }), {
    target: { value: 'node.home' },
  });
  fireEvent.change(screen.getByRole('textbox', { name: /^Macaroon/ }), {
    target: { value: 'ab'.repeat(8) },
  });
  // Keeps the `resolve` of the open request, so the test can erase the wallet first and let the
  // node answer afterwards.
  let arrive = (_: Response) => {};
  replaceHttpClient(() => new Promise((resolve) => (arrive = resolve)));
  press('Connect node');
  clearLndNode();
  arrive(Response.json({ status: 200, body: '{"alias":"home"}' }));
  // The button gets its normal title back when the attempt has ended. Before that, an empty store
  // would prove nothing.
  await screen.findByRole('button', { name: 'Connect node' });
  expect(getLnNodeState().node).toBeNull();
});

test('without a network a connection code is not blamed for the silence', async () => {
  clearLndNode();
  open('');
  fireEvent.click(screen.getByRole('tab', { name: 'Nostr wallet' }));
  const key = 'ab'.repeat(32);
  fireEvent.change(screen.getByRole('textbox', { name: 'Wallet connection code' }), {
    target: {
      value: `nostr+walletconnect://${key}?relay=wss%3A%2F%2Frelay.example&secret=${key}`,
    },
  });
  act(() => {
    // Two failures in a row make the app count as offline.
    for (let at = 0; at < 2; at += 1) recordSweepFailure(2, false);
  });
  press('Connect wallet');
  await screen.findByText('This needs an internet connection.');
  // The state of the network outlives the test, so it is set back to online for those that follow.
  act(recordNetSuccess);
});

// The first text has the prefix of another network. The second lacks its last character, so its
// checksum is wrong. Both are refused before the node is asked.
test.each([
  ['lntb1', 'Not a Lightning invoice (lnbc...).'],
  [invoiceFor(5).slice(0, -1), 'Invalid Lightning invoice: a part is missing or mistyped'],
])('%s is not paid', async (text, problem) => {
  open(text);
  press('Pay invoice');
  await screen.findByText(problem);
  expect(orders).toEqual([]);
});

test('an invoice that seems expired is still sent to the node, because the phone’s clock may be wrong', async () => {
  const bolt11 = invoiceFor(5);
  // The phone's clock is put a day ahead, which makes the new invoice look expired. Only `Date` is
  // replaced, so the timers that `waitFor` and the sheet need keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 86_400_000 });
  render(<Scanned text={bolt11} />);
  press('Scan');
  await screen.findByText('5 sats');
  answer = { payment_error: 'invoice expired. Valid until 2027-01-01' };
  await pay(1);
  await screen.findByText('Lightning invoice expired');
  // The node itself refused the invoice as expired, so no payment is on its way and the entry is
  // dropped. That is why the same invoice can be paid with the second press.
  expect(sentInvoices.get()).toEqual([]);
  answer = { payment_preimage: 'ab'.repeat(32) };
  await pay(2);
  await screen.findByText('Paid • abababababab…');
});

/**
 * A minimal scanner that passes its text on as a camera scan would, and shows the sheet that
 * `useScannedInvoice` returns.
 */
function Scanned({ text }: { readonly text: string }) {
  const { onLightning, invoiceSheet } = useScannedInvoice();
  return (
    <>
      <Pressable
        accessibilityRole="button"
        onPress={() => takeScannedText(text, { onScan() {}, onLightning })}
      >
        <Text>Scan</Text>
      </Pressable>
      {invoiceSheet}
      <ToastHost />
    </>
  );
}

// `aheadSec` is the wallet's clock minus the phone's. In the first case the invoice ends at now −
// 86,400 + 3600 by the wallet's clock, and 86,400 more by the phone's, so 3600 seconds are left.
// In the second case the clocks agree, and it ended 82,800 seconds ago. If the difference is
// unknown, the full 3600 seconds count from now.
test.each([
  ['made a day ago by the clock of a phone that is a day ahead', -86_400, 3600],
  ['expired by every clock', 0, 3600 - 86_400],
  ['made at a time that nobody can tell', null, 3600],
])('the remaining time of an invoice %s', async (_, aheadSec, leftSec) => {
  const now = Math.floor(Date.now() / 1000);
  const invoice = { timestampSec: now - 86_400, expirySec: 3600 };
  const expiresAtSec = await findExpiry(invoice, async () => aheadSec);
  // `now` is rounded down and `findExpiry` runs a moment later, so a small difference is allowed.
  expect(Math.abs(expiresAtSec - now - leftSec)).toBeLessThan(2);
});

test('after a payment with an unknown result, the invoice stays and can be checked again', async () => {
  open(invoiceFor(50));
  // This error leaves open whether the payment will still succeed, so the invoice must stay
  // stored.
  answer = { payment_error: 'payment is in transition' };
  await pay(1);
  await screen.findByText(/Checking again will not pay it twice/);
  // The check fails for a reason that says nothing about the first order. The error is shown, but
  // the result stays open and the hint remains.
  answer = { payment_error: 'wallet locked' };
  await pay(2, 'Check again');
  await screen.findByText('wallet locked');
  screen.getByText(/Checking again will not pay it twice/);
  // Now the node confirms the payment. It sends no preimage with this error, so only “Paid” is
  // shown.
  answer = { payment_error: 'invoice is already paid' };
  await pay(3, 'Check again');
  await screen.findByText('Paid');
});

test('a new invoice with the hash of an open one is neither paid nor "checked again"', async () => {
  const shown = invoiceFor(50_000);
  const { paymentHash, timestampSec, expirySec } = decodeBolt11(shown);
  // The stored entry has the hash of the shown invoice but another text and only 5 sats. If the
  // app compared hashes alone, it would offer to check a payment of 50,000 sats that was never
  // ordered.
  const smaller = { bolt11: invoiceFor(5), paymentHash, amountMsat: 5000 };
  const times = { orderedAtSec: timestampSec, expiresAtSec: timestampSec + expirySec };
  const noZap = { recipientPub: null, noteId: null, nostrPubkey: null };
  // The payer is the node that is connected in `beforeEach`, so the refusal below can't come from
  // a change of payer.
  keepSentInvoice({ ...smaller, ...times, ...noZap }, 'node.home');
  open(shown);
  screen.getByText('50,000 sats');
  expect(screen.queryByText(/will not pay it twice/)).toBeNull();
  press('Pay invoice');
  await screen.findByText(/Another invoice with the same payment hash/);
  expect(orders).toEqual([]);
});

// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { StrictMode } from 'react';
import {
  encodeFunctionData,
  erc20Abi,
  maxUint256,
  pad,
  parseEther,
  stringToHex,
  toHex,
} from 'viem';
import { createSiweMessage } from 'viem/siwe';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pressBack } from '../platform/back.ts';
import { replaceHttpClient } from '../platform/http.ts';
import { settings } from '../settings.ts';
import { ToastHost } from '../ui/toast.tsx';
import { addCustomToken } from '../wallet/custom-tokens.ts';
import { resolveToken } from '../wallet/resolve-token.ts';
import type { ApprovalRequest, ApprovalSubject } from './approval-request.ts';
import { SignSheet } from './SignSheet.tsx';

/**
 * Serves as recipient, spender and called contract. Its short form in the expected texts is
 * 0x5290…169EE7.
 */
const TO = '0x52908400098527886E0F7030069857D2E4169EE7';
/**
 * The simulated node would give this token 2 decimals and the wrong symbol. Expected texts such as
 * "2.5 USDC" for 2500000 therefore hold only if the app uses its own details.
 */
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';
/** The address of an unknown token. Each test needs new ones, because the app caches a token's details. */
const tokenAt = (end: string) => `0x${end.padStart(40, '0')}`;

/** A hostile token symbol: after "12.34" it would read like part of the number. */
const SYMBOL = '000 USDC';
/** Lets the simulated node answer. For it, every contract is a token with 2 decimals. */
let answer: () => void;
beforeEach(() => {
  // Each test starts with a closed gate, and requests to the node hang until the test calls
  // answer(). That makes the state before the reply testable. Once open, the gate stays open, so
  // later requests are answered at once.
  const gate = new Promise<void>((resolve) => {
    answer = resolve;
  });
  replaceHttpClient(async (_, init) => {
    await gate;
    const isSymbolAsked = String(init?.body).includes('0x95d89b41');
    // The symbol is returned as text in 32 bytes. Any other question gets the number 2, also
    // padded to 32 bytes, which is why 1234n shows up as 12.34.
    const result = isSymbolAsked ? stringToHex(SYMBOL, { size: 32 }) : pad(toHex(2));
    return Response.json({ jsonrpc: '2.0', id: 1, result });
  });
});
afterEach(() => {
  cleanup();
  // A test that fails halfway could otherwise leave its fake timers to the next one, whose waiting
  // would then hang.
  vi.useRealTimers();
});

/**
 * A plain payment without data. The value is hex in wei, so "0x1" is 0.000000000000000001 ETH.
 */
const pay = (value: string, chainId = 1): ApprovalSubject => ({
  kind: 'evm-tx',
  chainId,
  tx: { to: TO, value },
});
/**
 * Both functions take an address and an amount, so one helper is enough. The token is the contract
 * being called; TO is the recipient or the spender inside the data.
 */
const call = (token: string, functionName: 'transfer' | 'approve', amount: bigint) => ({
  kind: 'evm-tx' as const,
  chainId: 1,
  tx: { to: token, data: encodeFunctionData({ abi: erc20Abi, functionName, args: [TO, amount] }) },
});

/**
 * Every request gets its own mock for onDecide, so calls can be counted per request. The extra
 * fields come last and win over the subject's.
 */
const ask = (subject: ApprovalSubject, more: Partial<ApprovalRequest> = {}) =>
  ({ ...subject, onDecide: vi.fn(), ...more }) as ApprovalRequest;
/**
 * Throws if there is no such button or more than one, so a missing button can't pass for an
 * enabled one.
 */
const button = (name: string) => screen.getByRole('button', { name });
const isDisabled = (name: string) => button(name).getAttribute('aria-disabled') === 'true';

/** Renders the request and waits until everything is decoded that needs no network. */
async function show(req: ApprovalRequest) {
  const view = render(<SignSheet req={req} />);
  // An empty async act lets finished promises and the renders they cause run through. Requests
  // behind the gate stay open.
  await act(async () => {});
  return view;
}

test.each([
  ['Approve', true, 'soft'],
  ['Reject', false, 'soft'],
  ['Sign and hand off', true, 'hard'],
])('"%s" decides once, and later presses are ignored', async (name, approved, mode) => {
  // The "hard" field brings in the "Sign and hand off" button, so that all three decisions can be
  // tried on the same kind of request.
  const req = ask(pay('0x1'), { hard: { fee: '0.001 ETH' } });
  await show(req);
  const buttons = ['Approve', 'Reject', 'Sign and hand off'];
  expect(buttons.some(isDisabled)).toBe(false);
  // A guard kept only in React state would fail here: the second press runs the handler of the
  // same render, which still sees the old state.
  act(() => {
    // Both presses come before the next render.
    button(name).click();
    button(name).click();
  });
  // After the render the other buttons have to be dead too, or an approval could follow a refusal.
  for (const other of buttons) fireEvent.click(button(other));
  expect(req.onDecide).toHaveBeenCalledExactlyOnceWith(approved, mode);
  expect(buttons.every(isDisabled)).toBe(true);
});

test.each(['at first', 'after decoding'])(
  "a request whose rendering fails %s is refused once and can't be approved",
  async (when) => {
    // React logs errors thrown while rendering. They are expected here and would only clutter the
    // output.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    let isBroken = when === 'at first';
    const req = ask(call(tokenAt(isBroken ? '3' : '4'), 'transfer', 1234n));
    // Defined on the finished request, because ask() spreads its arguments and would read a getter
    // right away. This way it throws during rendering, and only while isBroken is set.
    Object.defineProperty(req, 'origin', {
      get() {
        if (isBroken) throw new Error('broken');
        return 'shop.example';
      },
    });
    render(
      <StrictMode>
        <SignSheet req={req} />
        <ToastHost />
      </StrictMode>,
    );
    // In the second case the sheet must work first. Then the node's answer causes a new render,
    // which reads the origin and fails.
    if (!isBroken) {
      await act(async () => {});
      expect(isDisabled('Reject')).toBe(false);
      isBroken = true;
      answer();
    }
    await waitFor(() => expect(req.onDecide).toHaveBeenCalledExactlyOnceWith(false, 'soft'));
    expect(screen.queryAllByRole('button')).toEqual([]);
    expect(screen.getAllByText("This request can't be shown, so it was refused.")).toHaveLength(2);
  },
);

test('the back button neither approves nor closes the sheet', async () => {
  const req = ask(pay('0x1'));
  await show(req);
  expect(pressBack()).toBe(true);
  expect(req.onDecide).not.toHaveBeenCalled();
});

test("an unknown token can't be approved before its details have loaded", async () => {
  // The gate is still closed, so neither symbol nor decimals are known and the amount can only be
  // shown raw.
  const req = ask(call(tokenAt('1'), 'transfer', 1234n), { hard: { fee: '0.001 ETH' } });
  await show(req);
  screen.getByText('1234 (raw)');
  screen.getByText('Decoding…');
  // Handing off needs the details just as approving does. Rejecting must be possible at any time.
  expect(['Approve', 'Sign and hand off', 'Reject'].map(isDisabled)).toEqual([true, true, false]);

  answer();
  // The quotation marks keep the symbol's zeros apart from the amount; without them it would read
  // "12.34 000 USDC".
  await screen.findByText('12.34 “000 USDC”');
  screen.getByText(tokenAt('1'));
  expect(isDisabled('Approve')).toBe(false);
});

test('the details of a token that the user added need no network', async () => {
  // The test never calls answer(). If the app had to ask the node, "12.34" would not appear.
  addCustomToken({ chainId: 1, contract: tokenAt('5'), symbol: 'TEA', decimals: 2 });
  await show(ask(call(tokenAt('5'), 'transfer', 1234n), { deferred: true }));
  screen.getByText('Send “TEA”');
  screen.getByText('12.34 “TEA”');
  // The button is found by its accessible name, which stays "Approve" even where a deferred
  // request shows "Queue send".
  expect(isDisabled('Approve')).toBe(false);
});

test('details are folded away if the first lines explain everything, but not if there is a warning', async () => {
  answer();
  await show(ask(call(USDC, 'transfer', 1n)));
  // The signature is missing during loading too, so its absence means something only after this
  // wait.
  await waitFor(() => expect(isDisabled('Approve')).toBe(false));
  const signature = 'transfer(address,uint256)';
  expect(screen.queryByText(signature)).toBeNull();
  fireEvent.click(button('Show raw transaction details'));
  screen.getByText(signature);
  // Two sheets at once would make the queries by text and role ambiguous.
  cleanup();
  // A caution counts as a warning: the signature is visible without a press on the toggle.
  await show(ask(call(USDC, 'transfer', 1n), { cautions: ['Only one server knows this name.'] }));
  screen.getByText(signature);
});

test("a page's call of an unknown contract comes with a warning that it may do more", async () => {
  answer();
  const blind = "The app can't check what you get for it.";
  const worthless = call(tokenAt('6'), 'transfer', 1234n);
  await show(ask(worthless));
  // Waits for the token's details first; otherwise the warning might be absent only because
  // decoding isn't finished.
  await screen.findByText('12.34 “000 USDC”');
  expect(screen.queryByText(blind)).toBeNull();
  cleanup();
  await show(ask(worthless, { isUnasked: true }));
  await screen.findByText(blind);
});

test("a page's plain payment to a contract counts as a call of unknown code", async () => {
  const blind = "The app can't check what you get for it.";
  // "0x" is the node's answer for an address without code, so no warning is due. Any code at all
  // makes the payment a call.
  for (const [code, count] of [
    ['0x', 0],
    ['0x6001', 1],
  ] as const) {
    // Replaces the gated node from beforeEach with one that answers at once, and with the same
    // code to any question.
    replaceHttpClient(async () => Response.json({ jsonrpc: '2.0', id: 1, result: code }));
    await show(ask(pay(toHex(1n)), { isUnasked: true }));
    // The button's text shows that decoding is over. Without this wait, the count of 0 could pass
    // too early.
    await screen.findByText('Approve');
    expect(screen.queryAllByText(blind)).toHaveLength(count);
    cleanup();
  }
});

test("a request with too many tokens for the sheet can't be approved", async () => {
  answer();
  // The addresses end in f0 to f22, so all 23 tokens are different. The sheet shows 20 of them,
  // which leaves the 3 in the message.
  const tokens = Array.from({ length: 23 }, (_, at) => tokenAt(`f${at}`));
  const many = permitBatch(tokens);
  await show(ask({ kind: 'evm-typed', typedDataJson: many, chainId: 1 }));
  await screen.findByText(/moves 3 more tokens than can be shown/);
  await screen.findByText('Approve');
  // Unlike an ordinary warning, this one blocks approval even after everything has loaded, since
  // the user can't see all that would be signed.
  expect(['Approve', 'Reject'].map(isDisabled)).toEqual([true, false]);
  cleanup();
  // The same token 23 times is added up to one amount: 23 × 1000000 units with 6 decimals are 23
  // USDC. The limit counts tokens, not entries.
  const parts = permitBatch(Array(23).fill(USDC));
  await show(ask({ kind: 'evm-typed', typedDataJson: parts, chainId: 1 }));
  await waitFor(() => expect(isDisabled('Approve')).toBe(false));
  screen.getByText('23 USDC');
});

test('a function name from the public directory is shown with a warning', async () => {
  Object.assign(settings, { signatureDirectory: 'https://names.example' });
  replaceHttpClient(async () => Response.json({ results: [{ text_signature: 'mint(address)' }] }));
  // Four bytes of selector, then the address padded to 32 bytes. The slice drops the second "0x",
  // which would break the hex string.
  const data = `0x6a627842${pad(TO).slice(2)}`;
  await show(ask({ kind: 'evm-tx', chainId: 1, tx: { to: TO, data } }));
  await screen.findByText(/function-signature directory, which is not curated/);
  // The contract's author chose the function's name, so the title doesn't repeat it.
  screen.getByRole('heading', { name: 'Contract call' });
  screen.getByText('mint(address)');
});

test("the next request on the open sheet has none of the first one's state", async () => {
  // The token's details stay pending, so three things could leak into the next request: a late
  // answer, the opened details and the decision.
  const first = ask(call(tokenAt('2'), 'transfer', 1234n));
  const { rerender } = await show(first);
  fireEvent.click(button('Show raw transaction details'));
  fireEvent.click(button('Reject'));

  const second = ask(pay(toHex(parseEther('1.5')), 137));
  // Only setTimeout is faked. Promises keep running, which the async act below depends on.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  rerender(<SignSheet req={second} />);
  await act(async () => {});
  // The second tap of a double tap lands on the new request.
  fireEvent.click(button('Reject'));
  expect(second.onDecide).not.toHaveBeenCalled();
  // Ends the pause during which a new request ignores presses.
  act(() => vi.advanceTimersByTime(600));
  vi.useRealTimers();

  answer();
  // Waits until the first request's token has really been resolved. Only then can the checks below
  // notice a late answer that changes the second request.
  await act(async () => void (await resolveToken(tokenAt('2'), 1)));
  screen.getByText('Send POL');
  screen.getByText('1.5 POL');
  // Opened details would call the button "Hide raw transaction details", so finding this name
  // proves that they are folded again.
  button('Show raw transaction details');
  fireEvent.click(button('Approve'));
  expect(second.onDecide).toHaveBeenCalledExactlyOnceWith(true, 'soft');
  expect(first.onDecide).toHaveBeenCalledExactlyOnceWith(false, 'soft');
});

test("repeated taps that were meant for the page don't decide about a new request", async () => {
  // clearTimeout is faked along with setTimeout, so that a wait which is started anew can also
  // cancel its fake timer.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const req = ask({ kind: 'evm-msg', message: 'All that I have' }, { isUnasked: true });
  await show(req);
  // Ten taps, 500 ms apart, last 5 seconds in all. A fixed pause of 600 ms after opening would let
  // the third tap through, at 1000 ms; here each tap has to start the pause again.
  for (let taps = 0; taps < 10; taps += 1) {
    fireEvent.touchStart(button('Approve'));
    fireEvent.click(button('Approve'));
    act(() => vi.advanceTimersByTime(500));
  }
  expect(req.onDecide).not.toHaveBeenCalled();
  // The last tap was 500 ms ago, so these 100 ms complete the 600 ms of quiet.
  act(() => vi.advanceTimersByTime(100));
  fireEvent.click(button('Approve'));
  expect(req.onDecide).toHaveBeenCalledExactlyOnceWith(true, 'soft');
});

/**
 * The amount is of unknown type because typed data may carry it as a string or as a number; the
 * cases below use both.
 */
const permit = (amount: unknown, name = 'Permits') =>
  JSON.stringify({
    primaryType: 'PermitSingle',
    domain: { name, chainId: 1 },
    message: { details: { token: USDC, amount }, spender: TO },
  });
/**
 * Each entry is worth 1000000 units, and entries may name the same token more than once.
 */
const permitBatch = (tokens: readonly string[]) =>
  JSON.stringify({
    primaryType: 'PermitBatch',
    domain: { name: 'Permits', chainId: 1 },
    message: { details: tokens.map((token) => ({ token, amount: '1000000' })), spender: TO },
  });
/**
 * Here the token is the verifying contract of the domain, and the message doesn't name it. The
 * other permits name it in their details.
 */
const plainPermit = (value: bigint) =>
  JSON.stringify({
    primaryType: 'Permit',
    domain: { name: 'USD Coin', chainId: 1, verifyingContract: USDC },
    message: { spender: TO, value: String(value) },
  });
/**
 * The domain is what the sheet compares with the page's origin: the same message is used once with
 * a matching origin and once with another.
 */
const SIGN_IN = createSiweMessage({
  ...{ address: TO, chainId: 1, domain: 'sell.example', nonce: 'abcdef123456', version: '1' },
  uri: 'https://sell.example/in',
});
/**
 * The fields that payments in account and Bitcoin-like coins share. The cases add the kind and
 * replace symbol or fee where needed.
 */
const send = { symbol: 'XRP', amount: '100', fee: '0.00001 XRP', to: TO };

// Each case has a name, a request and texts in the order in which they must appear. Other text may
// stand between them, so a case lists only what matters to it.
test.each<[string, ApprovalRequest, readonly string[]]>([
  [
    'an offline payment that can be handed off',
    ask(pay('0x1', 8453), { deferred: true, hard: { fee: '0.2 ETH' }, origin: 'dadu.example' }),
    [
      'Send ETH',
      '0.000000000000000001 ETH',
      TO,
      'Requested by dadu.example',
      'Network: Base',
      'Will send when you are back online. The network fee is set at send time.',
      'Queue send',
      'Sign and hand off signs now with the fee frozen at 0.2 ETH. It does not expire. Whoever you hand it to can read the payment, but can only deliver it.',
      'Sign and hand off',
    ],
  ],
  [
    "an offline payment that can't be handed off",
    ask({ ...send, kind: 'account-tx' }, { deferred: true, hardBlockedReason: 'Too short.' }),
    ['Too short.', 'Queue send'],
  ],
  [
    "an offline payment without a reason why it can't be handed off",
    ask({ ...send, kind: 'account-tx' }, { deferred: true }),
    ['Hand-off is not offered for this send', 'Queue send'],
  ],
  [
    'an unlimited approval',
    ask({ ...call(USDC, 'approve', maxUint256), feeNote: '0.1 ETH' }),
    [
      'Approve USDC',
      'The spender can take all of this token from your wallet, now and later.',
      'UNLIMITED USDC',
      '0x5290…169EE7 can take this',
      TO,
      'Est. network fee: 0.1 ETH (max)',
      'Details',
      'spender',
    ],
  ],
  [
    'an unknown function',
    ask({ kind: 'evm-tx', chainId: 1, tx: { to: TO, data: '0xdeadbeef' } }),
    ['Unknown transaction', "The app can't tell what this allows.", 'Selector 0xdeadbeef'],
  ],
  [
    'a token permit',
    ask({ kind: 'evm-typed', typedDataJson: permit('2500000'), chainId: 1 }),
    [
      'Approve token permit',
      'The app does not know this spender.',
      '2.5 USDC',
      '0x5290…169EE7 can take this',
      TO,
      'Network: Ethereum',
      '“PermitSingle” · “Permits” (chain 1)',
      'permits 0x5290…169EE7',
      'Show the data to sign',
    ],
  ],
  [
    'a permit with a domain name that is too long',
    ask({ kind: 'evm-typed', typedDataJson: permit('1', `\u202E${'x'.repeat(5000)}`), chainId: 1 }),
    ['0.000001 USDC', `“PermitSingle” · “${'x'.repeat(60)}” (chain 1)`],
  ],
  [
    'an unlimited permit for another network',
    ask({ kind: 'evm-typed', typedDataJson: plainPermit(maxUint256), chainId: 137 }),
    [
      'This signature counts on another network: Ethereum.',
      'The spender can take all of this token from your wallet, now and later.',
      'UNLIMITED USDC',
      TO,
      'Network: Ethereum',
    ],
  ],
  [
    'a token permit without a chain ID in the request',
    ask({ kind: 'evm-typed', typedDataJson: permit(7), label: 'Sign order' }),
    ['Approve token permit', '0.000007 USDC'],
  ],
  [
    'malformed typed data',
    ask({ kind: 'evm-typed', typedDataJson: '{"message":', label: 'Sign order' }),
    ['Sign order', "The app can't tell what this allows.", 'Typed data · unknown domain (chain ?)'],
  ],
  [
    'a message',
    ask({ kind: 'evm-msg', message: ' to  the\nletter ' }),
    ["The app can't tell what this allows.", ' to  the\nletter '],
  ],
  [
    'a sign-in',
    ask({ kind: 'evm-msg', message: SIGN_IN, from: TO }, { origin: 'https://sell.example/7' }),
    ['Approve signature', 'Sign in to sell.example', 'Requested by', SIGN_IN],
  ],
  [
    'a sign-in to another site',
    ask({ kind: 'evm-msg', message: SIGN_IN, from: TO }, { origin: 'https://evil.example/7' }),
    ['Another page asks for this.', 'Sign in to sell.example'],
  ],
  [
    'a request described in lines',
    ask({ kind: 'tx-info', title: 'Switch network', lines: ['to Base', 'now'], raw: '0x2105' }),
    ['Switch network', 'Nothing leaves your wallet', 'to Base', 'now', '0x2105'],
  ],
  [
    'a SOL payment',
    ask({ kind: 'sol-tx', amountSol: '1.5', to: TO, fee: '0.000005 SOL' }),
    ['Send SOL', '1.5 SOL', 'to 0x5290…169EE7', TO, 'Network fee: 0.000005 SOL'],
  ],
  [
    'a payment in a coin of the Bitcoin family',
    ask({ ...send, kind: 'utxo-tx', symbol: 'BTC', fee: '0.0001' }),
    ['Send BTC', '100 BTC', TO, 'BTC transfer · fee 0.0001 BTC'],
  ],
  [
    'a payment with a note instead of the fee',
    ask({ ...send, kind: 'utxo-tx', symbol: 'BTC', fee: 'Estimated at send time' }),
    ['BTC transfer · fee Estimated at send time'],
  ],
  [
    'a payment in a coin with accounts',
    ask({ ...send, kind: 'account-tx' }),
    ['Send XRP', '100 XRP', TO, 'network transfer · fee 0.00001 XRP'],
  ],
])('shows %s with its texts in the right order', async (_, req, texts) => {
  // Opened before rendering, since these cases are about the finished sheet and not about loading.
  answer();
  await show(req);
  // A warning never disables the button.
  await waitFor(() => expect(isDisabled('Approve')).toBe(false));
  // The text of the whole sheet in document order, joined without separators. Labels for screen
  // readers aren't part of it.
  const shown = screen.getByRole('dialog').textContent ?? '';
  // The search for each text starts where the previous match ended. A text that exists but stands
  // too early is therefore not found.
  let at = 0;
  for (const text of texts) {
    // Section labels are shown in capitals.
    const found = Math.max(shown.indexOf(text, at), shown.indexOf(text.toUpperCase(), at));
    // indexOf gives -1 for a spelling that isn't there, and Math.max then picks the other one. If
    // both are missing, -1 is below the start and the test fails, printing the rest of the sheet.
    expect(found, `${text} in ${shown.slice(at)}`).toBeGreaterThanOrEqual(at);
    // Moves past the match: 8 characters found at 10 let the next search begin at 18, so one piece
    // of text can't satisfy two expectations.
    at = found + text.length;
  }
});

/*
 * Runs the bridge between web pages and the wallet against simulated pages, a simulated user and
 * simulated chains. A page posts a message, the bridge shows sheets through `showApproval`,
 * `decide` answers them, and the reply comes back as a script that is run on the page object.
 * Tests then compare three records: what the sheet showed, what the chain received and what the
 * page heard. A new bridge is made before each test, because it keeps state such as the chosen
 * network and the queue of requests. Delays such as the pause after a rejection pass in simulated
 * time.
 */
import { encodeFunctionData, erc20Abi, type Hex, pad } from 'viem';
import { beforeEach, expect, test, vi } from 'vitest';
import type { ApprovalRequest } from '../../approval/approval-request.ts';
import { owner, payElsewhere } from '../../outbox/engine/test-app.ts';
import { app, chain, to } from '../../outbox/engine/test-phone.ts';
import type { Sender } from '../../platform/web-view/frame.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import type { createDappBridge as Create } from './dapp-bridge.ts';

/**
 * The bridge is created with this nonce and `toCall` puts it into its messages. Without a match
 * the bridge doesn't react.
 */
const NONCE = 'a'.repeat(32);
const HOME = 'http://sell.dadu.localhost:4600/sell';
const GWEI = 10n ** 9n;

type Reply = { readonly result?: unknown; readonly error?: string };

let hear: ReturnType<typeof Create>;
/** All approval sheets that were shown. */
let sheets: ApprovalRequest[];
/**
 * The sheet that is on the screen now, or null after it has closed. `sheets` keeps closed ones
 * too.
 */
let shown: ApprovalRequest | null;
/** The simulated user's decision about a sheet. */
let decide: (request: ApprovalRequest) => boolean | Promise<boolean>;

beforeEach(async () => {
  sheets = [];
  shown = null;
  decide = () => true;
  const sessionToken = await app.unlock();
  const { createDappBridge } = await import('./dapp-bridge.ts');
  hear = createDappBridge({
    walletCore: app.core,
    sessionToken,
    nonce: NONCE,
    chainIdHex: '0x1',
    async showApproval(request) {
      // Null means that the sheet closes, so it is noted in `shown` but not counted as a sheet.
      shown = request;
      if (!request) return;
      sheets.push(request);
      // The decision may take time, and `decide` can change the chain or lock the wallet
      // meanwhile. Several tests rely on this to alter things between showing and signing.
      request.onDecide(await decide(request), 'soft');
    },
  });
});

const toCall = (method: string, ...params: unknown[]) => ({
  src: 'dadu',
  rpc: true,
  id: '1',
  method,
  params,
  n: NONCE,
});

/** A simulated page in the web view, which records the answers to its requests. */
function openPage(url = HOME) {
  // Events and replies share one list, so that their order can be checked. Events are stored as
  // arrays, replies as objects.
  const heard: unknown[] = [];
  const ethereum = { chainId: '0x1' };
  const page = {
    ethereum,
    __daduEmit: (...event: unknown[]) => heard.push(event),
    __daduResolve: (_: unknown, reply: Reply) => heard.push(reply),
  };
  let isOpen = true;
  const sender: Sender = {
    url,
    isOpen: () => isOpen,
    runScript(script) {
      // The script sees the page object as its `window`, so what it calls or sets there ends up in
      // this simulation. After `leave` nothing runs and the result is false.
      if (isOpen) new Function('window', script)(page);
      return isOpen;
    },
  };
  return {
    heard,
    ethereum,
    leave() {
      isOpen = false;
    },
    post: (message: object) => hear(JSON.stringify(message), sender),
    async ask(method: string, ...params: unknown[]): Promise<Reply> {
      await hurry(this.post(toCall(method, ...params)));
      // The reply is the last thing heard once the post has ended. An event that came before it,
      // such as a change of chain, stays in `heard`.
      return heard.at(-1) as Reply;
    },
  };
}

const send = (tx: object) => openPage().ask('eth_sendTransaction', tx);
/**
 * Filtered by recipient, so that the payments made by `payElsewhere` don't count.
 */
const sent = () => chain().transactions.filter((tx) => tx.to === to);
const hex = (value: bigint): Hex => `0x${value.toString(16)}`;

/** The transaction on the sheet, in the form in which a node would get it. */
function readSheet(sheet = sheets.at(-1)) {
  if (sheet?.kind !== 'evm-tx') throw new Error('no transaction was shown');
  const { tx, feeNote, feeSource } = sheet;
  // A missing field becomes the text "undefined", on which `BigInt` throws. A sheet without a
  // nonce, gas or fee therefore fails the test.
  const quantity = (name: string) => BigInt(String(tx[name]));
  // A gas price stands for both the cap and the tip. A price of 90 gwei is thus expected at the
  // node as 90 gwei in both fields.
  const cap = quantity(tx.gasPrice ? 'gasPrice' : 'maxFeePerGas');
  return {
    feeNote,
    feeSource,
    shown: {
      from: String(tx.from).toLowerCase(),
      to: tx.to,
      value: quantity('value'),
      data: tx.data,
      nonce: Number(tx.nonce),
      gas: quantity('gas'),
      maxFeePerGas: cap,
      maxPriorityFeePerGas: tx.gasPrice ? cap : quantity('maxPriorityFeePerGas'),
    },
  };
}

const transfer = () =>
  encodeFunctionData({ abi: erc20Abi, functionName: 'transfer', args: [to, 7n] });
const usdc = () => chain().token('USDC').address;

test.each<[string, () => object, RegExp | null]>([
  ['a plain payment', () => ({ to, value: '0x5' }), null],
  ['a payment with another sender address', () => ({ from: to, to, value: '0x5' }), null],
  ['a call with its data in the field "input"', () => ({ to: usdc(), input: transfer() }), null],
  [
    'a payment with only a gas limit',
    () => ({ to, gasLimit: '0xa410' }),
    /^0\.000105 ETH .*: gas 42000$/,
  ],
  [
    'a payment with a fee',
    () => ({ to, gas: '0x5208', maxFeePerGas: hex(90n * GWEI) }),
    /^0\.00189 ETH .*: 0x14f46b0400 wei\/gas x 21000 gas$/,
  ],
  ['a gas price', () => ({ to, gasPrice: hex(90n * GWEI) }), /^0\.00189 ETH .* x 0 gas$/],
  [
    'a tip above the fee',
    () => ({ to, maxFeePerGas: hex(90n * GWEI), maxPriorityFeePerGas: hex(91n * GWEI) }),
    /^0\.00189 ETH /,
  ],
  ['a tip without a fee', () => ({ to, maxPriorityFeePerGas: hex(900n * GWEI) }), null],
])('the node gets the transaction on the sheet: %s', async (_, tx, expectedNote) => {
  const { result } = await send(tx());
  const { shown: expected, feeNote, feeSource } = readSheet();
  const received = chain().transactions.at(-1);
  // The node must have received the same values as the sheet showed, and the page must have got
  // the hash of that transaction. The sender is the owner even if the page named another one.
  expect(received).toMatchObject({ ...expected, hash: result });
  expect(received?.from).toBe(owner.address.toLowerCase());
  expect(feeNote).toMatch(/^0\.\d+ ETH$/);
  if (expectedNote) expect(`${feeNote} ${feeSource}`).toMatch(expectedNote);
  else expect(feeSource).toBeNull();
  expect(sheets).toMatchObject([{ origin: HOME, chainId: 1 }]);
});

test.each<[string, object, 'high' | 'low' | undefined]>([
  ['no fee', {}, undefined],
  ['three times the usual fee', { gasPrice: hex(7n * GWEI) }, undefined],
  ['a far higher fee', { gasPrice: hex(9n * GWEI) }, 'high'],
  ['more gas than needed', { gas: '0x20000' }, undefined],
  ['a fee of a few wei', { gasPrice: '0x1' }, 'low'],
])('if a page sets %s, the fee alarm is %s', async (_, fee, feeAlarm) => {
  // The sheet is all that matters here, and a rejection ends the request after the first one.
  decide = () => false;
  await send({ to, value: '0x5', ...fee });
  expect(sheets).toHaveLength(1);
  expect(sheets[0]).toHaveProperty('feeAlarm', feeAlarm);
});

// The last column is a part of the expected error. Even an empty "0x" counts as different data if
// `input` holds a call. The mistyped recipient has one letter in the wrong case, which breaks the
// checksum of a mixed-case address.
test.each<[string, () => object, string]>([
  [
    'two different fields of data',
    () => ({ to, data: '0x', input: transfer() }),
    'two different fields',
  ],
  ['another chain', () => ({ to, chainId: '0x89' }), 'on chain 1'],
  ['no recipient', () => ({ value: '0x5' }), 'recipient'],
  ['a mistyped recipient', () => ({ to: owner.address.replace('f', 'F') }), 'recipient'],
  ['an invalid amount', () => ({ to, value: '1.5' }), 'value'],
])('a transaction with %s is refused before anybody is asked', async (_, tx, reason) => {
  expect(await send(tx())).toEqual({ error: expect.stringContaining(reason) });
  expect(sheets).toEqual([]);
});

test('the user is asked again if the fee has more than doubled or the nonce was used', async () => {
  const { fees } = chain();
  // On the first sheet the base fee triples, and on the second and third another payment uses up
  // the nonce. Each of these makes the approved transaction outdated, so a new sheet follows.
  // Nothing changes during the fourth, and that one is sent.
  decide = async () => {
    if (sheets.length === 1) chain().fees = { ...fees, baseFee: fees.baseFee * 3n };
    else if (sheets.length < 4) await payElsewhere(chain());
    return true;
  };
  const page = { to, value: '0x5', gasPrice: hex(30n * GWEI) };
  const { result } = await send(page);
  expect(sheets).toHaveLength(4);
  expect(sent()).toMatchObject([{ ...readSheet().shown, hash: result }]);
  // The first sheet shows the page's own fee, the second one the network's.
  const [first, second] = sheets.map((sheet) => readSheet(sheet).feeSource);
  expect(first).toContain('wei/gas');
  expect(second).toBeUndefined();
  // The page asked with a gas price, but the transaction that is sent has the network's fee and
  // its newer type.
  expect(sent()[0]?.type).toBe('eip1559');
});

test('a request ends if its nonce is used again and again, or if the user rejects it', async () => {
  // The nonce is used up during each approval, so no approved transaction is still valid. The
  // request gives up after three sheets.
  decide = async () => {
    await payElsewhere(chain());
    return true;
  };
  expect(await send({ to })).toEqual({
    error: 'Network busy - the account nonce kept moving; try again',
  });
  expect(sheets).toHaveLength(3);

  // Three sheets are already in the list. The fourth is approved, but the page's nonce 0 has been
  // used by the payments above, so a fifth appears and is rejected.
  decide = () => sheets.length < 5;
  expect(await send({ to, nonce: '0x0' })).toEqual({ error: 'User rejected transaction' });
  expect(sheets).toHaveLength(5);
  expect(sent()).toEqual([]);
});

test('a request that was approved before the wallet was locked is not signed afterwards', async () => {
  decide = async () => {
    // The wallet is locked while the sheet is open and unlocked again 500 ms later. The unlocking
    // isn't awaited, so the approval arrives at a locked wallet, and the request must fail instead
    // of going on with the new session.
    app.end();
    void passTime(500).then(app.unlock);
    return true;
  };
  expect(await send({ to })).toEqual({ error: expect.stringContaining('locked') });
  expect(sent()).toEqual([]);
});

test('tokens that a page burns on Polygon can be claimed on Ethereum', async () => {
  const { savedBurns } = await import('../../exchange/bridge/claim/burns.ts');
  const page = openPage();
  await page.ask('wallet_switchEthereumChain', { chainId: '0x89' });
  const token = chain(137).token('REVIV');
  // The owner needs the tokens to burn and also some of the chain's own coin for the network fee.
  token.setBalance(owner.address, 500n);
  chain(137).setBalance(owner.address, 10n ** 19n);
  // The call data is a selector of four bytes followed by the amount as 32 bytes. `slice` removes
  // the second "0x". The amount of 300 comes back below as a decimal text.
  const burn = { to: token.address, data: `0x2e1a7d4d${pad(hex(300n)).slice(2)}` };

  // The node refuses the first attempt. A burn that wasn't sent must leave no record, or the user
  // would be offered a claim for tokens that he still has.
  chain(137).refuse('eth_sendRawTransaction', 'transaction type not supported');
  expect(await page.ask('eth_sendTransaction', burn)).toHaveProperty('error');
  expect(savedBurns.get()).toEqual([]);
  chain(137).refuse('eth_sendRawTransaction', null);

  const { result } = await page.ask('eth_sendTransaction', burn);
  expect(savedBurns.get()).toMatchObject([
    { hashes: [result], address: owner.address, amountBase: '300' },
  ]);
});

// The columns are the page's message, the text on the sheet and the text that is signed. In
// 0x41e280ae42 the bytes e2 80 ae are the UTF-8 form of U+202E, which reverses the text after it,
// so the sheet shows hex. The plain text with the same character is shown as hex too, but signed
// as it came.
test.each<[string, unknown, string, string]>([
  ['hex of a text', '0x48656c6c6f', 'Hello', '0x48656c6c6f'],
  ['a text', 'Hello', 'Hello', 'Hello'],
  ['bytes that are no text', '0xff00', '0xff00', '0xff00'],
  [
    'a text with a character that reverses the rest',
    '0x41e280ae42',
    '0x41e280ae42',
    '0x41e280ae42',
  ],
  ['a reversing character in plain text', 'A\u202eB', '0x41e280ae42', 'A\u202eB'],
  ['half a byte', '0x486', '0x486', '0x486'],
])(
  'a message is shown as readable text and signed unchanged: %s',
  async (_, message, seen, signed) => {
    // The spy lets the call through, so a real signature is made. The third argument is the
    // message that reaches the wallet.
    const personalSign = vi.spyOn(app.core, 'personalSign');
    const { result } = await openPage().ask('personal_sign', message, owner.address);
    expect(sheets).toMatchObject([{ kind: 'evm-msg', message: seen }]);
    expect(personalSign.mock.lastCall?.[2]).toBe(signed);
    expect(result).toBe(await personalSign.mock.results.at(-1)?.value);
    personalSign.mockRestore();
  },
);

test('a network change applies to the whole web view, after the user has approved it', async () => {
  const page = openPage();
  const { ethereum, heard } = page;
  const switchTo = (chainId: unknown) => page.ask('wallet_switchEthereumChain', { chainId });
  // The view is already on this chain, so the page gets its answer without a sheet. The two
  // invalid values are refused without one as well.
  expect(await switchTo('0x1')).toEqual({ result: null });
  expect(await switchTo('')).toEqual({ error: 'missing chainId' });
  expect(await switchTo(137)).toEqual({ error: 'invalid chainId' });
  expect(sheets).toEqual([]);

  // 0x539 is 1337, a chain for which the sheet has just a number. The switch itself succeeds, but
  // sending there fails later because no RPC endpoint is configured.
  expect(await switchTo('0x539')).toEqual({ result: null });
  expect(sheets).toMatchObject([{ kind: 'tx-info', lines: ['From: Ethereum', 'To: #1337', {}] }]);
  // The page hears of the new chain before its request is answered.
  expect(heard.slice(-2)).toEqual([['chainChanged', '0x539'], { result: null }]);
  expect(ethereum.chainId).toBe('0x539');
  // Another page on the same bridge gets the new chain too, as the chain belongs to the bridge and
  // not to the page.
  expect(await openPage().ask('eth_chainId')).toEqual({ result: '0x539' });
  expect(await page.ask('eth_sendTransaction', { to })).toEqual({
    error: expect.stringContaining('no configured RPC endpoint'),
  });
  decide = () => false;
  expect(await switchTo('0x1')).toEqual({ error: 'User rejected network switch' });
});

test('only messages from an app’s page with the web view’s nonce are accepted', async () => {
  const call = toCall('eth_accounts');
  const listen = async (message: object, url?: string) => {
    const { post, heard } = openPage(url);
    await hurry(post(message));
    return heard;
  };
  // The unchanged message is answered, which shows that the changes below are what causes the
  // silence. Each case alters one thing, either a field or the page's address.
  expect(await listen(call)).toEqual([{ result: [owner.address] }]);
  for (const [message, url] of [
    [{ ...call, n: 'b'.repeat(32) }],
    [{ ...call, src: 'page' }],
    [{ ...call, rpc: false }],
    [call, 'http://sell.dadu.localhost.evil.test/'],
    // Plain HTTP: others in the network could change this page.
    [call, 'https://sell.dadu.localhost/'],
    [call, 'http://chat.dadu.localhost:4600/'],
  ] as const) {
    // Such messages get no reply at all, not even an error. An unsupported method from an accepted
    // page does get one.
    expect(await listen(message, url)).toEqual([]);
  }
  expect(await openPage().ask('sol_connect')).toEqual({
    error: 'Unsupported in-app method: sol_connect',
  });
});

test('requests are shown one at a time, and a closed page’s waiting requests are dropped', async () => {
  let answer = (_: boolean) => {};
  decide = () =>
    new Promise((resolve) => {
      // Each sheet puts its own resolver here, so `answer` decides about the newest sheet.
      answer = resolve;
    });
  const [first, second] = [openPage(), openPage()];
  for (const message of ['one', 'two', 'three']) void first.post(toCall('personal_sign', message));
  void second.post(toCall('personal_sign', 'four'));
  await passTime(100);
  // The first page closes while its message "one" is on the screen. That sheet stays, but "two"
  // and "three" are dropped from the queue.
  first.leave();
  await passTime(100);
  expect(shown).toMatchObject({ message: 'one' });
  answer(false);
  // A rejection is followed by a pause of 2000 ms. After 1900 ms there is still no sheet, and 200
  // ms later "four" has appeared.
  await passTime(1900);
  expect(shown).toBeNull();
  await passTime(200);
  expect(sheets.map((sheet) => sheet.kind === 'evm-msg' && sheet.message)).toEqual(['one', 'four']);
  // The answer to "one" has nowhere to go, because scripts no longer run in a closed page.
  expect(first.heard).toEqual([]);
  answer(true);
  await passTime(100);
  expect(second.heard).toEqual([{ result: expect.stringMatching(/^0x/) }]);
});

test('of hundreds of simultaneous requests only the first ten are shown', async () => {
  // Rejects the first ten sheets and approves the eleventh, which belongs to the request after the
  // flood.
  decide = () => sheets.length > 10;
  const page = openPage();
  const flood = Array.from({ length: 500 }, () => page.post(toCall('personal_sign', 'Sign!')));
  await passTime(100);
  // The other 490 are refused at once, while the first sheet has only just been answered. They
  // don't wait for their turn.
  expect(page.heard.filter((reply) => /Too many/.test(JSON.stringify(reply)))).toHaveLength(490);
  await hurry(Promise.all(flood));
  expect(sheets).toHaveLength(10);
  // Requests that have ended free their places, so the same page can ask again.
  expect(await page.ask('personal_sign', 'Hello')).toEqual({ result: expect.any(String) });
});

test('a sheet closes before its page’s time-out, and a request that is too long is refused', async () => {
  // The user never answers, so only the time limit can close the sheet.
  decide = () => new Promise(() => {});
  const page = openPage();
  void page.post(toCall('eth_sendTransaction', { to }));
  // The limit is 290 s. The sheet is still there after 280 s and gone after 295 s, before the page
  // gives up at 300 s. The page is told the same as after a rejection.
  await passTime(280_000);
  expect(shown).toMatchObject({ kind: 'evm-tx' });
  await passTime(15_000);
  expect(shown).toBeNull();
  expect(page.heard).toEqual([{ error: 'User rejected transaction' }]);

  // The message has 360,000 characters. It is refused before a sheet is shown, so the count below
  // stays at the one from before.
  const { error } = await page.ask('personal_sign', 'words '.repeat(60_000));
  expect(error).toContain('too long');
  expect(sheets).toHaveLength(1);
});

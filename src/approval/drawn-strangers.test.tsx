// @vitest-environment happy-dom
import { act, cleanup, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createDappBridge } from '../apps/browser/dapp-bridge.ts';
import { readAskedTransaction } from '../apps/browser/read-transaction.ts';
import { parseCatalog, parseDirectory, parseServices } from '../apps/market/lists.ts';
import { ManifestCard } from '../apps/market/ManifestCard.tsx';
import { Listings, Merchants, Services } from '../apps/market/MarketLists.tsx';
import { parseCheckoutBody } from '../apps/market/manifest.ts';
import { getSolSignatures } from '../chains/solana/client.ts';
import { forgetDiag, loadDiag } from '../core/diagnostics.ts';
import { mulberry32 } from '../core/mulberry32.ts';
import { parseJson } from '../core/parse.ts';
import { mutate, pick } from '../core/test-mutations.ts';
import { hydrateOutbox } from '../outbox/engine/outbox.ts';
import { draftTo } from '../outbox/engine/test-app.ts';
import { QueuedSendsScreen } from '../outbox/screen/QueuedSendsScreen.tsx';
import { PaymentRow } from '../pay/account/PaymentRow.tsx';
import { parseTransactions } from '../pay/account/payments.ts';
import { parseEtransferCompletions, parseEtransferList } from '../pay/etransfer/answers.ts';
import { EtransferClaimScreen } from '../pay/etransfer/claim/EtransferClaimScreen.tsx';
import { ApprovalCard } from '../pay/etransfer/list/ApprovalCard.tsx';
import { TransferRow } from '../pay/etransfer/list/TransferRow.tsx';
import { replaceHttpClient } from '../platform/http.ts';
import { ActivityDetailScreen } from '../screens/wallet/activity/ActivityDetailScreen.tsx';
import { ActivityRow } from '../screens/wallet/activity/ActivityRow.tsx';
import { EntryRow } from '../screens/wallet/coin/EntryRow.tsx';
import { NftDetailScreen } from '../screens/wallet/nft/NftDetailScreen.tsx';
import { NftTile } from '../screens/wallet/nft/NftTile.tsx';
import { FoundTransaction } from '../screens/wallet/search/FoundTransaction.tsx';
import { settings } from '../settings.ts';
import { readNativeItem, readTokenItem } from '../wallet/activity/activity-item.ts';
import { netTransfers, readNftMeta } from '../wallet/nft/nft-item.ts';
import type { SendAsset } from '../wallet/send-asset.ts';
import type { ApprovalRequest, ApprovalSubject } from './approval-request.ts';
import { SignSheet } from './SignSheet.tsx';

// Thousands of renders take a while on a busy machine.
vi.setConfig({ testTimeout: 120_000 });

/**
 * A made-up address of 20 bytes. It serves as the user's own: the simulated wallet derives it, and
 * the samples below send to it.
 */
const OWN = `0x${'1a'.repeat(20)}`;
const OTHER = `0x${'2b'.repeat(20)}`;
const USDC = '0xa0b86991c6218b36c1d19d4a2e9eb0ce3606eb48';

/** The answer of every simulated server: nodes, directories and the pay service. */
let answer: () => unknown = () => null;
// The stub ignores what is asked and calls `answer` anew for each request, so a test changes the
// servers by assigning that variable. It isn't reset here: a test that depends on certain answers
// has to assign its own. `?? null` is needed because `Response.json` throws for undefined, which
// has no JSON form.
beforeEach(() => {
  Object.assign(settings, { signatureDirectory: 'https://names.example' });
  replaceHttpClient(async () => Response.json(answer() ?? null));
  forgetDiag();
});
// `expectDrawn` cleans up by itself after a success. This covers the signing test, whose last
// sheet stays mounted, and a test that ends with an error.
afterEach(cleanup);

/**
 * One 32-byte argument as 64 hex digits. The value is hexadecimal and padded on the left, so
 * `word('20')` is 32, the usual offset of a dynamic argument, and not twenty.
 */
const word = (value: string) => value.replace('0x', '').padStart(64, '0');
const MOST = 'f'.repeat(64);
/**
 * Calls of transfer, approve, setApprovalForAll and multicall, which the app explains, and of an unknown
 * function.
 */
const CALLS = [
  ['a9059cbb', word(OTHER), word('5')],
  ['095ea7b3', word(OTHER), MOST],
  ['a22cb465', word(OTHER), word('1')],
  ['ac9650d8', word('20'), word('1'), word('20'), word('4'), 'a9059cbb'.padEnd(64, '0')],
  ['6a627842', word(OTHER)],
];
/**
 * Replacements that can upset a decoder: 0xffffffff as an offset or a length points far beyond the
 * data, an address may land where a count belongs, and the empty text drops a word, so that later
 * ones move up and the calldata ends too early.
 */
const WORDS = [word('0'), word('1'), word('20'), word('ffffffff'), MOST, word(OTHER), ''];

/** Random calldata in whole words, most of them valid for the function. */
function makeCalldata(random: () => number): string {
  // The selector at index 0 stays, so the call still names its function. Each later word has a
  // chance of 30% to be replaced: a transfer with two words is left alone in about 49% of the
  // draws (0.7 × 0.7), the multicall with five in about 17%. Left alone, that multicall holds a
  // single call of 4 bytes: the selector of transfer without its arguments.
  const words = pick(random, CALLS);
  return `0x${words.map((each, at) => (at > 0 && random() < 0.3 ? pick(random, WORDS) : each)).join('')}`;
}

/**
 * `details` is a list of structs, so a reader has to follow one type into another. Its amount is 1
 * USDC at 6 decimals. `value` isn't declared in the `Permit` type, so the sheet also meets a field
 * that the signature doesn't cover.
 */
const permit = {
  types: {
    EIP712Domain: [{ name: 'name', type: 'string' }],
    Permit: [
      { name: 'spender', type: 'address' },
      { name: 'details', type: 'Details[]' },
    ],
    Details: [
      { name: 'token', type: 'address' },
      { name: 'amount', type: 'uint160' },
    ],
  },
  primaryType: 'Permit',
  domain: { name: 'Permits', chainId: 1, verifyingContract: USDC },
  message: { spender: OTHER, details: [{ token: USDC, amount: '1000000' }], value: 7 },
};

/**
 * The typed data comes once as JSON text and once as an object. The order of the parameters
 * depends on the method: typed data has the address first, `personal_sign` the message. The bridge
 * below is on chain 1, so the last request, for 0x2105 (8453), asks for a real change.
 */
const REQUESTS = [
  { method: 'eth_signTypedData_v4', params: [OWN, JSON.stringify(permit)] },
  { method: 'eth_signTypedData_v4', params: [OWN, permit] },
  // `String()` throws for this type name.
  { method: 'eth_signTypedData_v4', params: [OWN, { ...permit, primaryType: { toString: 1 } }] },
  { method: 'personal_sign', params: ['0x48656c6c6f', OWN] },
  { method: 'wallet_switchEthereumChain', params: [{ chainId: '0x2105' }] },
];

/** The request that the approval sheet would get from a page. Null if the wallet refuses it by itself. */
async function readRequest(random: () => number): Promise<ApprovalSubject | null> {
  // About 40% of the requests are transactions, which skip the bridge and go straight to the
  // reader. 30% of these are damaged as a whole, on top of the replaced words in their calldata.
  if (random() < 0.4) {
    const asked = { to: pick(random, [USDC, OTHER]), value: '0x1', data: makeCalldata(random) };
    try {
      const tx = readAskedTransaction(random() < 0.3 ? mutate(random, asked) : asked, 1);
      const { to, value, data, feeNote } = tx;
      return { kind: 'evm-tx', tx: { to, value, data }, chainId: 1, feeSource: feeNote };
    } catch {
      // A throw counts as the wallet turning the transaction down before there is a sheet. That is
      // a valid outcome, so the caller skips the turn.
      return null;
    }
  }
  let shown: ApprovalRequest | null = null;
  const hear = createDappBridge({
    walletCore: { deriveAddress: async () => ({ address: OWN }) } as never,
    sessionToken: 'open',
    nonce: 'n',
    chainIdHex: '0x1',
    showApproval: (request) => {
      shown ??= request;
    },
  });
  const { method, params } = pick(random, REQUESTS);
  // Only the parameters are damaged. The envelope keeps the nonce that the bridge was given, and
  // the method stays a known one, so that the damage can reach the code that reads the parameters.
  const message = { src: 'dadu', rpc: true, n: 'n', method, params: mutate(random, params) };
  const url = `${settings.accountsOrigin}/`;
  // Not awaited: the bridge may finish only after the user's decision, which comes further down.
  // Waiting here could block the test for good.
  void hear(JSON.stringify(message), { url, isOpen: () => true, runScript: () => true });
  // Each `await null` lets pending promise callbacks run. After ten turns without a sheet the
  // request counts as refused. If the bridge took more steps than that before asking, its requests
  // would drop out unnoticed here, but the counts at the end of the signing test would fall.
  for (let turns = 0; turns < 10 && !shown; turns += 1) await null;
  // Answers the page's request, so that nothing is left waiting.
  (shown as ApprovalRequest | null)?.onDecide(false, 'soft');
  return shown;
}

test('any signing request of a page can be rendered', async () => {
  // The fixed seed makes a failure repeatable. The servers' answers draw from the same generator,
  // so the samples also depend on how many requests the sheet sends, and when.
  const random = mulberry32(44);
  // One answer for several servers, with `results` for the directory of function names and
  // `result` for a node. The latter is an ABI-encoded text: offset 32, length 4, then four bytes
  // filled up to a word.
  const told = {
    ...{ jsonrpc: '2.0', id: 1, results: [{ text_signature: 'mint(address)' }] },
    result: `0x${word('20')}${word('4')}${'55534443'.padEnd(64, '0')}`,
  };
  answer = () => (random() < 0.5 ? told : mutate(random, told));
  // One root for the whole test: each sheet replaces the former one in place, so React keeps the
  // component's state, and what is left of one request meets the next.
  const { rerender } = render(null);
  const counts: Record<string, number> = {};
  for (let turns = 0; turns < 1000; turns += 1) {
    const subject = await readRequest(random);
    if (!subject) continue;
    counts[subject.kind] = (counts[subject.kind] ?? 0) + 1;
    // Nobody presses a button in this test, so a decision could come only from the sheet itself.
    let isRefused = false;
    const onDecide = () => {
      isRefused = true;
    };
    // `onDecide` has to come after the spread: a subject from the bridge still carries its own,
    // which was already called.
    rerender(<SignSheet req={{ ...subject, onDecide }} />);
    // Renders again with the servers' answers.
    await act(async () => {});
    expect(isRefused, JSON.stringify(subject)).toBe(false);
  }
  expect(await findFailures()).toEqual([]);
  // Keeps the test from passing because hardly anything was shown. Of 1000 turns about 600 go
  // through the bridge, some 120 for each of the five samples, so a kind that stems from a single
  // sample may lose almost two thirds of them.
  for (const kind of ['evm-tx', 'evm-typed', 'evm-msg', 'tx-info']) {
    expect(counts[kind], kind).toBeGreaterThan(40);
  }
});

const nothing = () => {};
const SOL: SendAsset = {
  ...{ key: 'solana', symbol: 'SOL', name: 'Solana', chainId: 0, chainLabel: 'Solana' },
  ...{ decimals: 9, native: true, family: 'solana' },
};
/**
 * One row with the fields of native and of token transfers, so that both readers can take it.
 * `value` is 15, or 0.000015 USDC at 6 decimals, while the calldata says 5.
 */
const transfer = {
  ...{ hash: `0x${'1'.repeat(64)}`, timeStamp: '1700000000', from: OTHER, to: OWN, value: '15' },
  ...{ isError: '0', input: `0xa9059cbb${word(OTHER)}${word('5')}` },
  ...{ tokenSymbol: 'USDC', tokenDecimal: '6', contractAddress: USDC },
};
const nft = {
  row: { contractAddress: OTHER, tokenID: '7', tokenName: 'Cats', from: OTHER, to: OWN },
  meta: {
    name: 'Cat',
    image: 'https://cats.example/1.png',
    attributes: [{ trait_type: 'Colour', value: 'red' }],
  },
};
const sent = {
  ...{ claim_token: 'st_1', app_ref: 'r1', amount: '20.00', asset: 'usdc_base', status: 'open' },
  ...{ recipient_email: 'ann@example.org', expiry: '2030-01-01 00:00:00', destination: OWN },
};
/**
 * The two amounts agree: 20 USDC are 20,000,000 units at 6 decimals.
 */
const claim = {
  ...{ ref: 'r1', asset: 'usdc_base', amount: '20', amount_base: '20000000', usd: 20 },
  ...{ destination: OWN, symbol: 'USDC', recipient_email: 'ann@example.org' },
};
/** What this phone has stored about the transfer. */
const sentTransfer = {
  ...{ token: 't', code: 'ABCD', ref: 'r1', recipient: 'ann@example.org', createdAt: 1 },
  ...{ asset: 'usdc_base', amount: '20' },
};
const goods = { id: 'a', title: 'Tea', price: 5, currency: 'usdc_base', merchant: 'Shop' };
const checkout = {
  ...{ transaction_id: 7, amount: '5.00', cryptocurrency: 'usdc_base', pay_to: OWN },
  ...{ network: 'Base', currency: 'USD' },
};
const queued = { ...draftTo(OTHER), id: 'so1', kind: 'intent', status: 'parked', queuedAt: 7 };
const signed = {
  ...queued,
  id: 'so2',
  kind: 'hard',
  raw: 'ab'.repeat(20),
  txid: 'c'.repeat(64),
  frozenFee: '1',
};

type Part = readonly [name: string, sample: unknown, draw: (answer: unknown) => ReactNode];

/** Each sample is a valid server answer. It is changed at random, parsed by the app, and rendered. */
const PARTS: readonly Part[] = [
  [
    'the history of an address',
    transfer,
    (row) =>
      [readNativeItem(row, 1, OWN), readTokenItem(row, 1, OWN)].map(
        (item) =>
          item && (
            <div key={item.kind}>
              <ActivityRow r={item} />
              <FoundTransaction item={item} onOpen={nothing} />
              <ActivityDetailScreen row={item} />
            </div>
          ),
      ),
  ],
  [
    'NFTs',
    nft,
    (answer) => {
      // `Object` turns null into an empty object, which can be destructured. `row` and `meta` may
      // then be undefined, and the app's readers have to cope with that.
      const { row, meta } = Object(answer);
      return netTransfers([row], 1, OWN).map((bare) => {
        const item = { ...bare, meta: readNftMeta(meta) };
        return (
          <div key={item.key}>
            <NftTile item={item} onOpen={nothing} />
            <NftDetailScreen item={item} onBack={nothing} />
          </div>
        );
      });
    },
  ],
  [
    'payments of the pay account',
    { response: { rows: [{ id: 1, date: '2030', amount: 5, crypto: 'ETH', status: 'c' }] } },
    (answer) =>
      parseTransactions(answer).map((row, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an id may come twice
        <PaymentRow key={at} row={row} onPress={nothing} />
      )),
  ],
  [
    'e-transfers',
    { success: true, response: [sent] },
    (answer) =>
      parseEtransferList(answer).map((row, at) => (
        <TransferRow
          // biome-ignore lint/suspicious/noArrayIndexKey: a token may come twice
          key={at}
          row={row}
          code="ABCD2345"
          isUnknown
          isActing={false}
          onAct={nothing}
          onReissue={nothing}
        />
      )),
  ],
  [
    'claims',
    { success: true, response: { completions: [claim], spent_today_usd: 1 } },
    (answer) => {
      const parsed = parseEtransferCompletions(answer);
      if (!parsed.ok) return null;
      return parsed.value.completions.map((completion, at) => (
        <ApprovalCard
          // biome-ignore lint/suspicious/noArrayIndexKey: a reference may come twice
          key={at}
          card={{ completion, action: 'tap', reason: 'over-cap', intent: sentTransfer }}
          onRelease={null}
        />
      ));
    },
  ],
  [
    'the market',
    {
      response: {
        items: [{ ...goods, contact: 'a@b.example', url: `${settings.payOrigin}/id/7` }],
      },
      tellers: [{ handle: 'tea', display_name: 'Tea', coins_json: '["btc"]', online: 1 }],
    },
    (answer) => (
      <>
        <Listings
          market={{ catalog: parseCatalog(answer), search: '', setSearch: nothing } as never}
          onRead={nothing}
        />
        <Services services={parseServices(answer)} onPush={nothing} />
        <Merchants directory={parseDirectory(answer)} />
      </>
    ),
  ],
  [
    'a payment link',
    { success: true, response: checkout },
    (answer) => {
      const manifest = parseCheckoutBody(JSON.stringify(answer), '');
      return manifest && <ManifestCard manifest={manifest} onPush={nothing} />;
    },
  ],
  [
    'stored payments',
    [queued, signed],
    (answer) => {
      // Payments in the app's own list always have different IDs, even if other fields are damaged.
      const isFirst = (each: unknown, at: number, all: readonly unknown[]) =>
        all.findIndex((other) => Object(other).id === Object(each).id) === at;
      // Entries without an ID all compare as undefined, so only the first of them stays.
      hydrateOutbox(JSON.stringify(Array.isArray(answer) ? answer.filter(isFirst) : answer));
      return <QueuedSendsScreen />;
    },
  ],
];

test.each(PARTS)('%s can be rendered with randomly damaged data', async (_, sample, draw) => {
  // Each part starts a generator of its own, so adding or skipping a part doesn't change the
  // samples of the others.
  const random = mulberry32(44);
  for (let turns = 0; turns < 300; turns += 1) {
    // The round trip leaves only what JSON can carry: undefined fields vanish, and NaN becomes
    // null. For a sample that is undefined as a whole, `JSON.stringify` returns undefined, and
    // null takes its place.
    const answer = parseJson(JSON.stringify(mutate(random, sample)) ?? null);
    // Parsing happens inside `draw`, so its errors are reported with the damaged sample too.
    await expectDrawn(answer, () => draw(answer));
  }
});

test('the claim screen of an email transfer can be rendered with randomly damaged data', async () => {
  const random = mulberry32(44);
  const response = {
    ...{ status: 'open', need_passphrase: false, needs_code: true, amount: '5', symbol: 'USDC' },
    ...{ sender: 'Ann', expiry: '2030-01-01', memo: 'Hi', destination: OWN, release_hash: '0x1' },
  };
  for (let turns = 0; turns < 200; turns += 1) {
    const status = pick(random, ['open', 'awaiting_release', 'delivered', 'expired']);
    const told = mutate(random, { success: true, response: { ...response, status } });
    // Damaged once per turn, unlike in the signing test: however often the screen asks, it gets
    // the same answer, and the error message shows exactly that one.
    answer = () => told;
    const props = { token: `st_${'a'.repeat(40)}`, address: OWN, sessionToken: 'open' };
    await expectDrawn(told, () => <EtransferClaimScreen {...props} onBack={nothing} />);
  }
});

test('the history of a coin can be rendered with randomly damaged node answers', async () => {
  const random = mulberry32(44);
  const row = { signature: '5'.repeat(88), err: null, blockTime: 1_700_000_000, memo: '[2] Hi' };
  for (let turns = 0; turns < 200; turns += 1) {
    // Only the row is damaged. The list and the envelope around it stay whole, so that the damage
    // can reach the code that reads a single entry.
    const result = [mutate(random, row)];
    answer = () => ({ jsonrpc: '2.0', id: 1, result });
    const entries = await getSolSignatures('1'.repeat(32));
    await expectDrawn(result, () =>
      entries.map((entry) => (
        <EntryRow key={entry.txid} entry={entry} asset={SOL} idEnds={[8, 4]} />
      )),
    );
  }
});

/** Expects that rendering neither throws nor needs an error boundary. */
async function expectDrawn(input: unknown, draw: () => ReactNode): Promise<void> {
  try {
    render(draw());
    await act(async () => {});
  } catch (error) {
    throw new Error(`not drawn: ${JSON.stringify(input)}`, { cause: error });
  }
  // An error that a boundary catches doesn't throw here. It shows only in the diagnostics, so both
  // ways have to be checked.
  expect(await findFailures(), JSON.stringify(input)).toEqual([]);
  // The next turn mounts anew, without state from this one.
  cleanup();
}

/**
 * Other diagnostics, such as those of damaged answers, are no failure here. Only messages with the
 * prefix `draw:` count.
 */
const findFailures = async () =>
  (await loadDiag()).map(({ msg }) => msg).filter((msg) => msg.startsWith('draw:'));

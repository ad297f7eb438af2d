/*
 * Runs the LND client against a scripted node. A test that makes calls first fills `answers`; the
 * replaced HTTP client records each request in `requests` and hands out the next answer, so the
 * order of the answers must match the order of the calls. The tests then compare the parsed result
 * or error with the paths and bodies that were sent. Several of them depend on whether the same
 * node object is used again, because the client remembers per object which form of a call was
 * refused.
 */
import { beforeEach, expect, test } from 'vitest';
import { replaceHttpClient } from '../../platform/http.ts';
import type { LndRequest } from '../../platform/lnd/lnd-http.ts';
import { normalizeLndUrl } from './call-node.ts';
import {
  lndCreateInvoice,
  lndDecodePayReq,
  lndFindPayment,
  lndGetBalances,
  lndGetInfo,
  lndLookupInvoice,
  lndPayInvoice,
  rHashToHex,
} from './lnd-client.ts';

const HASH = 'ab'.repeat(32);
/**
 * The same 32 bytes as HASH, so an answer in base64 must come back as HASH in hex.
 */
const BASE64 = Buffer.from(HASH, 'hex').toString('base64');

/**
 * Either the node's HTTP status and body, or a failure to get any answer from it, which leaves the
 * error without a refusal.
 */
type Answer = readonly [status: number, body: unknown] | { readonly failure: string };
const OK = 200;
/**
 * Puts the message at the top level of the body. Streamed calls wrap it in `error`, so tests of
 * those write the body out.
 */
const refuse = (status: number, message: string): Answer => [status, { code: 2, message }];

let requests: LndRequest[];
/** The node's next answers, in order. */
let answers: Answer[];

beforeEach(() => {
  requests = [];
  // The request to the node travels as JSON inside the body of another request, and the node's
  // status travels back the same way. An error status of the node is therefore still a successful
  // outer response.
  replaceHttpClient(async (_, init) => {
    requests.push(JSON.parse(String(init?.body)));
    // An unplanned extra call gets a refusal that doesn't count as a refused form, so it can't
    // trigger the second form.
    const answer = answers.shift() ?? refuse(500, 'asked too often');
    if ('failure' in answer) return Response.json(answer);
    const [status, body] = answer;
    // Strings go out unchanged, which allows empty bodies, web pages and streams of several
    // records.
    return Response.json({ status, body: typeof body === 'string' ? body : JSON.stringify(body) });
  });
});

/** Creates a new node each time, because the client remembers which calls a node understands. */
const newNode = () => ({ url: 'node.home', macaroon: 'ab'.repeat(20), tlsCert: null });
const paths = () => requests.map(({ url }) => new URL(url).pathname);
/**
 * A GET has no body and yields null.
 */
const sent = (at: number) => JSON.parse(requests[at]?.body ?? 'null');

// The default port is added only if both scheme and port are missing, and it goes before the path.
// With a scheme, only the slashes at the end are removed.
test.each([
  ['node.home', 'https://node.home:8080'],
  [' 10.0.0.5:8081// ', 'https://10.0.0.5:8081'],
  ['node.home/lnd/', 'https://node.home:8080/lnd'],
  ['http://node.home/', 'http://node.home'],
])('the node URL %s becomes %s', (text, url) => {
  expect(normalizeLndUrl(text)).toBe(url);
});

// The byte 251 repeated gives "-_v7" in URL-safe base64, so the last case covers both characters
// that differ from plain base64.
test.each([
  [HASH.toUpperCase(), HASH],
  [BASE64, HASH],
  [Buffer.alloc(32, 251).toString('base64url'), 'fb'.repeat(32)],
])('reads the hash %s', (text, hex) => expect(rHashToHex(text)).toBe(hex));

// 31 bytes are valid base64 of the wrong length. That ends in the same error as text that can't be
// decoded.
test.each([Buffer.alloc(31).toString('base64'), '?', ''])('refuses the hash "%s"', (text) => {
  expect(() => rHashToHex(text)).toThrow('bad r_hash from node');
});

test('reads the node’s info, also if fields are missing', async () => {
  answers = [
    [OK, { alias: 'home', version: '0.19', identity_pubkey: '02ab', synced_to_chain: 'true' }],
    [OK, ''],
    [OK, { local_balance: { msat: '1500', sat: '1' }, remote_balance: { sat: '2' } }],
    [OK, {}],
    [OK, { local_balance: { msat: 'much' } }],
    [OK, { num_msat: '1500', timestamp: '5', expiry: '60', payment_hash: HASH.toUpperCase() }],
  ];
  const node = newNode();
  // The node sent the string 'true', but only the boolean counts as synced.
  const known = { alias: 'home', version: '0.19', identityPubkey: '02ab', syncedToChain: false };
  expect(await lndGetInfo(node)).toEqual(known);
  expect(await lndGetInfo(node)).toMatchObject({ alias: null, version: null });
  // `msat` wins over the rounded `sat`, so 1500 stays 1500. Without it, 2 sat become 2000.
  expect(await lndGetBalances(node)).toEqual({ localMsat: 1500, remoteMsat: 2000 });
  expect(await lndGetBalances(node)).toEqual({ localMsat: 0, remoteMsat: 0 });
  await expect(lndGetBalances(node)).rejects.toThrow('bad balance response');
  const invoice = { msat: 1500, description: null, paymentHashHex: HASH, expirySec: 60 };
  expect(await lndDecodePayReq(node, 'lnbc1')).toEqual(invoice);
});

test.each([
  [401, 'AUTH', false],
  [403, 'AUTH', false],
  [500, 'WALLET', false],
  // The proxy timed out, but the node may still execute the request.
  [504, 'WALLET', true],
])('status %i becomes the error %s', async (status, code, isOpen) => {
  answers = [refuse(status, 'no '.repeat(99))];
  const error = await lndPayInvoice(newNode(), 'lnbc1', 1).catch((reason) => reason);
  expect(error).toMatchObject({ code, isOpen });
  // The message is cut to 120 characters, which are 40 repetitions of the three characters "no ".
  expect(error.message).toBe(`HTTP ${status}: ${'no '.repeat(40)}`);
});

test('an invoice is created in whole millisatoshis, and in the form that the node accepts', async () => {
  const invoice: Answer = [OK, { payment_request: 'lnbc15n1', r_hash: BASE64 }];
  answers = [
    refuse(500, 'sat and msat arguments are mutually exclusive'),
    ...[invoice, invoice, refuse(500, 'permission denied')],
  ];
  const node = newNode();
  const created = { bolt11: 'lnbc15n1', rHashHex: HASH };
  expect(await lndCreateInvoice(node, 1500, 'x'.repeat(200), 30)).toEqual(created);
  const order = { value_msat: 1500, memo: 'x'.repeat(140), expiry: 60, private: true };
  // 1500 msat are rounded up to 2 sat in the first form. The memo is cut to 140 characters and the
  // expiry is raised from 30 to 60 seconds.
  expect([sent(0), sent(1)]).toEqual([{ value: 2, ...order }, order]);

  // The same node object goes straight to the second form, so this call uses up one answer only.
  await lndCreateInvoice(node, 1500, '', 60);
  expect(sent(2)).not.toHaveProperty('value');
  // After any other refusal, the second form isn't tried.
  await expect(lndCreateInvoice(newNode(), 1500, '', 60)).rejects.toThrow('permission denied');
  for (const amount of [1500.5, 0]) {
    await expect(lndCreateInvoice(node, amount, '', 60)).rejects.toThrow('whole millisatoshis');
  }
  // Two requests for the first invoice and one each for the next two. The bad amounts were refused
  // before anything was sent.
  expect(requests).toHaveLength(4);
});

test('an invoice is looked up at the path that the node supports', async () => {
  answers = [
    refuse(404, 'Not Found'),
    [OK, { state: 'SETTLED', r_preimage: BASE64 }],
    [OK, { state: 'OPEN', r_preimage: '' }],
  ];
  const node = newNode();
  expect(await lndLookupInvoice(node, HASH)).toEqual({
    ...{ state: 'SETTLED', settled: true, preimage: HASH },
  });
  expect(await lndLookupInvoice(node, HASH)).toEqual({ state: 'OPEN', settled: false });
  // The 404 cost one extra request, and the second lookup skipped the v2 path.
  expect(paths()).toEqual([`/v2/invoices/lookup/${HASH}`, ...Array(2).fill(`/v1/invoice/${HASH}`)]);
  await expect(lndLookupInvoice(node, HASH.toUpperCase())).rejects.toThrow('bad payment hash');
});

test.each<[Answer, string]>([
  [[OK, '{"result":{"status":"IN_FLIGHT"}}\n'], 'pending'],
  [[OK, { result: { status: 'SUCCEEDED', payment_preimage: HASH } }], 'paid'],
  [[OK, { result: { status: 'FAILED' } }], 'unpaid'],
  [[404, { error: { message: "payment isn't initiated" } }], 'unpaid'],
  // These refusals come from another version of LND, or from a restricted macaroon. They say nothing about
  // the payment.
  [refuse(404, 'Not Found'), 'unknown'],
  [refuse(500, 'permission denied'), 'unknown'],
  [{ failure: 'silent' }, 'unknown'],
])('the answer %j means that the payment is %s', async (answer, kind) => {
  answers = [answer];
  expect(await lndFindPayment(newNode(), HASH)).toMatchObject({ kind });
  // The hash is part of the path, where a "/" of plain base64 would start a new segment.
  expect(paths()).toEqual([`/v2/router/track/${BASE64.replaceAll('+', '-').replaceAll('/', '_')}`]);
});

const sendPath = '/v2/router/send';
const oldPath = '/v1/channels/transactions';
/**
 * A stream whose first record is only an interim state. The client must take the result from the
 * last line.
 */
const ended = (result: object): Answer => [
  OK,
  `{"result":{"status":"IN_FLIGHT"}}\n${JSON.stringify({ result })}\n`,
];

// Each case has a name, the node's answers, the expected fields of the result or error, and the
// paths asked. `isOpen: true` means that the payment may still succeed.
test.each<[string, Answer[], object, string[]]>([
  ['paid', [[OK, { payment_preimage: BASE64 }]], { preimageHex: HASH }, [oldPath]],
  [
    'paid by the newer API',
    [refuse(404, 'Not Found'), ended({ status: 'SUCCEEDED', payment_preimage: HASH })],
    { preimageHex: HASH },
    [oldPath, sendPath],
  ],
  [
    'failed, as the newer API reports',
    [
      refuse(400, 'proto: unknown field "fee_limit_sat"'),
      ended({ status: 'FAILED', failure_reason: 'FAILURE_REASON_NO_ROUTE' }),
    ],
    { message: 'There is no way to the payee.', isOpen: false },
    [oldPath, sendPath],
  ],
  [
    'still pending when the connection broke',
    [refuse(404, 'Not Found'), ended({ status: 'IN_FLIGHT' })],
    { isOpen: true },
    [oldPath, sendPath],
  ],
  [
    'refused',
    [[OK, { payment_error: 'no_route' }]],
    { message: 'no_route', isOpen: false },
    [oldPath],
  ],
  [
    'already paid',
    [[OK, { payment_error: 'invoice is already paid' }]],
    { preimageHex: null },
    [oldPath],
  ],
  [
    'already paid, as the newer API reports',
    [refuse(404, 'Not Found'), [409, { error: { message: 'invoice is already paid' } }]],
    { preimageHex: null },
    [oldPath, sendPath],
  ],
  [
    'refused, because the macaroon doesn’t allow it',
    [refuse(500, 'permission denied')],
    { code: 'AUTH', isOpen: false },
    [oldPath],
  ],
  ['in transition', [refuse(500, 'payment is in transition')], { isOpen: true }, [oldPath]],
  ['already existing', [refuse(409, 'payment already exists')], { isOpen: true }, [oldPath]],
  [
    'unknown, because the node is shutting down',
    [refuse(404, 'Not Found'), [500, { error: { message: 'routerrpc server shutting down' } }]],
    { isOpen: true },
    [oldPath, sendPath],
  ],
  ['unknown after an empty answer', [[OK, '']], { isOpen: true }, [oldPath]],
  ['unknown after a web page as answer', [[OK, '<html>Hello</html>']], { isOpen: true }, [oldPath]],
  [
    'unknown after a proxy’s error 500',
    [[500, '<html>Internal error</html>']],
    { isOpen: true },
    [oldPath],
  ],
  [
    'unknown after a proxy’s error 503',
    [[503, '<html>Try later</html>']],
    { isOpen: true },
    [oldPath],
  ],
  // After these failures the second form must not be tried.
  [
    'unknown, because the node never answers',
    [{ failure: 'silent' }],
    { code: 'UNREACHABLE', isOpen: true },
    [oldPath],
  ],
  [
    'not made, because the node can’t be reached',
    [{ failure: 'unreachable' }],
    { isOpen: false },
    [oldPath],
  ],
])('a payment is %s', async (_, next, expected, asked) => {
  answers = next;
  // Turns a rejection into a value, so that one comparison serves payments and errors.
  const end = await lndPayInvoice(newNode(), 'lnbc1', 0.4).catch((error) => error);
  expect(end).toMatchObject(expected);
  // The exact list matters: a second path after an uncertain end would mean that the payment was
  // sent twice.
  expect(paths()).toEqual(asked);
  // The fee limit 0.4 rounds to 0 and is then raised to the minimum of 1.
  expect(sent(0)).toEqual({ payment_request: 'lnbc1', fee_limit_sat: 1, timeout_seconds: 60 });
  // The node's 60 seconds plus 15 seconds of grace, so the node's own limit ends first.
  expect(requests[0]?.timeoutMs).toBe(75_000);
});

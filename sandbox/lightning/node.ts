/*
 * Imitates the REST interface of an LND node on top of the shared ledger, where the node's money
 * is on the account of its name. A request is recorded, matched to a route, checked for its
 * macaroon, rights and fields, and then answered from the ledger. Refusals are thrown as errors
 * anywhere on this path and turned into a status and a JSON text in one place. The same path
 * serves direct calls and the HTTPS server, which starts only when the node is opened.
 */
import { createHash, randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { createServer, type Server } from 'node:https';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { type Invoice, type Ledger, PaymentRefused, type RefusalReason } from './ledger.ts';

type Right = 'info' | 'offchain:read' | 'offchain:write' | 'invoices:read' | 'invoices:write';
type Fields = Readonly<Record<string, unknown>>;
type Call = {
  readonly right: Right;
  /** The fields that a POST may contain. */
  readonly fields?: readonly string[];
  /**
   * The parameter is the first group of the route's pattern, or an empty text if there is none.
   * The result may be a promise or a Stream.
   */
  readonly answer: (fields: Fields, parameter: string) => unknown;
};

/** An error of the gateway in front of the node, with an HTTP status and a gRPC code. */
class NodeRefusal extends Error {
  readonly status: number;
  readonly code: number;

  constructor(status: number, code: number, message: string) {
    super(message);
    this.status = status;
    this.code = code;
  }
}

/** A streamed answer. */
class Stream {
  /**
   * This is written as one line, and the server then leaves the response open instead of ending
   * it.
   */
  readonly first: object;

  constructor(first: object) {
    this.first = first;
  }
}

/**
 * The node's error texts. With a "FAILURE_" text, the payment was tried and has failed. With the others,
 * the node didn't try it.
 */
const REFUSALS: Readonly<Record<RefusalReason, string>> = {
  paid: 'invoice is already paid',
  pending: 'payment is in transition',
  expired: 'invoice expired',
  'no money': 'FAILURE_REASON_INSUFFICIENT_BALANCE',
  'no route': 'FAILURE_REASON_NO_ROUTE',
  failed: 'FAILURE_REASON_INCORRECT_PAYMENT_DETAILS',
};

/**
 * These rights cover creating and looking up invoices. Reading the node's info or balance and
 * paying need the admin macaroon.
 */
const INVOICE_RIGHTS: readonly Right[] = ['invoices:read', 'invoices:write'];
const ALL_RIGHTS: readonly Right[] = [...INVOICE_RIGHTS, 'info', 'offchain:read', 'offchain:write'];

/** A Lightning node at its owner's home: the REST interface of LND with a self-signed certificate. */
export function createNode(name: string, ledger: Ledger) {
  const macaroons = { invoice: drawMacaroon(), admin: drawMacaroon() };
  /** The requested paths. */
  const calls: string[] = [];
  let opening: ReturnType<typeof listen> | null = null;

  // The patterns are anchored at both ends and tested against the whole request path, so a query
  // string would prevent a match.
  const routes: readonly (readonly [method: string, path: RegExp, Call])[] = [
    ['GET', /^\/v1\/getinfo$/, { right: 'info', answer: getInfo }],
    ['GET', /^\/v1\/balance\/channels$/, { right: 'offchain:read', answer: getBalances }],
    [
      'POST',
      /^\/v1\/invoices$/,
      {
        right: 'invoices:write',
        fields: ['value', 'value_msat', 'memo', 'expiry', 'private'],
        answer: addInvoice,
      },
    ],
    [
      'GET',
      /^\/v1\/invoice\/([^/]+)$/,
      { right: 'invoices:read', answer: (_, hash) => lookUp(hash) },
    ],
    [
      'POST',
      /^\/v2\/router\/send$/,
      {
        right: 'offchain:write',
        fields: [
          'payment_request',
          'fee_limit_sat',
          'fee_limit_msat',
          'timeout_seconds',
          'no_inflight_updates',
        ],
        answer: send,
      },
    ],
    ['GET', /^\/v2\/router\/track\/([\w=-]+)$/, { right: 'offchain:read', answer: track }],
  ];

  function getInfo() {
    // The prefix and 64 hex digits make 66, the length of a compressed public key. The same name
    // gives the same key each time.
    const identity_pubkey = `02${createHash('sha256').update(name).digest('hex')}`;
    return {
      version: '0.19.3-beta',
      identity_pubkey,
      alias: `${name} node`,
      synced_to_chain: true,
    };
  }

  function getBalances() {
    // Amounts are texts, as in LND's JSON, where 64-bit numbers are quoted. 1500999 msat gives
    // "1500" sat and "1500999" msat.
    const amount = (msat: number) => ({ sat: `${Math.floor(msat / 1000)}`, msat: `${msat}` });
    return { local_balance: amount(ledger.balanceOf(name)), remote_balance: amount(20_000_000) };
  }

  function addInvoice({ value, value_msat, memo = '', expiry = 3600 }: Fields) {
    // The number 0 counts as absent here, but the text "0" counts as given.
    if (value && value_msat) {
      throw new NodeRefusal(500, 2, 'sat and msat arguments are mutually exclusive');
    }
    // A nonzero amount in millisatoshis is taken as it is. Otherwise the sats are converted, so a
    // value of 15 gives 15000 msat.
    const invoice = ledger.createInvoice(name, {
      msat: Number(value_msat ?? 0) || Number(value ?? 0) * 1000,
      memo: String(memo),
      expirySec: Number(expiry),
    });
    // The ledger keeps hashes as hex, while byte fields in LND's JSON are base64.
    return { r_hash: toBase64(invoice.hash), payment_request: invoice.bolt11, add_index: '1' };
  }

  function lookUp(hash: string) {
    const invoice = ledger.findInvoice(hash);
    // The ledger holds the invoices of all accounts, so one that belongs to somebody else is
    // reported as missing, too.
    if (invoice?.payee !== name) throw new NodeRefusal(404, 5, 'unable to locate invoice');
    const isSettled = invoice.settledSec > 0;
    return {
      memo: invoice.memo,
      r_hash: toBase64(hash),
      r_preimage: toBase64(invoice.preimage),
      value_msat: `${invoice.msat}`,
      state: isSettled ? 'SETTLED' : 'OPEN',
      settled: isSettled,
    };
  }

  // Answers when the ledger has decided. If the ledger leaves a payment unanswered, this promise
  // stays pending and so does the HTTP request.
  async function send({ payment_request, timeout_seconds }: Fields) {
    if (!timeout_seconds) throw new NodeRefusal(400, 3, 'timeout_seconds must be specified');
    const bolt11 = String(payment_request);
    try {
      return { result: describe('SUCCEEDED', await ledger.pay(name, bolt11)) };
    } catch (error) {
      if (!(error instanceof PaymentRefused)) throw error;
      const reason = REFUSALS[error.reason];
      // For example, "expired" becomes an error with status 409, while "no money" is a normal
      // answer with status 200 that describes a failed payment.
      if (!reason.startsWith('FAILURE_')) throw new NodeRefusal(409, 6, reason);
      return { result: { ...describe('FAILED'), failure_reason: reason } };
    }
  }

  /** Streams the state of a payment. The answer stays open until the payment ends. */
  function track(_: Fields, parameter: string) {
    // The path carries the hash as base64url, because plain base64 may contain slashes. The ledger
    // looks it up as hex.
    const hash = Buffer.from(parameter, 'base64url').toString('hex');
    const payment = ledger.findPayment(name, hash);
    if (!payment) throw new NodeRefusal(404, 5, "payment isn't initiated");
    if (payment.state === 'pending') return new Stream({ result: describe('IN_FLIGHT') });
    if (payment.state === 'failed') return { result: describe('FAILED') };
    return { result: describe('SUCCEEDED', ledger.findInvoice(hash)) };
  }

  async function run(method: string, path: string, macaroon: string, body: string) {
    // Recorded before any check, so refused requests are listed as well, and an empty list proves
    // that none arrived.
    calls.push(`${method} ${path}`);
    // The route comes first: an unknown path gives 404 even without a macaroon.
    const [route, parameter = ''] = findRoute(method, path);
    if (macaroon !== macaroons.admin && macaroon !== macaroons.invoice) {
      const text = macaroon ? 'verification failed: signature mismatch' : 'expected 1 macaroon';
      throw new NodeRefusal(500, 2, text);
    }
    const rights = macaroon === macaroons.admin ? ALL_RIGHTS : INVOICE_RIGHTS;
    if (!rights.includes(route.right)) throw new NodeRefusal(500, 2, 'permission denied');
    const fields: Fields = method === 'POST' ? JSON.parse(body) : {};
    // A misspelled field is an error instead of being ignored. For example, "amount" in a new
    // invoice gives status 400. A GET has no fields to check.
    const unknown = Object.keys(fields).find((field) => !route.fields?.includes(field));
    if (unknown) throw new NodeRefusal(400, 3, `proto: (line 1:2): unknown field "${unknown}"`);
    return route.answer(fields, parameter);
  }

  /** The REST interface itself. Tests also call it directly. */
  async function answer(method: string, path: string, macaroon: string, body: string) {
    try {
      const found = await run(method, path, macaroon, body);
      const isOver = !(found instanceof Stream);
      return { status: 200, text: `${JSON.stringify(isOver ? found : found.first)}\n`, isOver };
    } catch (error) {
      // Errors of other kinds, such as a syntax error from a body that isn't JSON, carry no status
      // or code and get 500 and 2.
      const { status = 500, code = 2, message } = error as NodeRefusal;
      return { status, text: JSON.stringify({ code, message, details: [] }), isOver: true };
    }
  }

  // Finds the route and the parameter in its path. A known path with the wrong method counts as
  // not found.
  function findRoute(method: string, path: string): readonly [Call, string | undefined] {
    for (const [verb, pattern, call] of routes) {
      const match = pattern.exec(path);
      if (match && verb === method) return [call, match[1]];
    }
    throw new NodeRefusal(404, 5, 'Not Found');
  }

  async function listen() {
    // Loaded only when needed, because it takes a while and few tests use it.
    const { generate } = await import('selfsigned');
    // The certificate is its own authority, so a client can trust it directly. The alternative
    // name equals the host in the returned address, for clients that compare names.
    const extensions = [
      { name: 'basicConstraints' as const, cA: true },
      { name: 'subjectAltName' as const, altNames: [{ type: 2 as const, value: 'localhost' }] },
    ];
    const identity = [{ name: 'commonName', value: 'localhost' }];
    const { private: key, cert } = await generate(identity, {
      keyType: 'ec',
      algorithm: 'sha256',
      extensions,
    });
    const server = createServer({ key, cert }, async (request, response) => {
      const body = await text(request);
      const macaroon = String(request.headers['grpc-metadata-macaroon'] ?? '');
      const found = await answer(request.method ?? '', request.url ?? '', macaroon, body);
      // The text is written before the decision to end, so the reader of a stream gets its line
      // while the connection stays open.
      response.writeHead(found.status, { 'content-type': 'application/json' }).write(found.text);
      if (found.isOver) response.end();
    });
    await openPort(server);
    // The port is known only after the server listens, so this must follow the wait above.
    const { port } = server.address() as AddressInfo;
    return { url: `https://localhost:${port}`, certificate: cert };
  }

  return {
    name,
    macaroons,
    calls: calls as readonly string[],
    answer,
    /** The node's address and certificate. The first call starts the server. */
    open() {
      // The promise is kept, not its result, so calls made during the start share one server and
      // one certificate.
      opening ??= listen();
      return opening;
    },
  };
}

/** An open server doesn't keep the process running. */
async function openPort(server: Server): Promise<void> {
  server.unref();
  // Port 0 lets the system choose a free one, so several nodes can run side by side. If listening
  // fails, the wait below rejects and the caller of open sees the error.
  server.listen(0, 'localhost');
  await once(server, 'listening');
}

/**
 * Pass an invoice only for a payment that succeeded: the preimage is the proof of payment and must
 * not show up earlier. The failure reason is a default that send replaces.
 */
const describe = (status: string, invoice?: Invoice) => ({
  status,
  payment_hash: invoice?.hash ?? '',
  payment_preimage: invoice?.preimage ?? '0'.repeat(64),
  failure_reason: 'FAILURE_REASON_NONE',
});

/** Real macaroons begin with their version and location, too. */
const drawMacaroon = (): string => `0201036c6e64${randomBytes(40).toString('hex')}`;

/**
 * Uses the standard alphabet, unlike the parameter of track, which is base64url.
 */
const toBase64 = (hex: string): string => Buffer.from(hex, 'hex').toString('base64');

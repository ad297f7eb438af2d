/*
 * Lists answers that public servers give to a broadcast on EVM chains, Stellar and TON, each with
 * the verdict it should lead to. Small builders wrap the parts that vary in the body that the
 * family's servers use, so a row shows little more than the words or codes that decide. The EVM
 * rate limit is written out by hand, because its body is a web page instead of JSON. Rows don't
 * depend on each other, and a test can replay `status` and `body` and compare the result with
 * `means`.
 */
import type { Family } from '../../wallet/send-asset.ts';
import type { Answer } from '../engine/payment.ts';

/** What a public server answers to a broadcast, and what that means for the payment. */
type Row = {
  readonly family: Family;
  /**
   * A label for people, not a key: several rows share one where servers word the same reason
   * differently.
   */
  readonly what: string;
  /**
   * The HTTP status. It rarely settles the matter alone: on EVM chains a used nonce comes with 200
   * as well as with 500.
   */
  readonly status: number;
  /**
   * An object where the server sends JSON, a string where it sends a page.
   */
  readonly body: unknown;
  /** "turned away": the server takes no payments now, and has passed this one on to nobody. */
  readonly means: Answer['kind'] | 'turned away';
};

/**
 * Builds an EVM row. By default the error arrives with status 200 and the code -32000, which
 * refused, used, known and unanswered payments have in common, so only the message tells them
 * apart.
 */
const node = (
  what: string,
  means: Row['means'],
  message: string,
  { code = -32000, status = 200 } = {},
): Row => {
  const body = { jsonrpc: '2.0', id: 1, error: { code, message } };
  return { family: 'evm', what, status, body, means };
};

/**
 * The status stands in the body as well as in the HTTP answer. `extras` is missing for errors of
 * the server itself, such as 503, which have no result codes to report.
 */
const stellar = (what: string, means: Row['means'], status: number, extras?: object): Row => {
  return { family: 'stellar', what, status, body: { title: what, status, extras }, means };
};
/**
 * The list of operations is left out if it would be empty. `codes('tx_bad_seq')` holds only the
 * transaction's code, while `codes('tx_failed', 'op_underfunded')` also names the operation that
 * failed, which is where the real reason stands.
 */
const codes = (transaction: string, ...operations: readonly string[]) => ({
  result_codes: { transaction, ...(operations.length > 0 && { operations }) },
});

/**
 * `text` carries the explanation under the key that the server uses for it: `result` for the rate
 * limit, `error` for the others.
 */
const ton = (what: string, means: Row['means'], status: number, text: object): Row => {
  return { family: 'ton', what, status, body: { ok: false, code: status, ...text }, means };
};
/**
 * The number that matters is buried in a longer text: `exit(33)` yields "exitcode=33," in the
 * second line. The reader has to pick it out, since 33 means a used nonce and 36 an expired
 * message, both with status 500.
 */
const exit = (code: number) => ({
  error: `LITE_SERVER_UNKNOWN: cannot apply external message to current state : External message was not accepted\nexitcode=${code}, steps=13, gas_used=0\n`,
});

/**
 * The verdicts differ in what may happen next. "unanswered" leaves open whether the payment will
 * land, while "turned away" is certain that nobody has it. "taken" means that the network knows
 * this very payment, "used" that its nonce is gone or held by a rival. Similar words can part
 * ways: "replacement transaction underpriced" is "used", because another payment holds the nonce,
 * but "transaction underpriced" with a low tip is "refused".
 */
export const BROADCAST_ANSWERS: readonly Row[] = [
  node(
    'too little money',
    'refused',
    'insufficient funds for gas * price + value: balance 0, tx cost 21, overshot 21',
  ),
  node('too little money', 'refused', 'Upfront cost exceeds account balance'),
  node('too little money', 'refused', 'Not enough balance to cover the fee + value. Balance: 1'),
  node('a low tip', 'refused', 'transaction underpriced: gas tip cap 1, minimum needed 1000000'),
  node('a low fee', 'refused', 'FeeTooLow, MaxFeePerGas too low. MaxFeePerGas: 1'),
  node(
    'a fee below the base fee',
    'refused',
    'max fee per gas less than block base fee: address 0x01, maxFeePerGas: 1, baseFee: 25',
  ),
  node(
    'a fee above the cap',
    'refused',
    'tx fee (1.20 ether) exceeds the configured cap (1.00 ether)',
  ),
  node(
    'a limit for delegated accounts',
    'refused',
    'in-flight transaction limit reached for delegated accounts',
  ),
  node('little gas', 'refused', 'intrinsic gas too low: gas 20000, minimum needed 21000'),
  node('another chain', 'refused', 'invalid chain id for signer: have 1 want 10'),
  node('a used nonce', 'used', 'nonce too low: next nonce 6, tx nonce 5'),
  node('a used nonce', 'used', 'nonce too low', { status: 500 }),
  node(
    'a used nonce',
    'used',
    'invalid nonce; got 18, expected 32: invalid sequence: invalid sequence',
  ),
  node('a rival', 'used', 'replacement transaction underpriced'),
  node('a rival', 'used', 'could not replace existing tx'),
  node('a known transaction', 'taken', 'already known'),
  node('a known transaction', 'taken', 'existing tx with same hash'),
  node('a known transaction', 'taken', 'Known transaction'),
  node(
    'a known transaction',
    'taken',
    'known transaction. transaction with hash 0x12 is already in the system',
    { code: 3 },
  ),
  node('no reason', 'unanswered', 'internal'),
  node('a breakdown', 'unanswered', 'Temporary internal error. Please retry, trace-id: 1234', {
    code: 19,
  }),
  node('a closed connection', 'unanswered', 'Post "https://sequencer.example": EOF'),
  node(
    'a broken connection',
    'unanswered',
    'Post "https://sequencer.example/rpc": read tcp 10.0.0.1:4242->10.0.0.2:443: read: connection reset by peer',
  ),
  node(
    'a broken connection',
    'unanswered',
    'error sending request for url (https://sequencer.example/)',
  ),
  node(
    'a broken connection',
    'unanswered',
    'upstream connect error or disconnect/reset before headers. reset reason: connection termination',
  ),
  node(
    'a bad gateway',
    'unanswered',
    "failed to forward tx to sequencer, please try again. Error message: '502 Bad Gateway: upstream connect error'",
  ),
  node('a full pool, after it has passed the payment on', 'unanswered', 'txpool is full'),
  node('no node behind it', 'turned away', "Can't route your request to suitable provider", {
    code: 12,
  }),
  node('a paid plan', 'turned away', 'Archive requests require a personal token', {
    code: -32602,
    status: 403,
  }),
  node(
    'an unknown method',
    'turned away',
    'the method eth_sendRawTransaction does not exist/is not available',
    { code: -32601 },
  ),
  node('old blocks', 'turned away', 'node is syncing'),
  {
    ...{ family: 'evm', what: 'a rate limit', means: 'turned away' },
    ...{ status: 429, body: '<html>Too Many Requests</html>' },
  },

  stellar('a time-out', 'unanswered', 504, { hash: 'aa' }),
  stellar('too much work', 'turned away', 503),
  stellar('a low fee', 'refused', 400, codes('tx_insufficient_fee')),
  stellar('too little money', 'refused', 400, codes('tx_failed', 'op_underfunded')),
  stellar('a used nonce', 'used', 400, codes('tx_bad_seq')),

  ton('a used nonce', 'used', 500, exit(33)),
  ton('an expired message', 'outdated', 500, exit(36)),
  ton('a rate limit', 'turned away', 429, { result: 'Ratelimit exceed' }),
  ton('a time-out', 'unanswered', 500, {
    error: 'LITE_SERVER_NETWORKtimeout for adnl query query',
  }),
];

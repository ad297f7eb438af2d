/*
 * Simulates Tezos nodes and an indexer on top of one ledger. Node paths go through `answer`, which
 * describes blocks and contracts or injects a signed operation. Injection parses the bytes, checks
 * signature, age, counters and fee in turn, and then hands a payment to the ledger. The indexer's
 * routes report on those payments, and its head trails the chain by `indexerLag` blocks. Block
 * hashes encode their level, so an operation's branch alone tells how old it is.
 */
import type { Settings } from '../../src/settings.ts';
import { Refusal } from '../host.ts';
import type { Exchange } from '../server.ts';
import { Ledger, type Payment } from './ledger.ts';

const TEZ = 1_000_000n;
/** The cost of opening an account, in mutez. */
const NEW_ACCOUNT = 64_250n;
/**
 * Counted in blocks from the operation's branch. Nodes report this same value in their constants,
 * so clients and `inject` agree on it.
 */
const TTL = 480;
/**
 * An Ed25519 signature has 64 bytes, which are 128 hex digits.
 */
const SIGNATURE_DIGITS = 128;

/** Tezos: its nodes, and the indexer that knows what landed. */
class Tezos extends Ledger {
  /** The public keys that were revealed, by address. */
  readonly keys = new Map<string, string>();
  /** How many blocks the indexer is behind. */
  indexerLag = 0;

  get indexedHeight(): number {
    return this.height - this.indexerLag;
  }

  /** The public key that the chain knows. An account reveals it with its first payment that lands. */
  keyOf(address: string): string | undefined {
    // `inject` stores the key as soon as it accepts an operation, so this test hides the key until
    // a payment has landed.
    const hasPaid = this.payments.some((one) => one.from === address && one.state === 'landed');
    return hasPaid ? this.keys.get(address) : undefined;
  }
}

/** Accepts payments that the chain's own library can decode and verify. */
export function createTezos(settings: Settings) {
  const ledger = new Tezos({
    playAmount: 120n * TEZ,
    firstHeight: 9_000_000,
    firstNumber: 40_000_001n,
    library: loadLibrary,
  });
  for (const url of settings.tezosApi) {
    // Amounts and hashes are returned as JSON strings, in quotes.
    ledger.open(url, async (path, exchange, seen) =>
      JSON.stringify(await answer(seen, path, exchange)),
    );
  }
  ledger.open(settings.tezosHistoryApi, (path, exchange) => {
    const [, kind, id = ''] = path.split('/');
    if (kind === 'head') return { level: ledger.indexedHeight };
    if (kind === 'blocks') return describeBlock(ledger, id);
    return (kind === 'operations' ? findOperation : listOperations)(ledger, id, exchange);
  });
  return ledger;
}

function answer(ledger: Tezos, path: string, exchange: Exchange): unknown {
  if (path === '/injection/operation') return inject(ledger, exchange);
  // `missing` throws, so a path that doesn't match never reaches the destructuring.
  // /chains/main/blocks/head~2/header gives `head~2` and `/header`.
  const [, block = '', rest = ''] =
    /^\/chains\/main\/blocks\/([^/]+)(\/.+)$/.exec(path) ?? missing();
  if (rest === '/context/constants') {
    return { max_operations_time_to_live: TTL, minimal_block_delay: '1' };
  }
  return rest === '/header' ? describeBlock(ledger, block) : describeContract(ledger, rest);
}

const loadLibrary = () => Promise.all([import('@taquito/local-forging'), import('@taquito/utils')]);

async function describeBlock({ height }: Tezos, name: string) {
  const { b58DecodeAndCheckPrefix, b58Encode, PrefixV2 } = await import('@taquito/utils');
  // Takes `head`, `head~2` for two blocks earlier, or a block hash.
  const before = /^head(?:~(\d+))?$/.exec(name);
  if (!before) {
    const [bytes] = b58DecodeAndCheckPrefix(name, [PrefixV2.BlockHash]);
    // Reverses the encoding below: the 32 bytes of the hash, read as one number, are the level.
    return { hash: name, level: Number.parseInt(Buffer.from(bytes).toString('hex'), 16) };
  }
  const level = height - Number(before[1] ?? 0);
  // Level 9,000,000 is 895440 in hex; padded to 64 digits it fills the 32 bytes of a block hash.
  return { hash: b58Encode(level.toString(16).padStart(64, '0'), PrefixV2.BlockHash), level };
}

function describeContract(ledger: Tezos, path: string) {
  // Accounts with other prefixes than tz1 get 404.
  const [, address = '', field] = /^\/context\/contracts\/(tz1\w+)\/(\w+)$/.exec(path) ?? missing();
  const { balance, next } = ledger.account(address);
  if (field === 'balance') return String(balance);
  // The counter is the last one used, one below the next. A field other than `balance` and
  // `counter` gets the public key, or null while it is unrevealed.
  return field === 'counter' ? String(next - 1n) : (ledger.keyOf(address) ?? null);
}

async function inject(ledger: Tezos, exchange: Exchange) {
  const [forging, utils] = await loadLibrary();
  const { encodeOpHash, getPkhfromPk, PrefixV2, b58Encode, verifySignature } = utils;
  const signed: string = JSON.parse(exchange.body);
  const unsigned = signed.slice(0, -SIGNATURE_DIGITS);
  const { branch, contents } = await forging.localForger.parse(unsigned);
  const steps = contents.map((step) => step as unknown as Record<string, string>);
  const reveal = steps.find(({ kind }) => kind === 'reveal');
  // The payment has to be the last step. A reveal may come before it, which makes two steps at
  // most.
  const payment = steps.at(-1);
  if (payment?.kind !== 'transaction' || steps.length > 2) return refuse('Unexpected operation.');
  const { source: from = '', destination: to = '', amount = '0' } = payment;

  const id = encodeOpHash(signed);
  const known = ledger.payment(id);
  if (known?.state === 'waiting') return id;
  // The first payment brings its key in a reveal; later ones rely on the key that the chain knows.
  const key = reveal?.public_key ?? ledger.keyOf(from);
  if (!key) return refuse(`Unrevealed public key for contract ${from}.`);
  const signature = b58Encode(signed.slice(-SIGNATURE_DIGITS), PrefixV2.Ed25519Signature);
  // The byte 3 is the watermark that precedes the operation's bytes when they are signed.
  const isSigned = verifySignature(unsigned, key, signature, Uint8Array.of(3));
  // The key must also hash to the sender, or an operation signed with someone else's key would
  // pass.
  if (!isSigned || getPkhfromPk(key) !== from) return refuse('The operation signature is invalid');

  const { level } = await describeBlock(ledger, branch);
  // With a branch at level 9,000,000 the operation is accepted up to height 9,000,480 and refused
  // from 9,000,481.
  if (ledger.height > level + TTL) return refuse(`The operation ${id} is outdated.`);
  const { next, balance } = ledger.account(from);
  const { counter = '0' } = steps[0] ?? {};
  if (BigInt(counter) < next) {
    return refuse(`Counter ${counter} already used for contract ${from} (expected ${next})`);
  }
  // Each step uses one counter. If the next is 41, a reveal must have 41 and the payment 42.
  const isInTurn = steps.every((step, at) => BigInt(step.counter ?? 0) === next + BigInt(at));
  if (!isInTurn) {
    return refuse(`Counter ${counter} not yet reached for contract ${from} (expected ${next})`);
  }
  // The counters fit the chain's state, so a different pending counter means that another
  // operation of this account is waiting. One at a time is allowed.
  if (ledger.pending(from).next !== next) {
    return refuse(
      `The operation ${id} cannot be added because the mempool already contains a conflicting operation.`,
    );
  }
  if (reveal && ledger.keyOf(from)) return refuse('Previously revealed manager key');

  const sum = (field: string) => steps.reduce((total, step) => total + Number(step[field]), 0);
  // In mutez: 100, a tenth of the gas limit, and 1 for each byte, which is two hex digits. A gas
  // limit of 2000 and 400 digits need 100 + 200 + 200 = 500.
  const lowestFee = 100 + sum('gas_limit') / 10 + signed.length / 2;
  if (sum('fee') < lowestFee) return refuse('The fees are too low.');
  // Paying an empty account adds the cost of opening it, so an offered fee of 500 is recorded as
  // 64,750.
  const fee = BigInt(sum('fee')) + (ledger.account(to).balance === 0n ? NEW_ACCOUNT : 0n);
  ledger.keys.set(from, key);
  // `last` is the final height that the age check above would accept. A sender who can't cover the
  // amount and fee still gets an id, and the payment is marked vain.
  ledger.take(
    {
      ...{ id, from, to, amount: BigInt(amount), fee, steps: BigInt(steps.length) },
      last: level + TTL,
      isVain: balance < BigInt(amount) + fee,
    },
    exchange,
  );
  return id;
}

const isInBlock = (state: Payment['state']) => state === 'landed' || state === 'failed';
const statusOf = (state: Payment['state']) => (state === 'landed' ? 'applied' : 'failed');

/**
 * Returns a list, which is empty while the payment is waiting or its block is above the indexer's
 * height.
 */
const findOperation = (ledger: Tezos, id: string, exchange: Exchange) =>
  ledger
    .found(exchange)
    .filter((payment) => payment.id === id && payment.height <= ledger.indexedHeight)
    .filter(({ state }) => isInBlock(state))
    .map(({ state }) => ({ type: 'transaction', hash: id, status: statusOf(state) }));

/**
 * As the list is reversed before the cut, the limit keeps its end. The request must give the
 * limit, because a missing one reads as 0.
 */
const listOperations = (ledger: Tezos, address: string, exchange: Exchange) =>
  ledger
    .found(exchange)
    .filter(({ state, from, to }) => isInBlock(state) && [from, to].includes(address))
    .toReversed()
    .slice(0, Number(exchange.url.searchParams.get('limit')))
    .map(({ id, atSec, amount, from, to, state }) => ({
      type: 'transaction',
      hash: id,
      status: statusOf(state),
      timestamp: new Date(atSec * 1000).toISOString(),
      amount: Number(amount),
      sender: { address: from },
      target: { address: to },
    }));

function missing(): never {
  throw new Refusal(404, 'No service found at this URL');
}

/** Nodes refuse an operation with status 500, and wrap the reason into two other errors. */
function refuse(reason: string): never {
  const msg = `Error while validating injected operation:\nError:\n  ${reason}\n`;
  throw new Refusal(500, [
    { kind: 'permanent', id: 'async_injection_failed' },
    { kind: 'temporary', id: 'failure', msg },
  ]);
}

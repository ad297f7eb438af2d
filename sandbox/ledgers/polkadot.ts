/*
 * Answers JSON-RPC calls on the configured Polkadot URLs from a simulated chain. The request's
 * method name picks a handler from METHODS, and its result or a thrown RpcRefusal becomes the
 * reply. A submitted extrinsic is decoded, verified and checked against the sender's nonce and
 * balance before it goes to the ledger as a payment. Storage, block and event replies are then
 * worked out from those payments, so past states aren't stored but rolled back from the current
 * one. Decoding and encoding share one type registry, which is loaded once.
 */
import { dotAddress } from '../../src/chains/polkadot/address.ts';
import type { Settings } from '../../src/settings.ts';
import type { Exchange } from '../server.ts';
import { type Account, Ledger, type Payment } from './ledger.ts';

const DOT = 10_000_000_000n;
const EXISTENTIAL_DEPOSIT = DOT / 100n;
/** Longer transfers cost more. */
const feeOf = (hex: string): bigint => 15_000_000n + BigInt(hex.length) * 10_000n;
/**
 * Also the block hash that submit puts into the signed payload, so a signature made over another
 * block hash doesn't verify.
 */
const GENESIS = '0x68d56f15f85d3136970ec16946040bc1752654e906147f7e43e9d539d7c3de2f';

/** The storage key of a block's events. */
const EVENTS = '0x26aa394eea5630e07c48ae0c9558cef780d41e5e16056765bc8461851072c9d7';
/** The number of the pallet Balances. */
const BALANCES = 10;

type Params = readonly unknown[];
type Method = (chain: AssetHub, params: Params, exchange: Exchange) => unknown;

/** The chain that holds DOT. Its nodes return states and blocks, but can't look up a transaction. */
class AssetHub extends Ledger {
  /** The bytes of accepted transactions, by hash. */
  readonly extrinsics = new Map<string, string>();
  /** The nodes know the state of accounts only for this many recent blocks. */
  statesKept = Number.POSITIVE_INFINITY;
  /** The runtime's version, which changes with each chain upgrade. */
  version = { specName: 'statemint', specVersion: 2_003_002, transactionVersion: 15 };

  /** The account as it was after a block, without the effects of later payments. */
  accountAt(address: string, height: number): Account {
    // Waiting and dropped payments are left out, because they changed no block.
    const later = this.payments.filter((one) => one.height > height && isInBlock(one.state));
    let { balance, next, isOpen } = this.account(address);
    for (const { from, to, amount, fee, isVain } of later) {
      const moved = isVain ? 0n : amount;
      if (from === address) {
        // The sender gets back what left the account. With a balance of 100 and a later payment of
        // 30 with fee 2, the earlier balance is 132; if the payment was vain, it is 102.
        balance += moved + fee;
        next -= 1n;
      }
      // Not an else branch: for a payment to oneself both steps run, the amount cancels out and
      // just the fee is restored.
      if (to === address) balance -= moved;
    }
    // An account that a later payment opened rolls back to zero, and so counts as not open at that
    // height.
    isOpen &&= balance > 0n;
    return { balance, next, isOpen };
  }

  /**
   * The order matters: a payment's index here is its extrinsic's place in the block, for
   * chain_getBlock and eventsOf alike.
   */
  paymentsIn(height: number): readonly Payment[] {
    return this.payments.filter((one) => one.height === height && isInBlock(one.state));
  }
}

/** Accepts payments that the chain's own library can decode, with the chain's own metadata, and verify. */
export function createPolkadot(settings: Settings) {
  const chain = new AssetHub({
    playAmount: 40n * DOT,
    firstHeight: 12_000_000,
    firstNumber: 0n,
    library: loadLibrary,
  });
  for (const url of settings.polkadotRpc) {
    chain.open(url, async (_, exchange, seen) => {
      const { id, method, params } = JSON.parse(exchange.body);
      try {
        const call = METHODS[method] ?? refuse(-32601, 'Method not found');
        // The await must stay inside the try. Without it, a refusal from an async handler such as
        // submit would bypass the catch.
        return { jsonrpc: '2.0', id, result: await call(seen, params, exchange) };
      } catch (error) {
        // Errors other than refusals are unexpected, so they aren't turned into an RPC reply.
        if (!(error instanceof RpcRefusal)) throw error;
        const { code, message, data } = error;
        return { jsonrpc: '2.0', id, error: { code, message, data } };
      }
    });
  }
  return chain;
}

const METHODS: Readonly<Record<string, Method>> = {
  chain_getBlockHash: (chain, [height]) =>
    Number(height) > chain.height ? null : hashOf(Number(height)),
  chain_getHeader: ({ height }) => ({ number: `0x${height.toString(16)}` }),
  state_getRuntimeVersion: ({ version }) => version,
  // Uses the same formula as submit, so the estimate equals the charged fee if the hex has the
  // same length. 300 characters, 0x included, give 15,000,000 + 3,000,000 = 18,000,000.
  payment_queryInfo: (_, [hex]) => ({ partialFee: String(feeOf(String(hex))) }),
  // Reads the pending account, as submit does for its nonce check, so the two agree on the next
  // nonce.
  system_accountNextIndex: (chain, [address]) => Number(chain.pending(String(address)).next),

  state_getStorage(chain, [key, block]) {
    // The storage key of an account ends with its 32 raw bytes, which are the last 64 hex digits.
    // For the EVENTS key the resulting address goes unused.
    const address = dotAddress(Buffer.from(String(key).slice(-64), 'hex'));
    const height = block === undefined ? chain.height : heightOf(block);
    if (height > chain.height) {
      return refuse(4003, `Client error: UnknownBlock: Header was not found: ${block}`);
    }
    // With 256 states kept at height 1000, block 744 still answers and 743 is refused. The default
    // of infinity never refuses.
    if (height < chain.height - chain.statesKept) {
      return refuse(4003, `Client error: UnknownBlock: State already discarded for ${block}`);
    }
    // Stands after the height checks, so events are discarded together with the states.
    if (key === EVENTS) return eventsOf(chain, height);
    const { balance, next, isOpen } = chain.accountAt(address, height);
    if (!isOpen) return null;
    // Little-endian account record: the nonce at byte 0, the free balance at byte 16. The other
    // fields stay zero. The balance field is 16 bytes wide, of which the lower 8 are written, so a
    // balance must stay below 2^64.
    const record = Buffer.alloc(80);
    record.writeUInt32LE(Number(next), 0);
    record.writeBigUInt64LE(balance, 16);
    return `0x${record.toString('hex')}`;
  },

  chain_getBlock(chain, [block], exchange) {
    const payments = chain.paymentsIn(heightOf(block));
    // The comparison below is by object identity, so `found` has to return the ledger's own
    // payment objects. A block without payments passes and gets an empty list.
    const found = chain.found(exchange);
    // A node has all of a block, or nothing.
    if (!payments.every((payment) => found.includes(payment))) return null;
    return { block: { extrinsics: payments.map(({ id }) => chain.extrinsics.get(id)) } };
  },

  author_submitExtrinsic: submit,
};

/** The events of a block's successful transfers, encoded by the chain's own library. */
async function eventsOf(chain: AssetHub, height: number): Promise<string> {
  const [, registry] = await loadLibrary();
  const events = chain.paymentsIn(height).flatMap(({ from, to, amount, isVain }, place) => {
    // Skipped payments still use up their place. If the second of three is vain, the events carry
    // the places 0 and 2, which match the extrinsics of chain_getBlock.
    if (isVain || from === to) return [];
    const phase = registry.createType('Phase', { ApplyExtrinsic: place }).toU8a();
    const event = registry.createType('PalletBalancesEvent', { Transfer: { from, to, amount } });
    // One event record: the phase, the pallet's number, the event with its fields, and a 0 for an
    // empty list of topics.
    return [Buffer.from([...phase, BALANCES, ...event.toU8a(), 0])];
  });
  const count = registry.createType('Compact<u32>', events.length).toU8a();
  return `0x${Buffer.concat([count, ...events]).toString('hex')}`;
}

async function submit(chain: AssetHub, [hex]: Params, exchange: Exchange): Promise<string> {
  const [{ blake2AsHex, encodeAddress, signatureVerify }, registry] = await loadLibrary();
  const bytes = String(hex);
  const extrinsic = registry.createType('Extrinsic', bytes, { isSigned: true });
  const { method, signer, nonce, era, tip } = extrinsic;
  // The signature covers the runtime version, so a transaction signed before `version` changed
  // fails verification afterwards.
  const rules = { ...chain.version, genesisHash: GENESIS, blockHash: GENESIS, mode: 0 };
  const terms = { method: method.toHex(), nonce, era, tip, ...rules };
  const payload = registry.createType('ExtrinsicPayload', terms, { version: 4 });
  // Payments are matched by comparing address strings, so sender and receiver are both encoded
  // with prefix 0, Polkadot's own format.
  const from = encodeAddress(signer.toString(), 0);
  const signature = extrinsic.signature.toU8a();
  if (!signatureVerify(payload.toU8a({ method: true }), signature, from).isValid) {
    return refuse(1010, 'Invalid Transaction', 'Transaction has a bad signature');
  }
  if (`${method.section}.${method.method}` !== 'balances.transferKeepAlive') {
    return refuse(1010, 'Invalid Transaction', 'Transaction call is not expected');
  }

  const id = blake2AsHex(bytes);
  // A payment that has already landed passes this test and is then refused as outdated, since its
  // nonce is used up.
  if (chain.payment(id)?.state === 'waiting') {
    return refuse(1013, 'Transaction Already Imported', { hash: id });
  }
  const next = nonce.toBigInt();
  const sender = chain.pending(from);
  // If the next nonce is 5, then 4 is refused here, 6 gets its hash back without being stored, and
  // 5 goes on.
  if (next < sender.next) return refuse(1010, 'Invalid Transaction', 'Transaction is outdated');
  // Above a nonce gap the payment is accepted, but never lands.
  if (next > sender.next) return id;
  const fee = feeOf(bytes);
  // Acceptance needs just the fee. A sender who can't cover the amount still gets a hash, and the
  // payment is marked vain.
  if (sender.balance < fee) {
    const reason = 'Inability to pay some fees (e.g. account balance too low)';
    return refuse(1010, 'Invalid Transaction', reason);
  }
  const [destination, value] = method.args.map((argument) => argument.toString());
  const to = encodeAddress(String(destination), 0);
  const amount = BigInt(String(value));
  // A transfer can't open an account with less than the existential deposit of 0.01 DOT.
  const isTooLittle = !chain.account(to).isOpen && amount < EXISTENTIAL_DEPOSIT;
  // A keep-alive transfer must leave the deposit with the sender. Sending 1 DOT at a fee of 0.0018
  // takes a balance of at least 1.0118 DOT.
  const isVain = isTooLittle || sender.balance < amount + fee + EXISTENTIAL_DEPOSIT;
  // Stored before the payment is taken, so that chain_getBlock has the bytes for each payment it
  // lists.
  chain.extrinsics.set(id, bytes);
  chain.take({ id, from, to, amount, fee, isVain }, exchange);
  return id;
}

const loadLibrary = () => Promise.all([import('@polkadot/util-crypto'), openRegistry()]);

let registry: ReturnType<typeof loadRegistry> | undefined;
const openRegistry = () => {
  // Keeps the promise rather than its result, so calls that arrive during loading share one
  // registry.
  registry ??= loadRegistry();
  return registry;
};

async function loadRegistry() {
  const [{ Metadata, TypeRegistry }, { default: metadata }] = await Promise.all([
    import('@polkadot/types'),
    import('@polkadot/types-support/metadata/v15/asset-hub-polkadot-hex'),
  ]);
  // The metadata gives this registry the chain's calls and types, such as PalletBalancesEvent,
  // which eventsOf and submit create by name.
  const types = new TypeRegistry();
  // The file holds the metadata as nodes return it, with its length in front.
  types.setMetadata(new Metadata(types, `0x${metadata.slice(metadata.indexOf('6d657461'))}`));
  return types;
}

class RpcRefusal extends Error {
  readonly code: number;
  readonly data: unknown;

  constructor(code: number, message: string, data?: unknown) {
    super(message);
    this.code = code;
    this.data = data;
  }
}

/**
 * The return type `never` lets a call stand inside an expression, as after `??` in createPolkadot.
 */
function refuse(code: number, message: string, data?: unknown): never {
  throw new RpcRefusal(code, message, data);
}

const isInBlock = (state: string): boolean => state === 'landed' || state === 'failed';

/**
 * The hash is the height itself, padded to 64 hex digits: 12,000,000 becomes 0x0…0b71b00. For
 * heights other than 0, heightOf reads it back, so no table of blocks is needed.
 */
const hashOf = (height: number): string =>
  height === 0 ? GENESIS : `0x${height.toString(16).padStart(64, '0')}`;
const heightOf = (hash: unknown): number => Number(BigInt(String(hash)));

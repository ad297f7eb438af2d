import { larger } from '../../core/bigint.ts';
import { bytesToHex, equalBytes, hexToBytes, normHex } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { notNegative, readBase, readList } from '../answers.ts';
import { askForFee } from '../ask-for-fee.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { lacksBlock, payRpc, readRpc } from '../json-rpc.ts';
import { dotAccountId } from './address.ts';
import {
  DOT_EVENTS,
  type DotAccountInfo,
  type DotConstants,
  dotDecodeAccountInfo,
  dotSignedExtrinsic,
  dotSystemAccountKey,
  dotTransferEvent,
  readExtrinsic,
} from './codec.ts';

/** The minimum balance of an account, in planck. */
export const DOT_EXISTENTIAL_DEPOSIT = 100_000_000n;

const NO_ACCOUNT: DotAccountInfo = { nonce: 0n, freePlanck: 0n, frozenPlanck: 0n };

const read = (method: string, ...params: readonly unknown[]) =>
  readRpc({ hosts: settings.polkadotRpc, method, params });

/** The state of an account after the given block, or its current state. */
export async function getDotAccount(address: string, blockHash?: string): Promise<DotAccountInfo> {
  const key = dotSystemAccountKey(dotAccountId(address));
  const record = await read('state_getStorage', key, ...(blockHash ? [blockHash] : []));
  if (record === null) return NO_ACCOUNT;
  if (typeof record === 'string') return dotDecodeAccountInfo(record);
  throw new Error('DOT: no account in the answer');
}

/** The balance that can be sent. */
export function spendablePlanck({ freePlanck, frozenPlanck }: DotAccountInfo): bigint {
  return notNegative(freePlanck - larger(frozenPlanck, DOT_EXISTENTIAL_DEPOSIT));
}

export const getDotBalance = async (address: string): Promise<bigint> =>
  spendablePlanck(await getDotAccount(address));

/** The next nonce of the account, including transactions in the node's pool. */
export const getDotNextNonce = async (address: string): Promise<bigint> =>
  readBase(await read('system_accountNextIndex', address));

export async function getDotConstants(): Promise<DotConstants> {
  const { specVersion, transactionVersion } = fieldsOf(await read('state_getRuntimeVersion'));
  return {
    specVersion: Number(readBase(specVersion)),
    transactionVersion: Number(readBase(transactionVersion)),
  };
}

export const POLKADOT_NODES: ChainHosts = {
  hosts: settings.polkadotRpc,
  readNewest: (host) => getDotHeight([host]),
  usualGap: 20,
};

export async function getDotHeight(hosts = settings.polkadotRpc): Promise<number> {
  const { number } = fieldsOf(await readRpc({ hosts, method: 'chain_getHeader', params: [] }));
  const height = Number(number);
  if (Number.isSafeInteger(height)) return height;
  throw new Error('DOT: no block number');
}

/** A nonce that takes four bytes, for fee estimates. The fee grows with the length of the transaction. */
const LONGEST_NONCE = 2n ** 30n - 1n;

/** The highest fee of a transfer. The estimate needs no valid signature, only one of the right length. */
export async function getDotFeePlanck(amountPlanck: bigint, address: string): Promise<bigint> {
  const signer = dotAccountId(address);
  const transfer = { signer, destination: signer, amountPlanck, nonce: LONGEST_NONCE };
  const extrinsic = toHex(dotSignedExtrinsic(transfer, new Uint8Array(64)));
  return askForFee(settings.polkadotRpc, async (host) => {
    const call = { hosts: [host], method: 'payment_queryInfo', params: [extrinsic] };
    return readBase(fieldsOf(await readRpc(call)).partialFee);
  });
}

/** Submits a transaction. The node returns its hash. */
export const submitDotExtrinsic = (
  signedHex: string,
  hosts = settings.polkadotRpc,
): Promise<unknown> =>
  payRpc({
    hosts,
    method: 'author_submitExtrinsic',
    params: [`0x${signedHex}`],
  });

type Block = { readonly height: number; readonly hash: string };

/**
 * The state of a search for a transfer. The transfer is in one of the blocks after `before`, up to `after`.
 */
type Search = {
  /** The newest block that is known to be older than the transfer. */
  readonly before?: Block | undefined;
  readonly after?: Block | undefined;
};

/**
 * Searches by the transfer's hash. A search needs many requests; if one fails, the next search continues
 * here.
 */
const searches = new Map<string, Search>();

type Place = {
  readonly sender: string;
  readonly nonce: bigint;
  /**
   * The chain's height when the transfer was signed. Absent for transfers of older versions of the app. A node may
   * have named a wrong height, so it proves nothing about the blocks before it.
   */
  readonly signedAt?: number | undefined;
};

/**
 * The state of a transfer; null if it is in no block. Nodes can't look up a transaction by its hash, so
 * this finds the block in which the sender's nonce passed the transfer's. The search starts at the newest
 * blocks, because most transfers are there, and because many nodes have pruned the account states of older
 * ones.
 */
export async function findDotTransfer(
  hash: string,
  place: Place,
): Promise<'landed' | 'failed' | null> {
  try {
    const block = await findBlock(hash, place);
    return block && (await findInBlock(hash, block.hash));
  } catch (error) {
    const found = lacksBlock(error) && (await findAfterSigning(hash, place.signedAt));
    if (found) return found;
    throw error;
  }
}

/** The block in which the sender's nonce passed the transfer's; null if there is none. */
async function findBlock(hash: string, { sender, nonce }: Place): Promise<Block | null> {
  const isPast = async (block: Block) => (await getDotAccount(sender, block.hash)).nonce > nonce;
  const [height, search] = await Promise.all([getDotHeight(), resumeSearch(hash)]);
  let { before, after } = search;
  const narrow = async (height: number): Promise<void> => {
    const block = await readBlock(height);
    if (await isPast(block)) after = block;
    else before = block;
    searches.set(hash, { before, after });
  };
  if (!after) await narrow(height);
  if (!after) return null;
  for (let back = 1; !before; back *= 2) {
    if (after.height === 0) return null;
    await narrow(Math.max(0, after.height - back));
  }
  while (after.height - before.height > 1) {
    await narrow(Math.floor((before.height + after.height) / 2));
  }
  return after;
}

/** Most transfers land within this many blocks after they were signed. */
const BLOCKS_TO_LAND = 50;
const BLOCKS_AT_ONCE = 10;

/**
 * Reads the blocks after the signature one by one. Nodes keep blocks for ever, but many keep the states of
 * accounts only for the last 256 blocks.
 */
async function findAfterSigning(
  hash: string,
  signedAt: number | undefined,
): Promise<'landed' | 'failed' | null> {
  if (signedAt === undefined) return null;
  for (let first = 1; first <= BLOCKS_TO_LAND; first += BLOCKS_AT_ONCE) {
    const heights = Array.from({ length: BLOCKS_AT_ONCE }, (_, at) => signedAt + first + at);
    const fates = await Promise.all(
      heights.map(async (height) => findInBlock(hash, (await readBlock(height)).hash)),
    );
    const fate = fates.find((one) => one !== null);
    if (fate) return fate;
  }
  return null;
}

/** Null if the block doesn't contain the transfer. */
async function findInBlock(hash: string, block: string): Promise<'landed' | 'failed' | null> {
  const { extrinsics } = fieldsOf(fieldsOf(await read('chain_getBlock', block)).block);
  const all = readList(extrinsics).map((extrinsic) => hexToBytes(normHex(String(extrinsic))));
  const place = all.findIndex((bytes) => bytesToHex(blake2b(bytes)) === hash);
  const transfer = all[place];
  if (!transfer) return null;
  const hasMoved = await hasEvent(block, place, readExtrinsic(transfer).transfer);
  return hasMoved ? 'landed' : 'failed';
}

/** Continues a search without blocks that were replaced by a reorg. */
async function resumeSearch(hash: string): Promise<Search> {
  const { before, after } = searches.get(hash) ?? {};
  const keep = async (block?: Block) =>
    block && (await readBlock(block.height)).hash === block.hash ? block : undefined;
  const [keptBefore, keptAfter] = await Promise.all([keep(before), keep(after)]);
  return { before: keptBefore, after: keptAfter };
}

async function readBlock(height: number): Promise<Block> {
  const hash = await read('chain_getBlockHash', height);
  if (typeof hash !== 'string') throw new Error('DOT: the node lacks the newest blocks');
  return { height, hash };
}

/**
 * Whether the transfer has succeeded: only then do the block's events contain it. Balances don't tell that,
 * because other transfers in the same block change them, too.
 */
async function hasEvent(
  block: string,
  place: number,
  transfer: ReturnType<typeof readExtrinsic>['transfer'],
): Promise<boolean> {
  // A transfer to the own address moves nothing, and has no event.
  if (equalBytes(transfer.signer, transfer.destination)) return true;
  let events: unknown;
  try {
    events = await read('state_getStorage', DOT_EVENTS, block);
  } catch (error) {
    // All nodes have deleted the block's events. A transfer that the app signed was covered by then.
    if (lacksBlock(error)) return true;
    throw error;
  }
  if (typeof events !== 'string') throw new Error('DOT: no events in the answer');
  return events.includes(bytesToHex(dotTransferEvent(place, transfer)));
}

const toHex = (bytes: Uint8Array) => `0x${bytesToHex(bytes)}`;

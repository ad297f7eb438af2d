import { bytesToHex, equalBytes, hexToBytes, normHex } from '../../core/bytes.ts';
import { blake2b } from '../../core/digest/blake2b.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { notNegative, readBase, readList } from '../answers.ts';
import { askForFee } from '../ask-for-fee.ts';
import type { ChainHosts } from '../compare-hosts.ts';
import { payRpc, readRpc } from '../json-rpc.ts';
import { dotAccountId, dotAddress } from './address.ts';
import {
  type DotAccountInfo,
  type DotConstants,
  dotDecodeAccountInfo,
  dotSignedExtrinsic,
  dotSystemAccountKey,
  readExtrinsic,
} from './codec.ts';

/** What an account must keep to exist, in planck. */
export const DOT_EXISTENTIAL_DEPOSIT = 100_000_000n;

const NO_ACCOUNT: DotAccountInfo = { nonce: 0n, freePlanck: 0n, frozenPlanck: 0n };

const read = (method: string, ...params: readonly unknown[]) =>
  readRpc({ hosts: settings.polkadotRpc, method, params });

/** As it was after a block, or as it is now. */
export async function getDotAccount(address: string, blockHash?: string): Promise<DotAccountInfo> {
  const key = dotSystemAccountKey(dotAccountId(address));
  const record = await read('state_getStorage', key, ...(blockHash ? [blockHash] : []));
  if (record === null) return NO_ACCOUNT;
  if (typeof record === 'string') return dotDecodeAccountInfo(record);
  throw new Error('DOT: no account in the answer');
}

/** What can leave an account. */
export function spendablePlanck({ freePlanck, frozenPlanck }: DotAccountInfo): bigint {
  const kept = frozenPlanck > DOT_EXISTENTIAL_DEPOSIT ? frozenPlanck : DOT_EXISTENTIAL_DEPOSIT;
  return notNegative(freePlanck - kept);
}

export const getDotBalance = async (address: string): Promise<bigint> =>
  spendablePlanck(await getDotAccount(address));

/** The number of the account's next transaction, with those counted in that the node has waiting. */
export const getDotNextNonce = async (address: string): Promise<bigint> =>
  readBase(await read('system_accountNextIndex', address));

export async function getDotConstants(): Promise<DotConstants> {
  const [genesisHash, version] = await Promise.all([
    read('chain_getBlockHash', 0),
    read('state_getRuntimeVersion'),
  ]);
  if (typeof genesisHash !== 'string') throw new Error('DOT: genesis hash unavailable');
  const { specVersion, transactionVersion } = fieldsOf(version);
  return {
    genesisHash: hexToBytes(normHex(genesisHash)),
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

/** The fee grows with the length: no account has a longer number. */
const LONGEST_NONCE = 2n ** 30n - 1n;

/** What a transfer costs at most. A signature of the same length does for an estimate. */
export async function getDotFeePlanck(amountPlanck: bigint, address: string): Promise<bigint> {
  const signer = dotAccountId(address);
  const transfer = { signer, destination: signer, amountPlanck, nonce: LONGEST_NONCE };
  const extrinsic = toHex(dotSignedExtrinsic(transfer, new Uint8Array(64)));
  return askForFee(settings.polkadotRpc, async (host) => {
    const call = { hosts: [host], method: 'payment_queryInfo', params: [extrinsic] };
    return readBase(fieldsOf(await readRpc(call)).partialFee);
  });
}

/** Gives the extrinsic's hash. */
export const submitDotExtrinsic = (
  signedHex: string,
  hosts = settings.polkadotRpc,
): Promise<unknown> =>
  payRpc({
    hosts,
    method: 'author_submitExtrinsic',
    params: [`0x${signedHex}`],
  });

/**
 * What became of a transfer, by its hash, its sender and its number; null when it is in no block. No node
 * looks transactions up: this finds the block in which the sender's number went past it. Most are among
 * the last blocks, and of older ones many nodes don't know the accounts any more.
 */
export async function findDotTransfer(
  hash: string,
  { sender, nonce }: { sender: string; nonce: bigint },
): Promise<'landed' | 'failed' | null> {
  const hashOf = async (height: number) => {
    const hash = await read('chain_getBlockHash', height);
    if (typeof hash !== 'string') throw new Error('DOT: the node lacks the newest blocks');
    return hash;
  };
  const isPast = async (height: number) =>
    (await getDotAccount(sender, await hashOf(height))).nonce > nonce;
  let after = await getDotHeight();
  if (!(await isPast(after))) return null;
  let before = after - 1;
  for (let back = 2; before > 0 && (await isPast(before)); back *= 2) {
    [before, after] = [Math.max(0, before - back), before];
  }
  while (after - before > 1) {
    const middle = Math.floor((before + after) / 2);
    if (await isPast(middle)) after = middle;
    else before = middle;
  }
  const [block, parent] = await Promise.all([hashOf(after), hashOf(after - 1)]);
  const { extrinsics } = fieldsOf(fieldsOf(await read('chain_getBlock', block)).block);
  const transfer = readList(extrinsics)
    .map((extrinsic) => hexToBytes(normHex(String(extrinsic))))
    .find((bytes) => bytesToHex(blake2b(bytes)) === hash);
  return transfer ? judge(readExtrinsic(transfer).transfer, block, parent) : null;
}

/** A block doesn't say in readable form what was undone; the accounts do. */
async function judge(
  { signer, destination, amountPlanck }: ReturnType<typeof readExtrinsic>['transfer'],
  block: string,
  parent: string,
): Promise<'landed' | 'failed'> {
  const growth = async (accountId: Uint8Array) => {
    const address = dotAddress(accountId);
    const [now, before] = await Promise.all([
      getDotAccount(address, block),
      getDotAccount(address, parent),
    ]);
    return now.freePlanck - before.freePlanck;
  };
  const [sent, received] = await Promise.all([growth(signer), growth(destination)]);
  // Other transfers in the same block may hide one of the two.
  const hasMoved =
    -sent >= amountPlanck || received >= amountPlanck || equalBytes(signer, destination);
  return hasMoved ? 'landed' : 'failed';
}

const toHex = (bytes: Uint8Array) => `0x${bytesToHex(bytes)}`;

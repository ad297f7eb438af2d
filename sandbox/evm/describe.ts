/*
 * Turns the chain's stored transactions, receipts and blocks into the objects that JSON-RPC
 * returns, with quantities as hex strings. Whether a transaction has a receipt decides what is
 * shown: without one, its place in the chain is null. Blocks reuse the transaction description
 * when the caller wants full objects.
 */
import { type Hex, numberToHex as hex, pad } from 'viem';
import { type Block, blockHash, type Chain, type ChainTransaction } from './chain.ts';
import { BLOCK_GAS_LIMIT } from './rules.ts';

const TYPES = { legacy: '0x0', eip2930: '0x1', eip1559: '0x2' };

export function describeTransaction(chain: Chain, transaction: ChainTransaction) {
  const { type, receipt, signature, maxFeePerGas, maxPriorityFeePerGas } = transaction;
  // Only this type shows the two fee limits. `gasPrice` is there for every type: the price paid
  // once a receipt exists, and the fee cap until then.
  const isDynamic = type === 'eip1559';
  return {
    hash: transaction.hash,
    type: TYPES[type],
    chainId: hex(chain.id),
    from: transaction.from,
    to: transaction.to,
    nonce: hex(transaction.nonce),
    value: hex(transaction.value),
    input: transaction.data,
    gas: hex(transaction.gas),
    gasPrice: hex(receipt?.gasPrice ?? maxFeePerGas),
    ...(isDynamic && {
      maxFeePerGas: hex(maxFeePerGas),
      maxPriorityFeePerGas: hex(maxPriorityFeePerGas),
    }),
    r: signature.r,
    s: signature.s,
    v: hex(signature.v),
    ...describePlace(chain, transaction),
  };
}

/**
 * All three fields are null together or set together. A receipt in block 1000001 at index 0 gives
 * "0xf4241" and "0x0".
 */
function describePlace(chain: Chain, { receipt }: ChainTransaction) {
  return {
    blockHash: receipt ? blockHash(chain.id, receipt.blockNumber) : null,
    blockNumber: receipt ? hex(receipt.blockNumber) : null,
    transactionIndex: receipt ? hex(receipt.index) : null,
  };
}

/**
 * Returns null for a transaction that is waiting, replaced or dropped. A failed one does have a
 * receipt: status "0x0" and no logs, because the chain stores none for it.
 */
export function describeReceipt(chain: Chain, transaction: ChainTransaction) {
  const { hash, receipt, state } = transaction;
  if (!receipt) return null;
  const place = describePlace(chain, transaction);
  return {
    transactionHash: hash,
    from: transaction.from,
    to: transaction.to,
    type: TYPES[transaction.type],
    status: state === 'mined' ? '0x1' : '0x0',
    contractAddress: null,
    gasUsed: hex(receipt.gasUsed),
    cumulativeGasUsed: hex(receipt.gasUsed),
    effectiveGasPrice: hex(receipt.gasPrice),
    ...(receipt.dataFee > 0n && { l1Fee: hex(receipt.dataFee) }),
    logsBloom: pad('0x', { size: 256 }),
    logs: receipt.logs.map((log, at) => ({
      ...log,
      ...place,
      transactionHash: hash,
      logIndex: hex(at),
      removed: false,
    })),
    ...place,
  };
}

export function describeBlock(chain: Chain, block: Block, isFull: boolean) {
  const zero: Hex = pad('0x', { size: 32 });
  const transactions = isFull
    ? block.transactions.flatMap((hash) => {
        // A hash that the chain can't find is left out, so the list never holds undefined.
        const transaction = chain.transaction(hash);
        return transaction ? [describeTransaction(chain, transaction)] : [];
      })
    : block.transactions;
  // Block hashes are computed from the chain id and the number alone, so `parentHash` equals the
  // `hash` of the block before it without a stored link.
  return {
    number: hex(block.number),
    hash: blockHash(chain.id, block.number),
    parentHash: blockHash(chain.id, block.number - 1),
    timestamp: hex(block.timestampSec),
    baseFeePerGas: hex(chain.fees.baseFee),
    gasLimit: hex(BLOCK_GAS_LIMIT),
    gasUsed: '0x0',
    difficulty: '0x0',
    extraData: '0x',
    logsBloom: pad('0x', { size: 256 }),
    miner: `0x${'0'.repeat(40)}`,
    mixHash: zero,
    nonce: '0x0000000000000000',
    receiptsRoot: zero,
    sha3Uncles: zero,
    size: '0x0',
    stateRoot: zero,
    transactionsRoot: zero,
    uncles: [],
    transactions,
  };
}

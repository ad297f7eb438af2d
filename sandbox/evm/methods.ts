/*
 * Answers the JSON-RPC methods of a simulated node out of the state of its chain. Each entry of
 * the table pairs a limit on the number of parameters with a function that reads them by position
 * and returns a plain JSON value, with quantities as hex text. Handlers that read balances, code,
 * nonces or call results first check which block was asked for, and both lookups by hash go
 * through one helper that applies the node's own delay. Refusals are thrown as `RpcError`, which
 * the node turns into an error reply.
 */
import { numberToHex as hex } from 'viem';
import { BLOCK_MS, type Chain } from './chain.ts';
import { Revert } from './contract.ts';
import { describeBlock, describeReceipt, describeTransaction } from './describe.ts';
import type { Fees } from './networks.ts';
import type { Params } from './params.ts';
import { RpcError } from './rpc-error.ts';
import { decodeTransaction } from './transaction.ts';

/** The chain's transactions as a node knows them. */
export type ChainView = Pick<Chain, 'transaction' | 'nonceOf'>;

/** Fees and view belong to the asked node, because the nodes of one chain may differ. */
export type Asked = {
  readonly chain: Chain;
  /**
   * Either the chain itself or a frozen copy of its transactions, so lookups by hash and nonces
   * must go through this, not through `chain`.
   */
  readonly view: ChainView;
  readonly fees: Fees;
  readonly params: Params;
  /** What the node wrongly adds to the counts of the pending and of the latest block; see `Node.miscount`. */
  readonly excess: { readonly waiting: number; readonly mined: number } | null;
  /** How long after its block the node finds a transaction. */
  readonly lagSec: number;
};
type Method = {
  /**
   * An upper limit only. A required parameter that is missing is noticed when the handler reads
   * it.
   */
  readonly most: number;
  readonly answer: (asked: Asked) => unknown;
};

export const METHODS: Readonly<Record<string, Method>> = {
  eth_chainId: { most: 0, answer: ({ chain }) => hex(chain.id) },
  net_version: { most: 0, answer: ({ chain }) => String(chain.id) },
  eth_blockNumber: { most: 0, answer: ({ chain }) => hex(chain.blockNumber) },
  eth_getBalance: {
    most: 2,
    answer({ chain, params }) {
      // The block is checked before the address is read, so a call with both wrong reports the
      // block.
      checkHead(chain, params);
      return hex(chain.balanceOf(params.address(0)));
    },
  },
  eth_getCode: {
    most: 2,
    answer({ chain, params }) {
      checkHead(chain, params);
      // The same single byte stands for the code of every contract, so a caller learns only
      // whether there is one.
      return chain.hasContract(params.address(0)) ? '0xfe' : '0x';
    },
  },
  eth_getTransactionCount: {
    most: 2,
    answer({ chain, view, params, excess }) {
      checkHead(chain, params);
      const isPending = params.isPending(1);
      // A frozen view ignores the second argument and counts mined transactions only.
      const count = view.nonceOf(params.address(0), isPending && chain.countsWaiting);
      // With 5 transactions and an excess of 2 waiting and 0 mined, "pending" gives 0x7 and
      // "latest" 0x5. A null excess gives 0 whatever the count is.
      return hex(excess === null ? 0 : count + (isPending ? excess.waiting : excess.mined));
    },
  },
  eth_call: {
    most: 3,
    answer({ chain, params }) {
      checkHead(chain, params, true);
      return simulate(chain, params).output ?? '0x';
    },
  },
  eth_estimateGas: {
    most: 3,
    answer({ chain, params }) {
      checkHead(chain, params, true);
      const { gas } = params.call(0);
      const { gasUsed } = simulate(chain, params);
      // A limit equal to the gas used is enough; null means that the caller set none.
      if (gas !== null && gas < gasUsed) {
        throw new RpcError(`gas required exceeds allowance (${gas})`);
      }
      return hex(gasUsed);
    },
  },
  eth_gasPrice: { most: 0, answer: ({ fees }) => hex(fees.baseFee + fees.tip) },
  eth_maxPriorityFeePerGas: { most: 0, answer: ({ fees }) => hex(fees.tip) },
  eth_feeHistory: { most: 3, answer: giveFeeHistory },
  eth_getBlockByNumber: {
    most: 2,
    answer({ chain, params }) {
      const block = chain.block(params.block(0, chain.blockNumber) ?? chain.blockNumber);
      return block ? describeBlock(chain, block, params.flag(1)) : null;
    },
  },
  eth_getTransactionByHash: {
    most: 1,
    answer(asked) {
      const { chain } = asked;
      const transaction = findKnown(asked);
      // A replaced or dropped transaction looks unknown here, while the receipt method below
      // passes it on in any state.
      const isForgotten = transaction?.state === 'replaced' || transaction?.state === 'dropped';
      return transaction && !isForgotten ? describeTransaction(chain, transaction) : null;
    },
  },
  eth_getTransactionReceipt: {
    most: 1,
    answer(asked) {
      const { chain } = asked;
      const transaction = findKnown(asked);
      return transaction ? describeReceipt(chain, transaction) : null;
    },
  },
  eth_sendRawTransaction: {
    most: 1,
    async answer({ chain, params }) {
      // Decoding comes first, so bytes that can't be decoded never reach the chain. The hash is
      // returned only if `accept` doesn't throw.
      const transaction = await decodeTransaction(params.bytes(0), chain.id);
      chain.accept(transaction);
      return transaction.hash;
    },
  },
};

function findKnown({ chain, view, params, lagSec }: Asked) {
  const hash = params.hash(0);
  const transaction = chain.forgotten.has(hash) ? undefined : view.transaction(hash);
  const { blockNumber = 0 } = transaction?.receipt ?? {};
  // Without a receipt the block number is 0, so a waiting transaction counts as old as the whole
  // chain. If blocks took 2 seconds, one mined 3 blocks below the head would be 6 seconds old:
  // hidden with a lag of 10, found with a lag of 6.
  const ageSec = ((chain.blockNumber - blockNumber) * BLOCK_MS) / 1000;
  return ageSec < lagSec ? undefined : transaction;
}

/** Only the newest state is kept, as on a public node without an archive. */
function checkHead(chain: Chain, params: Params, isOptional = false): void {
  const head = chain.blockNumber;
  const number = params.block(1, head, isOptional) ?? head;
  // With the head at 100, blocks 100 and 99 pass, 101 is not found and 98 is too old.
  if (number > head) throw new RpcError('header not found');
  if (number < head - 1) throw new RpcError('historical state is not available');
}

function simulate(chain: Chain, params: Params) {
  try {
    return chain.simulate(params.call(0));
  } catch (error) {
    // Code 3 and the revert data let a client decode the reason. Other errors, including those
    // about the parameters, pass through unchanged.
    if (error instanceof Revert) throw new RpcError(error.message, 3, error.data);
    throw error;
  }
}

function giveFeeHistory({ chain, fees, params }: Asked) {
  const count = Math.min(params.count(0), 1024);
  const newest = params.block(1, chain.blockNumber) ?? chain.blockNumber;
  if (newest > chain.blockNumber) throw new RpcError('request beyond head block');
  const percentiles = params.percentiles(2);
  // Two blocks up to 100 start at 99 and give three base fees, because the list also covers the
  // block after the newest, but only two ratios. Today's fees are repeated for each block.
  return {
    oldestBlock: hex(newest - count + 1),
    baseFeePerGas: Array(count + 1).fill(hex(fees.baseFee)),
    gasUsedRatio: Array(count).fill(0.5),
    ...(percentiles.length > 0 && {
      reward: Array(count).fill(percentiles.map(() => hex(fees.tip))),
    }),
  };
}

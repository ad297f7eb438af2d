import { type Address, type Hex, parseAbi } from 'viem';
import type { Settings } from '../../src/settings.ts';
import { exchangeOn } from '../../src/wallet/known-tokens.ts';
import type { Chain } from '../evm/chain.ts';
import { type Call, decodeCall, type Outcome, Revert, together } from '../evm/contract.ts';
import type { Evm, EvmChain } from '../evm/evm.ts';
import { handlersOf } from '../host.ts';
import { type ChainAsset, COIN, findAsset, payLater, payOut, takeTokens } from './assets.ts';
import type { Market } from './market.ts';
import { createTransferPages } from './transfer-pages.ts';

/** Most chains have it in one place. */
export const diamondOn = ({ id }: Chain): Address => exchangeOn(id)?.lifi as Address;

const TRADE =
  '(bytes32 transactionId, string integrator, string referrer, address receiver, uint256 minAmountOut, Swap swapData) payable';
export const DIAMOND_ABI = parseAbi([
  'struct Swap { address callTo; address approveTo; address sendingAssetId; address receivingAssetId; uint256 fromAmount; bytes callData; bool requiresDeposit; }',
  `function swapTokensSingleV3ERC20ToERC20${TRADE}`,
  `function swapTokensSingleV3ERC20ToNative${TRADE}`,
  `function swapTokensSingleV3NativeToERC20${TRADE}`,
  'struct Bridge { bytes32 transactionId; string bridge; string integrator; address referrer; address sendingAssetId; address receiver; uint256 minAmount; uint256 destinationChainId; bool hasSourceSwaps; bool hasDestinationCall; }',
  'struct Delivery { address receivingAssetId; uint256 outputAmount; bytes message; }',
  'function startBridgeTokensViaAcross(Bridge bridgeData, Delivery delivery) payable',
]);
/** Of a trade, beside the fee for its bytes. */
export const DIAMOND_GAS = 230_000n;

/**
 * How a transfer to another chain ends: as it should; the money comes back; half of it arrives; nothing does,
 * and the service says so; or it is never heard of again.
 */
export type Ending = 'delivered' | 'refunded' | 'partial' | 'failed' | 'endless';

type Transfer = {
  readonly ending: Ending;
  /** Where the money arrives, in which transaction, and when; null when it doesn't. */
  readonly arrival: { readonly chain: Chain; readonly hash: Hex } | null;
};

const DELIVERY_MS = 5000;

const STATES = {
  delivered: ['DONE', 'COMPLETED', 'The transfer is complete.'],
  refunded: ['DONE', 'REFUNDED', 'The tokens were refunded to the sender address.'],
  partial: ['DONE', 'PARTIAL', 'The transfer was partially successful.'],
  failed: [
    'FAILED',
    'NOT_PROCESSABLE_REFUND_NEEDED',
    'The transfer cannot complete successfully. A refund operation is required.',
  ],
  waiting: [
    'PENDING',
    'WAIT_DESTINATION_TRANSACTION',
    'The bridge off-chain logic is being executed. Wait for the transaction to appear on the destination chain.',
  ],
  confirming: [
    'PENDING',
    'WAIT_SOURCE_CONFIRMATIONS',
    'The bridge deposit has been received. Waiting for more confirmations to start the off-chain logic.',
  ],
} as const;

/** LI.FI's contract on every chain, which trades and sends to other chains, and what became of that. */
export function deployDiamond(settings: Settings, evm: Evm, market: Market) {
  const transfers = new Map<Hex, Transfer>();
  const endings: Ending[] = [];

  const take = (chain: Chain, { from, value }: Call, sold: ChainAsset, amount: bigint): Outcome => {
    if (value !== (sold.token ? 0n : amount)) throw new Revert('InvalidAmount()');
    if (!sold.token) return {};
    const diamond = diamondOn(chain);
    return takeTokens(chain, sold.address, diamond, { owner: from, to: diamond, amount });
  };

  function run(chain: Chain, request: Call): Outcome {
    const call = decodeCall(DIAMOND_ABI, request.data);
    if (call.functionName !== 'startBridgeTokensViaAcross') {
      const [, , , receiver, minAmount, swap] = call.args;
      const paysCoins = call.functionName.endsWith('ToNative');
      const sold = findAsset(chain, swap.sendingAssetId);
      const bought = findAsset(chain, paysCoins ? COIN : swap.receivingAssetId);
      if (!sold || !bought) throw new Revert();
      const paid = market.pay(sold, bought, swap.fromAmount) ?? 0n;
      if (paid < minAmount) throw new Revert('CumulativeSlippageTooHigh(uint256,uint256)');
      const payment = payOut(chain, bought, diamondOn(chain), receiver, paid);
      return together(take(chain, request, sold, swap.fromAmount), payment);
    }
    const [{ transactionId, sendingAssetId, receiver, minAmount, destinationChainId }, delivery] =
      call.args;
    const target = evm.chain(Number(destinationChainId));
    const sold = findAsset(chain, sendingAssetId);
    const bought = findAsset(target, delivery.receivingAssetId);
    if (!sold || !bought) throw new Revert();
    const taken = take(chain, request, sold, minAmount);
    const commit = () => {
      const paid = market.pay(sold, bought, minAmount) ?? 0n;
      const next = endings.shift() ?? 'delivered';
      const ending = next === 'delivered' && paid < delivery.outputAmount ? 'refunded' : next;
      const pay = (on: Chain, asset: ChainAsset, to: Address, amount: bigint) => ({
        chain: on,
        hash: payLater(on, asset, diamondOn(on), to, amount, DELIVERY_MS),
      });
      const arrivals: Readonly<Record<Ending, () => Transfer['arrival']>> = {
        delivered: () => pay(target, bought, receiver, paid),
        refunded: () => pay(chain, sold, request.from, minAmount),
        partial: () => pay(target, bought, receiver, paid / 2n),
        failed: () => null,
        endless: () => null,
      };
      transfers.set(transactionId, { ending, arrival: arrivals[ending]() });
    };
    return together(taken, { commit });
  }

  for (const chain of evm.chains) {
    chain.deploy(diamondOn(chain), { run: (call) => ({ ...run(chain, call), gas: DIAMOND_GAS }) });
  }

  function stateOf(chain: EvmChain, hash: string): keyof typeof STATES | null {
    const transaction = chain.transaction(hash);
    if (!transaction) return null;
    if (transaction.state === 'failed') return 'failed';
    if (transaction.state !== 'mined') return 'confirming';
    const transfer = transferIn(chain, hash);
    // A trade on one chain is over with its transaction.
    if (!transfer) return 'delivered';
    const { ending, arrival } = transfer;
    const isOver = arrival ? arrival.chain.transaction(arrival.hash) : ending === 'failed';
    return isOver && ending !== 'endless' ? ending : 'waiting';
  }

  function transferIn(chain: EvmChain, hash: string): Transfer | undefined {
    const { to, data = '0x' } = chain.transaction(hash) ?? {};
    if (to !== diamondOn(chain)) return undefined;
    const { functionName, args } = decodeCall(DIAMOND_ABI, data);
    if (functionName !== 'startBridgeTokensViaAcross') return undefined;
    return transfers.get(args[0].transactionId);
  }

  /** LI.FI's own site has no setting: its links come with the answers. */
  const site = settings.layerZeroExplorer.replace('layerzero', 'lifi');
  const pages = createTransferPages(evm, 'LI.FI', (source, hash) => {
    const state = stateOf(source, hash);
    const { chain = source } = transferIn(source, hash)?.arrival ?? {};
    return state && { status: STATES[state][2], to: chain.network.name };
  });

  const linkOf = (chain: Chain, hash: string) => `${settings.evmExplorer[chain.id]}/tx/${hash}`;

  return {
    handlers: handlersOf([site], [pages]),
    /** Several calls stand for several transfers. */
    onNextTransfer: (ending: Ending) => void endings.push(ending),

    /** The answer of the service about a transaction, which it may not have seen yet. */
    follow(chain: EvmChain, hash: string) {
      const state = stateOf(chain, hash);
      if (!state) return { code: 1003, message: 'Transaction hash not found' };
      const [status, substatus, substatusMessage] = STATES[state];
      const { arrival } = transferIn(chain, hash) ?? {};
      const hasArrived = arrival?.chain.transaction(arrival.hash) !== undefined;
      return {
        ...{ status, substatus, substatusMessage, tool: 'across' },
        lifiExplorerLink: `${site}/tx/${hash}`,
        sending: { txHash: hash, txLink: linkOf(chain, hash), chainId: chain.id },
        receiving:
          arrival && hasArrived
            ? {
                chainId: arrival.chain.id,
                txHash: arrival.hash,
                txLink: linkOf(arrival.chain, arrival.hash),
              }
            : {},
      };
    },
  };
}

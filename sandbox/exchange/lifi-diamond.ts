import { type Address, type Hex, parseAbi, slice, toFunctionSelector } from 'viem';
import type { Settings } from '../../src/settings.ts';
import { exchangeOn } from '../../src/wallet/known-tokens.ts';
import type { Chain } from '../evm/chain.ts';
import { type Call, decodeCall, type Outcome, Revert, together } from '../evm/contract.ts';
import type { Evm, EvmChain } from '../evm/evm.ts';
import { handlersOf } from '../host.ts';
import { type ChainAsset, COIN, findAsset, payLater, payOut, takeTokens } from './assets.ts';
import { readTransfer, wrappedOn } from './lifi-bridges.ts';
import type { Market } from './market.ts';
import { createTransferPages } from './transfer-pages.ts';

/** LI.FI's contract. It has the same address on most chains. */
export const diamondOn = ({ id }: Chain): Address => exchangeOn(id)?.lifi as Address;

const TRADE =
  '(bytes32 transactionId, string integrator, string referrer, address receiver, uint256 minAmountOut, Swap swapData) payable';
export const DIAMOND_ABI = parseAbi([
  'struct Swap { address callTo; address approveTo; address sendingAssetId; address receivingAssetId; uint256 fromAmount; bytes callData; bool requiresDeposit; }',
  `function swapTokensSingleV3ERC20ToERC20${TRADE}`,
  `function swapTokensSingleV3ERC20ToNative${TRADE}`,
  `function swapTokensSingleV3NativeToERC20${TRADE}`,
]);
/** The gas of a trade, without the gas for its calldata. */
export const DIAMOND_GAS = 230_000n;

/**
 * The end of a transfer to another chain: the money arrives; it is refunded; half of it arrives; the
 * transfer fails, and the service reports that; or it stays pending for ever.
 */
export type Ending = 'delivered' | 'refunded' | 'partial' | 'failed' | 'endless';

type Transfer = {
  readonly ending: Ending;
  /** The chain and transaction in which the money arrives. Null if it never does. */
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

const TRADES = DIAMOND_ABI.map((each) => toFunctionSelector(each));
const isTrade = (data: Hex): boolean => TRADES.includes(slice(data, 0, 4));

/** Finds the token that arrives. If the call names none, it is the one with the same symbol. */
function findArrival(chain: Chain, name: string | null, sold: ChainAsset | null) {
  if (name !== null) return findAsset(chain, name === wrappedOn(chain) ? COIN : name);
  const { address = COIN } = chain.tokens.find(({ symbol }) => symbol === sold?.symbol) ?? {};
  return findAsset(chain, address);
}

/**
 * Deploys LI.FI's contract on every chain. It trades, sends money to other chains, and tracks these
 * transfers.
 */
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
    return isTrade(request.data) ? trade(chain, request) : send(chain, request);
  }

  function trade(chain: Chain, request: Call): Outcome {
    const { functionName, args } = decodeCall(DIAMOND_ABI, request.data);
    const [, , , receiver, minAmount, swap] = args;
    const paysCoins = functionName.endsWith('ToNative');
    const sold = findAsset(chain, swap.sendingAssetId);
    const bought = findAsset(chain, paysCoins ? COIN : swap.receivingAssetId);
    if (!sold || !bought) throw new Revert();
    const paid = market.pay(sold, bought, swap.fromAmount) ?? 0n;
    if (paid < minAmount) throw new Revert('CumulativeSlippageTooHigh(uint256,uint256)');
    const payment = payOut(chain, bought, diamondOn(chain), receiver, paid);
    return together(take(chain, request, sold, swap.fromAmount), payment);
  }

  function send(chain: Chain, request: Call): Outcome {
    const { id, amount, chainId, receiver, least, ...transfer } = readTransfer(request.data);
    const target = evm.chains.find((each) => each.id === chainId);
    const sold = findAsset(chain, transfer.sold);
    if (!sold) throw new Revert();
    const taken = take(chain, request, sold, amount);
    // The money leaves the sandbox for a chain that it doesn't have.
    if (!target) {
      const commit = () => void transfers.set(id, { ending: 'endless', arrival: null });
      return together(taken, { commit });
    }
    const bought = findArrival(target, transfer.bought, sold);
    if (!bought) throw new Revert();
    const commit = () => {
      const paid = market.pay(sold, bought, amount) ?? 0n;
      const next = endings.shift() ?? 'delivered';
      const ending = next === 'delivered' && paid < least ? 'refunded' : next;
      const pay = (on: Chain, asset: ChainAsset, to: Address, base: bigint) => ({
        chain: on,
        hash: payLater(on, asset, diamondOn(on), to, base, DELIVERY_MS),
      });
      const arrivals: Readonly<Record<Ending, () => Transfer['arrival']>> = {
        delivered: () => pay(target, bought, receiver, paid),
        refunded: () => pay(chain, sold, request.from, amount),
        partial: () => pay(target, bought, receiver, paid / 2n),
        failed: () => null,
        endless: () => null,
      };
      transfers.set(id, { ending, arrival: arrivals[ending]() });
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
    // A trade on one chain is complete when its transaction is mined.
    if (!transfer) return 'delivered';
    const { ending, arrival } = transfer;
    const isOver = arrival ? arrival.chain.transaction(arrival.hash) : ending === 'failed';
    return isOver && ending !== 'endless' ? ending : 'waiting';
  }

  function transferIn(chain: EvmChain, hash: string): Transfer | undefined {
    const { to, data = '0x' } = chain.transaction(hash) ?? {};
    if (to !== diamondOn(chain) || isTrade(data)) return undefined;
    return transfers.get(readTransfer(data).id);
  }

  /** There is no setting for LI.FI's site, because the app gets the links from the service's answers. */
  const site = settings.layerZeroExplorer.replace('layerzero', 'lifi');
  const pages = createTransferPages(evm, 'LI.FI', (source, hash) => {
    const state = stateOf(source, hash);
    const { chain = source } = transferIn(source, hash)?.arrival ?? {};
    return state && { status: STATES[state][2], to: chain.network.name };
  });

  const linkOf = (chain: Chain, hash: string) => `${settings.evmExplorer[chain.id]}/tx/${hash}`;

  return {
    handlers: handlersOf([site], [pages]),
    /** Sets the end of the next transfer. Further calls are for the transfers after it. */
    onNextTransfer: (ending: Ending) => void endings.push(ending),

    /** The service's status answer for a transaction, which it may not have seen yet. */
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

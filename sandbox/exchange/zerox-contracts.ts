import {
  concat,
  encodeFunctionData,
  encodeFunctionResult,
  type Hex,
  hexToBigInt,
  hexToNumber,
  numberToHex,
  parseAbi,
  size,
  slice,
} from 'viem';
import { exchangeOn } from '../../src/wallet/known-tokens.ts';
import type { Chain } from '../evm/chain.ts';
import {
  addressKey,
  type Call,
  decodeCall,
  type Outcome,
  Revert,
  together,
} from '../evm/contract.ts';
import type { Evm } from '../evm/evm.ts';
import { type ChainAsset, COIN, findAsset, payOut, takeTokens } from './assets.ts';
import type { Market } from './market.ts';
import { isOver, PERMIT2, type Permit, Permit2, permitTransfer } from './permit2.ts';

/** The settler contract, which carries out trades. The real one gets a new address with every release. */
export const SETTLER = '0x5e771e4000000000000000000000000000000002';
/** The settler of the previous release, which still works. */
const PREVIOUS_SETTLER = '0x5e771e4000000000000000000000000000000001';
/** The registry of genuine settlers. */
const REGISTRY = '0x00000000000004533fe15556b1e086bb1a72ceae';
/** The registry's number for settlers of trades that users send themselves. */
const TAKER_SUBMITTED = 2n;

/**
 * The contract to which users give their allowances. It takes tokens only during a trade of their owner.
 * Undefined on chains without 0x.
 */
export const allowanceHolderOn = ({ id }: Chain): Hex | undefined =>
  (exchangeOn(id)?.zerox ?? undefined) as Hex | undefined;

export const HOLDER_ABI = parseAbi([
  'function exec(address operator, address token, uint256 amount, address target, bytes data) payable returns (bytes)',
]);
export const SETTLER_ABI = parseAbi([
  'function execute((address recipient, address buyToken, uint256 minAmountOut) slippage, bytes[] actions, bytes32 affiliate) payable returns (bool)',
]);
/** The settler's actions: taking the sold coins or tokens, and trading them. */
export const ACTIONS_ABI = parseAbi([
  'function TRANSFER_FROM(address recipient, ((address token, uint256 amount) permitted, uint256 nonce, uint256 deadline) permit, bytes sig)',
  'function NATIVE_CHECK(uint256 deadline, uint256 msgValue)',
  'function UNISWAPV3(address recipient, uint256 bps, bytes path, uint256 amountOutMin)',
]);
const REGISTRY_ABI = parseAbi([
  'function ownerOf(uint256 feature) view returns (address)',
  'function prev(uint128 feature) view returns (address)',
]);

/** The gas of a trade, without the gas for its calldata. */
export const TRADE_GAS = 190_000n;

/** Moves the seller's tokens to the settler. */
type Pull = (permit: Permit, signature: Hex) => Outcome;

export function deployZerox(evm: Evm, market: Market) {
  const registry = { isPaused: false };
  for (const chain of evm.chains) {
    const holder = allowanceHolderOn(chain);
    if (!holder) continue;
    chain.deploy(PERMIT2, new Permit2(chain));
    for (const settler of [SETTLER, PREVIOUS_SETTLER] as const)
      deploySettler(chain, market, settler);
    deployHolder(chain, market, holder);
    chain.deploy(REGISTRY, {
      run({ data }) {
        const { functionName, args } = decodeCall(REGISTRY_ABI, data);
        if (args[0] !== TAKER_SUBMITTED || registry.isPaused) throw new Revert();
        const result = functionName === 'prev' ? PREVIOUS_SETTLER : SETTLER;
        return { output: encodeFunctionResult({ abi: REGISTRY_ABI, functionName, result }) };
      },
    });
  }
  return registry;
}

function deploySettler(chain: Chain, market: Market, settler: Hex): void {
  chain.deploy(settler, {
    run(call) {
      const pull: Pull = (permit, signature) => {
        const { amount } = permit.permitted;
        const data = permitTransfer(permit, settler, amount, call.from, signature);
        return chain.run({ from: settler, to: PERMIT2, value: 0n, data });
      };
      return settle(chain, market, call, pull);
    },
  });
}

function deployHolder(chain: Chain, market: Market, holder: Hex): void {
  chain.deploy(holder, {
    run({ from, value, data }) {
      const [operator, token, most, target, inner] = decodeCall(HOLDER_ABI, data).args;
      const settler = addressKey(target);
      const isGenuine = [SETTLER, PREVIOUS_SETTLER].includes(settler);
      if (!isGenuine || addressKey(operator) !== settler) throw new Revert();
      const pull: Pull = ({ permitted, deadline }) => {
        const isAllowed = permitted.token === token && permitted.amount <= most;
        if (!isAllowed || isOver(deadline)) throw new Revert();
        const transfer = { owner: from, to: settler, amount: permitted.amount } as const;
        return takeTokens(chain, token, holder, transfer);
      };
      return settle(chain, market, { from, to: settler, value, data: inner }, pull);
    },
  });
}

function settle(chain: Chain, market: Market, { to, value, data }: Call, pull: Pull): Outcome {
  const { recipient, buyToken, least, first } = readTrade(data);
  const action = decodeCall(ACTIONS_ABI, first);
  let pulled: Outcome = {};
  let sold: ChainAsset | null;
  let amount = value;
  if (action.functionName === 'NATIVE_CHECK') {
    const [deadline, wanted] = action.args;
    if (isOver(deadline)) throw new Revert('DeadlineExceeded(uint256)');
    if (wanted !== value) throw new Revert('MsgValueMismatch(uint256,uint256)');
    sold = findAsset(chain, COIN);
  } else if (action.functionName === 'TRANSFER_FROM') {
    const [, permit, signature] = action.args;
    pulled = pull(permit, signature);
    sold = findAsset(chain, permit.permitted.token);
    amount = permit.permitted.amount;
  } else {
    throw new Revert();
  }
  const bought = findAsset(chain, buyToken);
  const paid = sold && bought && market.pay(sold, bought, amount);
  if (!paid || paid < least) throw new Revert('TooMuchSlippage(address,uint256,uint256)');
  const payment = payOut(chain, bought, to, recipient, paid);
  return { ...together(pulled, payment), gas: TRADE_GAS };
}

const WORD = 32;
/** A length beyond the end of the calldata, so that the action ends where the bytes end. */
const TO_THE_END = 0xffff;

/** The terms of a trade, and its first action. The action may be cut off at the end of the calldata. */
function readTrade(data: Hex) {
  try {
    const at = (position: number) => slice(data, 4 + position, 4 + position + WORD);
    const list = hexToNumber(at(3 * WORD)) + WORD;
    const start = list + hexToNumber(at(list));
    const end = Math.min(4 + start + WORD + hexToNumber(at(start)), size(data));
    return {
      recipient: slice(at(0), 12),
      buyToken: slice(at(WORD), 12),
      least: hexToBigInt(at(2 * WORD)),
      first: slice(data, 4 + start + WORD, end),
    };
  } catch {
    throw new Revert();
  }
}

type Terms = {
  readonly recipient: Hex;
  readonly buyToken: Hex;
  readonly minAmountOut: bigint;
};

/**
 * Encodes a trade that needs a signed permit. The first action is placed last and ends before its
 * signature: the wallet appends the signature and its length.
 */
export function encodeUnsigned(terms: Terms, permit: Permit, others: readonly Hex[]): Hex {
  const args = [SETTLER, permit, '0x'] as const;
  const whole = encodeFunctionData({ abi: ACTIONS_ABI, functionName: 'TRANSFER_FROM', args });
  const pull = slice(whole, 0, size(whole) - WORD);
  const plain = encodeFunctionData({
    abi: SETTLER_ABI,
    functionName: 'execute',
    args: [terms, ['0x', ...others], numberToHex(0, { size: WORD })],
  });
  const headEnd = 4 + 6 * WORD;
  const first = hexToNumber(slice(plain, headEnd, headEnd + WORD));
  const itemsAt = headEnd + first + WORD;
  const shift = (offset: number) => numberToHex(offset - WORD, { size: WORD });
  const offsets = others.map((_, at) => {
    const from = headEnd + (at + 1) * WORD;
    return shift(hexToNumber(slice(plain, from, from + WORD)));
  });
  const last = numberToHex(size(plain) - headEnd - WORD, { size: WORD });
  const length = numberToHex(TO_THE_END, { size: WORD });
  return concat([slice(plain, 0, headEnd), last, ...offsets, slice(plain, itemsAt), length, pull]);
}

import { encodeFunctionData, type Hex, parseAbi, size, slice } from 'viem';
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

/** Users allow this one to take their tokens, which it does only during a trade of theirs. */
export const ALLOWANCE_HOLDER = '0x0000000000001ff3684f28c67538d4d072c22734';
/** Trades. The real one moves with every release. */
export const SETTLER = '0x5e771e4000000000000000000000000000000001';

export const HOLDER_ABI = parseAbi([
  'function exec(address operator, address token, uint256 amount, address target, bytes data) payable returns (bytes)',
]);
export const SETTLER_ABI = parseAbi([
  'function execute((address recipient, address buyToken, uint256 minAmountOut) slippage, bytes[] actions, bytes32 affiliate) payable returns (bool)',
]);
/** Where what is sold comes from. */
export const ACTIONS_ABI = parseAbi([
  'function TRANSFER_FROM(address recipient, ((address token, uint256 amount) permitted, uint256 nonce, uint256 deadline) permit, bytes sig)',
  'function NATIVE_CHECK(uint256 deadline, uint256 msgValue)',
]);

/** Of a trade, beside the fee for its bytes. */
export const TRADE_GAS = 190_000n;

/** Has the seller's tokens brought to the settler. */
type Pull = (permit: Permit) => Outcome;

export function deployZerox(evm: Evm, market: Market): void {
  for (const chain of evm.chains) deployOn(chain, market);
}

function deployOn(chain: Chain, market: Market): void {
  chain.deploy(PERMIT2, new Permit2(chain));
  chain.deploy(SETTLER, {
    run(call) {
      const pull: Pull = (permit) => {
        const signature = readSignature(call.data);
        const { amount } = permit.permitted;
        const data = permitTransfer(permit, SETTLER, amount, call.from, signature);
        return chain.run({ from: SETTLER, to: PERMIT2, value: 0n, data });
      };
      return settle(chain, market, call, pull);
    },
  });
  chain.deploy(ALLOWANCE_HOLDER, {
    run({ from, value, data }) {
      const [operator, token, most, target, inner] = decodeCall(HOLDER_ABI, data).args;
      if (![operator, target].every((each) => addressKey(each) === SETTLER)) throw new Revert();
      const pull: Pull = ({ permitted, deadline }) => {
        const isAllowed = permitted.token === token && permitted.amount <= most;
        if (!isAllowed || isOver(deadline)) throw new Revert();
        const transfer = { owner: from, to: SETTLER, amount: permitted.amount } as const;
        return takeTokens(chain, token, ALLOWANCE_HOLDER, transfer);
      };
      return settle(chain, market, { from, to: SETTLER, value, data: inner }, pull);
    },
  });
}

function settle(chain: Chain, market: Market, { value, data }: Call, pull: Pull): Outcome {
  const [{ recipient, buyToken, minAmountOut }, actions] = decodeCall(SETTLER_ABI, data).args;
  const action = decodeCall(ACTIONS_ABI, actions[0] ?? '0x');
  let pulled: Outcome = {};
  let sold: ChainAsset | null;
  let amount = value;
  if (action.functionName === 'NATIVE_CHECK') {
    const [deadline, wanted] = action.args;
    if (isOver(deadline)) throw new Revert('DeadlineExceeded(uint256)');
    if (wanted !== value) throw new Revert('MsgValueMismatch(uint256,uint256)');
    sold = findAsset(chain, COIN);
  } else {
    const [, permit] = action.args;
    pulled = pull(permit);
    sold = findAsset(chain, permit.permitted.token);
    amount = permit.permitted.amount;
  }
  const bought = findAsset(chain, buyToken);
  const paid = sold && bought && market.pay(sold, bought, amount);
  if (!paid || paid < minAmountOut) throw new Revert('TooMuchSlippage(address,uint256,uint256)');
  const payment = payOut(chain, bought, SETTLER, recipient, paid);
  return { ...together(pulled, payment), gas: TRADE_GAS };
}

/** It stands behind the call, after its length. */
function readSignature(data: Hex): Hex {
  const call = encodeFunctionData({ abi: SETTLER_ABI, ...decodeCall(SETTLER_ABI, data) });
  const at = size(call);
  const hasSignature = size(data) === at + 32 + 65 && BigInt(slice(data, at, at + 32)) === 65n;
  if (!hasSignature) throw new Revert('InvalidSignatureLength()');
  return slice(data, at + 32);
}

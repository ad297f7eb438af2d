/*
 * Simulates a LayerZero token bridge between the chains in `ENDPOINTS`. `run` serves the contract
 * on every one of them: it answers the read functions, checks a transfer, and for `send` takes the
 * tokens and starts the delivery on the target chain. Ethereum locks tokens in the adapter and
 * releases them from there, while the other chains burn and mint. Quotes and transfers read the
 * same fee, which follows `feeCents` and the market's current price.
 */
import { encodeFunctionResult, type Hex, parseAbi, slice, zeroAddress } from 'viem';
import type { Settings } from '../../src/settings.ts';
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
import { findMakerToken, takeTokens } from './assets.ts';
import type { Market } from './market.ts';

/** The chains that have REVIV, the app's own token: chain IDs by LayerZero endpoint ID (EID). */
const ENDPOINTS: Readonly<Record<number, number>> = {
  30101: 1,
  30111: 10,
  30102: 56,
  30390: 143,
  30332: 146,
  30181: 5000,
  30383: 9745,
  30110: 42161,
  30106: 43114,
  30183: 59144,
  30362: 80094,
};

const ABI = parseAbi([
  'struct SendParam { uint32 dstEid; bytes32 to; uint256 amountLD; uint256 minAmountLD; bytes extraOptions; bytes composeMsg; bytes oftCmd; }',
  'struct Fee { uint256 nativeFee; uint256 lzTokenFee; }',
  'function quoteSend(SendParam sendParam, bool payInLzToken) view returns (Fee)',
  'function send(SendParam sendParam, Fee fee, address refundAddress) payable',
  'function sharedDecimals() view returns (uint8)',
  'function approvalRequired() view returns (bool)',
]);

/** The decimals of amounts in LayerZero messages. Smaller fractions can't be sent. */
const SHARED_DECIMALS = 6;
const DELIVERY_MS = 5000;
const SEND_GAS = 250_000n;
/**
 * With 2 decimals, one base unit is one cent, so `feeCents` can go to the market as an amount
 * without conversion.
 */
const CENT = { symbol: 'USDC', decimals: 2 };

/** A transfer that is under way or has arrived. */
export type Message = { readonly sent: Call; readonly chain: Chain; readonly hash: Hex };

/**
 * Deploys the LayerZero bridge for REVIV. On Ethereum it is a separate adapter, elsewhere the token itself.
 */
export function deployOmnichain(settings: Settings, evm: Evm, market: Market) {
  const { makerTokenAdapter } = settings;
  const messages: Message[] = [];
  let feeCents = 35n;

  const tokenOn = findMakerToken(settings, evm);
  // Converts the fee into the chain's native coin. At a coin price of 3,500 dollars and without a
  // market fee, 35 cents are 100,000,000,000,000 wei. If the market is closed or has no price, the
  // fee is 0.
  const feeOn = ({ network }: Chain): bigint =>
    market.pay(CENT, { symbol: network.symbol, decimals: 18 }, feeCents) ?? 0n;

  function run(chain: Chain, request: Call): Outcome {
    const { from, value, data } = request;
    const isAdapter = chain.id === 1;
    const call = decodeCall(ABI, data);
    if (call.functionName === 'sharedDecimals') return tell(call.functionName, SHARED_DECIMALS);
    if (call.functionName === 'approvalRequired') return tell(call.functionName, isAdapter);
    // Only `quoteSend` and `send` get this far, and both have the `SendParam` first. They share
    // the checks below, so a quote reverts for the same target or amount as the transfer would.
    const [{ dstEid, to, amountLD: amount, minAmountLD }] = call.args;
    const target = ENDPOINTS[dstEid];
    if (!target || target === chain.id) throw new Revert('NoPeer(uint32)');
    // Cuts off what 6 decimals can't express. With 18 decimals the step is 10^12, so
    // 1,500,000,000,000,000,123 loses its last 123 units. A token with fewer than 6 decimals would
    // make the exponent negative, which throws.
    const step = 10n ** BigInt(tokenOn(chain).decimals - SHARED_DECIMALS);
    const carried = amount - (amount % step);
    // The minimum is compared with the rounded amount, so asking for the full amount fails if it
    // has a remainder.
    if (carried < minAmountLD) throw new Revert('SlippageExceeded(uint256,uint256)');
    const needed = feeOn(chain);
    if (call.functionName === 'quoteSend') {
      return tell(call.functionName, { nativeFee: needed, lzTokenFee: 0n });
    }

    const [, fee, refundAddress] = call.args;
    // The stated fee must equal the coins sent. Sending more than needed is fine, because `commit`
    // credits the rest to `refundAddress`.
    if (fee.nativeFee !== value) throw new Revert('NotEnoughNative(uint256)');
    if (fee.lzTokenFee > 0n) throw new Revert('LZ_LzTokenUnavailable()');
    if (value < needed) throw new Revert('LZ_InsufficientFee(uint256,uint256,uint256,uint256)');
    const adapter = addressKey(makerTokenAdapter);
    const transfer = { owner: from, to: adapter, amount: carried };
    const taken = isAdapter
      ? takeTokens(chain, tokenOn(chain).address, adapter, transfer)
      : tokenOn(chain).burn(from, carried);
    const commit = () => {
      chain.credit(refundAddress, value - needed);
      // `to` is a 32-byte value with the address in its last 20 bytes, so the first 12 are
      // dropped.
      messages.push({ sent: request, ...deliver(evm.chain(target), slice(to, 12), carried) });
    };
    return { ...together(taken, { commit }), gas: SEND_GAS };
  }

  // Schedules the payout and returns the arrival's hash, which `run` stores in the message.
  function deliver(chain: Chain, to: Hex, amount: bigint) {
    const token = tokenOn(chain);
    const from = chain.id === 1 ? makerTokenAdapter : zeroAddress;
    const arrival = { from, to: token.address, run: () => token.pay(from, to, amount) };
    return { chain, hash: chain.arrive(DELIVERY_MS, arrival) };
  }

  // The adapter is a contract of its own on Ethereum. On the other chains the functions are added
  // to the token through `more`.
  for (const id of Object.values(ENDPOINTS)) {
    const chain = evm.chain(id);
    const contract = { run: (request: Call) => run(chain, request) };
    if (id === 1) chain.deploy(makerTokenAdapter, contract);
    else tokenOn(chain).more = contract;
  }

  return {
    messages: messages as readonly Message[],
    /** Sets the fee of a transfer, in US cents. */
    setFee(cents: number): void {
      feeCents = BigInt(cents);
    },
  };
}

type Read = 'sharedDecimals' | 'approvalRequired' | 'quoteSend';

/**
 * The type of `result` depends on the function, which the cast hides from the compiler. Callers
 * must pass a value that fits the function's ABI output.
 */
const tell = (functionName: Read, result: unknown): Outcome => ({
  output: encodeFunctionResult({ abi: ABI, functionName, result } as never),
});

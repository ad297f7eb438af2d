import { type AbiParameter, decodeAbiParameters, parseAbi, toFunctionSelector } from 'viem';
import { checkSize } from '../../chains/evm/decode-call-size.ts';
import { OFT_EIDS } from '../../chains/evm/omnichain.ts';
import { exchangeOn } from '../../wallet/known-tokens.ts';
import { type Incoming, type Sum, tokenOf } from './deal.ts';
import { type BridgeCall, type BridgeTerms, findBridge, STEP } from './lifi-bridges.ts';

type LifiCall = {
  /** The amounts that LI.FI's contract takes from the caller. */
  readonly taken: readonly Sum[];
  readonly arrival: Incoming;
  /** The addresses that get the money back if the transfer fails. */
  readonly refunds: readonly string[];
};

const TERMS = 'bytes32 id, string integrator, string referrer, address receiver, uint256 least';
/** The functions that trade on one chain. The first one is from an older version. */
const TRADES = parseAbi([
  STEP,
  `function swapTokensGeneric(${TERMS}, Step[] steps)`,
  `function swapTokensMultipleV3ERC20ToERC20(${TERMS}, Step[] steps)`,
  `function swapTokensMultipleV3ERC20ToNative(${TERMS}, Step[] steps)`,
  `function swapTokensMultipleV3NativeToERC20(${TERMS}, Step[] steps)`,
  `function swapTokensSingleV3ERC20ToERC20(${TERMS}, Step step)`,
  `function swapTokensSingleV3ERC20ToNative(${TERMS}, Step step)`,
  `function swapTokensSingleV3NativeToERC20(${TERMS}, Step step)`,
]);

type Transfer = {
  readonly token: string;
  readonly receiver: string;
  readonly amount: bigint;
  readonly chain: bigint;
  readonly hasCall: boolean;
};
/** One swap. If `isPaid` is false, it uses the proceeds of the swap before it. */
type Step = {
  readonly token: string;
  readonly bought: string;
  readonly amount: bigint;
  readonly isPaid: boolean;
};

/** Reads a call of LI.FI's contract on this chain. Null if it can't be read. */
export function readLifi(data: string, chainId: number): LifiCall | null {
  const selector = data.slice(0, 10).toLowerCase();
  const bridge = findBridge(selector);
  const trade = TRADES.find((each) => toFunctionSelector(each) === selector);
  try {
    if (bridge) return readBridge(bridge, data, chainId);
    if (!trade) return null;
    const [, , , receiver, least, given] = read(trade.inputs, data);
    // The caller always pays for a single swap.
    const steps = 'token' in given ? [{ ...given, isPaid: true }] : given;
    // These functions pay out the native coin, whatever token the last swap names.
    const token = trade.name.endsWith('ToNative') ? null : tokenOf(steps.at(-1)?.bought);
    const arrival = { token, base: least, to: receiver.toLowerCase(), chainId };
    return steps.length > 0 ? { taken: paidOf(steps), arrival, refunds: [] } : null;
  } catch {
    return null;
  }
}

function readBridge(bridge: BridgeCall, data: string, chainId: number): LifiCall | null {
  const { abi, hasSteps } = bridge;
  const [first, ...others] = read(abi.inputs, data) as readonly unknown[];
  const transfer = first as Transfer;
  const steps = hasSteps ? (others.shift() as readonly Step[]) : [];
  const terms = bridge.read((others[0] ?? {}) as Record<string, unknown>, transfer, hasSteps);
  const { taken = transfer.token, passedOn = transfer.token, refunds = [], endpoint } = terms;
  const chain = terms.chainId ?? Number(transfer.chain);
  // If the last swap buys another token, or the bridge takes another one, the caller's tokens stay in LI.FI's
  // contract, where anybody can take them.
  const moved = hasSteps ? [steps.at(-1)?.bought, passedOn] : [passedOn];
  const isPassedOn = moved.every(
    (token) => coinOf(token, chainId) === coinOf(transfer.token, chainId),
  );
  if (!isPassedOn) return null;
  if (endpoint !== undefined && !leadsTo(Number(endpoint), chain)) return null;
  const arrival = { ...readArrival(transfer, terms, chainId), chainId: chain };
  const isCoin = terms.isUnwrapped && arrival.token === exchangeOn(chain)?.wrapped;
  return {
    taken: hasSteps ? paidOf(steps) : [{ token: tokenOf(taken), base: transfer.amount }],
    arrival: isCoin ? { ...arrival, token: null } : arrival,
    refunds: refunds.map(addressIn),
  };
}

function readArrival(
  { token: sent, receiver, hasCall }: Transfer,
  { isPromise = false, least, token, ...terms }: BridgeTerms,
  chainId: number,
): Omit<Incoming, 'chainId'> {
  // A contract on the other chain gets the money, and is called with instructions that the app can't read.
  if (hasCall) return { token: null, base: null, to: null };
  const to = addressIn(terms.receiver ?? receiver);
  if (least === undefined) return { token: null, base: null, to, isPromise };
  const base = least > 0n ? least : 0n;
  return token === undefined
    ? { token: tokenOf(sent), tokenChainId: chainId, base, to }
    : { token: tokenOf(addressIn(token)), base, to };
}

/** The token's address. Null for the native coin, wrapped or not. */
function coinOf(token: unknown, chainId: number): string | null {
  const address = tokenOf(addressIn(token));
  return address === exchangeOn(chainId)?.wrapped ? null : address;
}

/** Reads an address from a 32-byte word. Any other value stays as it is. */
function addressIn(value: unknown): string {
  const text = String(value).toLowerCase();
  return /^0x0{24}[\da-f]{40}$/.test(text) ? `0x${text.slice(26)}` : text;
}

/** False if the bridge's endpoint ID belongs to another chain than the one that the transfer names. */
function leadsTo(endpoint: number, chainId: number): boolean {
  const expected = OFT_EIDS[chainId];
  return expected ? endpoint === expected : !Object.values(OFT_EIDS).includes(endpoint);
}

const paidOf = (steps: readonly Step[]): readonly Sum[] =>
  steps
    .filter(({ isPaid }) => isPaid)
    .map(({ token, amount }) => ({ token: tokenOf(token), base: amount }));

function read<const Types extends readonly AbiParameter[]>(types: Types, data: string) {
  checkSize(types, data.slice(10));
  return decodeAbiParameters(types, `0x${data.slice(10)}`);
}

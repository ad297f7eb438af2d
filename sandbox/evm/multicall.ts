/*
 * Runs a batch of contract calls as one call and gives back their results together. The deployed
 * contract decodes its input, runs each inner call on the same chain and encodes the answers in
 * the order of the calls. It also reads the coin balance of an address.
 */
import { encodeFunctionResult, type Hex, multicall3Abi } from 'viem';
import type { Chain } from './chain.ts';
import {
  addressKey,
  type Call,
  type Contract,
  decodeCall,
  type Outcome,
  Revert,
} from './contract.ts';

/**
 * Serves each chain that has no entry of its own below.
 */
const USUAL_ADDRESS = '0xca11bde05977b3631167028862be2a173976ca11';
const OTHER_ADDRESSES: Readonly<Record<number, string>> = {
  324: '0xf9cda624fbc7e059355ce98a31693d299facd963',
  2741: '0xaa4de41dba0ca5dcbb288b7cc6b708f3aac759e7',
};

/** Deploys Multicall3, which makes many calls in one, at its address on the public chain. */
export const deployMulticall = (chain: Chain): Contract =>
  chain.deploy(OTHER_ADDRESSES[chain.id] ?? USUAL_ADDRESS, { run: (call) => run(chain, call) });

function run(chain: Chain, { to, data }: Call): Outcome {
  const { functionName, args } = decodeCall(multicall3Abi, data);
  if (functionName === 'getEthBalance') {
    const result = chain.balanceOf(args[0]);
    return { output: encodeFunctionResult({ abi: multicall3Abi, functionName, result }) };
  }
  // Other functions of the ABI revert.
  if (functionName !== 'aggregate3') throw new Revert();
  const result = args[0].map(({ target, allowFailure, callData }) => {
    // The inner contract sees this contract as the sender, not the outer caller, and gets no
    // coins.
    const answer = callOne(chain, { from: to, to: addressKey(target), value: 0n, data: callData });
    // One failure that isn't allowed reverts the whole batch.
    if (!answer.success && !allowFailure) throw new Revert('Multicall3: call failed');
    return answer;
  });
  return { output: encodeFunctionResult({ abi: multicall3Abi, functionName, result }) };
}

function callOne(chain: Chain, call: Call): { success: boolean; returnData: Hex } {
  try {
    return { success: true, returnData: chain.run(call).output ?? '0x' };
  } catch (error) {
    // Only a revert becomes a failed entry; other errors end the batch.
    if (error instanceof Revert) return { success: false, returnData: error.data };
    throw error;
  }
}

import { encodeFunctionResult, parseAbi, size } from 'viem';
import type { Chain } from './chain.ts';
import { decodeCall } from './contract.ts';

const ABI = parseAbi(['function getL1Fee(bytes data) view returns (uint256)']);
const USUAL_ADDRESS = '0x420000000000000000000000000000000000000f';
const SCROLL_ADDRESS = '0x5300000000000000000000000000000000000002';

/**
 * Deploys the gas price oracle, which returns the L1 data fee of a rollup, at its address on the public
 * chain.
 */
export function deployDataFee(chain: Chain): void {
  if (chain.network.fees.dataFeePerByte === 0n) return;
  chain.deploy(chain.id === 534352 ? SCROLL_ADDRESS : USUAL_ADDRESS, {
    run({ data }) {
      const { functionName, args } = decodeCall(ABI, data);
      const result = BigInt(size(args[0])) * chain.fees.dataFeePerByte;
      return { output: encodeFunctionResult({ abi: ABI, functionName, result }) };
    },
  });
}

import { FEE_UNIT_CEILING_WEI } from '../../chains/evm/rpc.ts';
import { parseAmountInput } from '../../core/amount-input.ts';
import { formatAmount } from '../../core/format/amount.ts';
import type { EvmChainId } from '../../wallet/evm-chains.ts';

/** The max fee per gas in gwei, by EVM chain, for a wallet that was never online. */
const COLD_FEE_GWEI: Readonly<Record<number, string>> = {
  1: '30',
  10: '0.05',
  25: '500',
  56: '3',
  100: '1',
  130: '0.05',
  137: '800',
  143: '400',
  146: '250',
  324: '0.1',
  480: '0.5',
  999: '2',
  1088: '20',
  2741: '0.2',
  4663: '2',
  5000: '250',
  5042: '25',
  8453: '0.1',
  9745: '10',
  42161: '0.15',
  43114: '0.5',
  57073: '0.05',
  59144: '0.5',
  80094: '5',
  81457: '0.5',
  534352: '0.5',
} satisfies Record<EvmChainId, string>;

export const coldFeeGwei = (chainId: number): string => COLD_FEE_GWEI[chainId] ?? '30';

const GWEI_DECIMALS = 9;

export const parseGwei = (gwei: string): string => parseAmountInput(gwei, GWEI_DECIMALS);

/**
 * The highest fee that the user can type, in gwei. Half of it is really paid, as a tip, so a zero too many
 * would be expensive.
 */
export function highestColdFee(chainId: number): string {
  const tenfold = 10n * BigInt(parseGwei(coldFeeGwei(chainId)));
  const highest = tenfold < FEE_UNIT_CEILING_WEI ? tenfold : FEE_UNIT_CEILING_WEI;
  return formatAmount(highest, GWEI_DECIMALS);
}

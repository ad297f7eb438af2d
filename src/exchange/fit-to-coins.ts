import { getDataFee } from '../chains/evm/data-fee.ts';
import { estimateFee, getNativeBalanceRaw } from '../chains/evm/rpc.ts';
import { checkCoins, feeOf } from '../outbox/families/evm/evm-payment.ts';
import { readChain } from '../outbox/families/read-chain.ts';
import type { SendAsset } from '../wallet/send-asset.ts';
import type { QuotedCall } from './proxy/quoted.ts';

type Sale = {
  readonly sold: SendAsset;
  /** In base units. */
  readonly amountBase: string;
  readonly address: string;
  /** The user wants to trade all that he has ("MAX"), so the amount may be cut. */
  readonly isMost?: boolean | undefined;
  readonly call: Pick<QuotedCall, 'value' | 'data' | 'gas'>;
};

/** `getDataFee` tells the fee for this many bytes. */
const DATA_FEE_BYTES = 128;

/**
 * Compares the user's coins with all that a trade takes from them: the amount, a bridge's delivery fee and
 * the gas. Returns the amount that can be traded, which is lower only after "MAX". Throws a text for the
 * user if the coins aren't enough.
 */
export async function fitToCoins({
  sold: { chainId, native },
  amountBase,
  address,
  isMost = false,
  call,
}: Sale): Promise<string> {
  const [coins, fee, dataFee] = await readChain(() =>
    Promise.all([getNativeBalanceRaw(chainId, address), estimateFee(chainId), getDataFee(chainId)]),
  );
  const price = { gas: call.gas ?? '0x0', ...fee };
  const value = BigInt(call.value);
  if (isMost && native && coins !== null) {
    const parts = BigInt(Math.ceil(call.data.length / 2 / DATA_FEE_BYTES));
    // The gas may become dearer until the user has approved the trade.
    const kept = (feeOf(price) * 3n) / 2n + dataFee * parts;
    const missing = value + kept - BigInt(coins);
    const left = BigInt(amountBase) - missing;
    if (missing > 0n && left > 0n) return String(left);
  }
  checkCoins(value, price, coins);
  return amountBase;
}

import { buildOftQuote, type OftSend } from '../../chains/evm/omnichain.ts';
import { rpcCall } from '../../chains/evm/rpc.ts';
import { formatAmountFixed } from '../../core/format/balance.ts';
import { en } from '../../core/text.ts';
import { ExchangeError } from '../exchange-error.ts';

const SHORT = en('quoteSend returned a short payload');
const OTHER_FEE = en(
  'This omnichain route quoted a ZRO-token fee; the Dadu App only pays delivery in native gas.',
);

/** LayerZero's current fee for a transfer, in wei. */
export async function quoteOftSend(send: OftSend): Promise<bigint> {
  const answer = await rpcCall(send.chainId, 'eth_call', [buildOftQuote(send), 'latest']);
  const [, nativeFee, tokenFee] = /^0x([\da-f]{64})([\da-f]{64})/i.exec(String(answer)) ?? [];
  if (nativeFee === undefined) throw new ExchangeError(SHORT);
  if (BigInt(`0x${tokenFee}`) > 0n) throw new ExchangeError(OTHER_FEE);
  return BigInt(`0x${nativeFee}`);
}

/** LayerZero transfers six decimals and refuses an amount with more. */
const SHARED_DECIMALS = 6;

/** Rounds an amount in base units down to what LayerZero can transfer. */
export function cutToShared(amountBase: string, decimals: number): string {
  const step = 10n ** BigInt(Math.max(0, decimals - SHARED_DECIMALS));
  const amount = BigInt(amountBase);
  return String(amount - (amount % step));
}

/** Describes LayerZero's fee together with the network's fee, if that is known. */
export const composeOftFeeNote = (
  nativeFee: bigint,
  symbol: string,
  networkFee: string | null,
): string =>
  [`${formatAmountFixed(nativeFee, 18)} ${symbol}`, networkFee].filter(Boolean).join(' + ');

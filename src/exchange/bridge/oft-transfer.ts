import {
  buildOftSend,
  OFT_APPROVAL_REQUIRED,
  type OftSend,
  REVIV_OFT_ADDRESSES,
} from '../../chains/evm/omnichain.ts';
import { estimateFee, getNativeBalanceRaw } from '../../chains/evm/rpc.ts';
import { en } from '../../core/text.ts';
import { checkCoins } from '../../outbox/families/evm/evm-payment.ts';
import { readChain } from '../../outbox/families/read-chain.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import { allow } from '../calls/allow.ts';
import { ExchangeError, explainRevert } from '../exchange-error.ts';
import { estimateCall } from '../reverts.ts';
import type { Dialog } from '../trade-flow.ts';
import type { OftOrder } from './bridge-order.ts';
import { composeOftFeeNote, quoteOftSend } from './oft-fee.ts';
import { sendTransfer } from './send-transfer.ts';

export const NO_DELIVERY_FEE = en('Could not get the delivery fee. Check your connection.');

export const oftSendOf = ({ asset, toChain, recipient, amountBase }: OftOrder): OftSend => ({
  chainId: asset.chainId,
  toChain,
  recipient,
  amount: BigInt(amountBase),
});

/** Sends tokens over LayerZero at its current fee. Null if the user refuses. */
export async function sendOft(order: OftOrder, purpose: string, dialog: Dialog) {
  const { asset, address, amountBase } = order;
  const { chainId } = asset;
  if (OFT_APPROVAL_REQUIRED(chainId)) {
    const spender = REVIV_OFT_ADDRESSES[chainId] ?? '';
    if (!(await allow({ asset, owner: address, spender, amountBase }, dialog))) return null;
  }
  const nativeFee = await quoteOftSend(oftSendOf(order)).catch((error) => {
    throw error instanceof ExchangeError ? error : new ExchangeError(NO_DELIVERY_FEE);
  });
  const tx = buildOftSend(oftSendOf(order), nativeFee, address);
  const gas = await checkCosts(chainId, { from: address, ...tx });
  return sendTransfer(order, { ...tx, gas }, dialog, {
    purpose,
    backing: { recipient: order.recipient },
    addFees: (networkFee) => composeOftFeeNote(nativeFee, nativeSymbol(chainId), networkFee),
  });
}

/**
 * Estimates the gas of a call. Throws a text for the user if his balance doesn't cover the gas and the fee.
 */
async function checkCosts(
  chainId: number,
  call: {
    readonly from: string;
    readonly to: string;
    readonly value: string;
    readonly data: string;
  },
): Promise<string> {
  const value = BigInt(call.value);
  const [coins, fee] = await readChain(() =>
    Promise.all([getNativeBalanceRaw(chainId, call.from), estimateFee(chainId)]),
  );
  // A node refuses to estimate a call that the balance can't pay for, and its error text wouldn't help the
  // user.
  checkCoins(value, { gas: '0x0', ...fee }, coins);
  const gas = await estimateCall(chainId, call).catch(explainRevert);
  checkCoins(value, { gas, ...fee }, coins);
  return gas;
}

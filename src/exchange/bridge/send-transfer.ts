import { isMakerToken } from '../../chains/evm/omnichain.ts';
import { isSameAddress } from '../../chains/same-address.ts';
import { en } from '../../core/text.ts';
import type { EvmCall } from '../../outbox/families/evm/evm-call.ts';
import { getSendAssets } from '../../wallet/assets.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { showAsset } from '../../wallet/show-asset.ts';
import { keysOf } from '../asset-keys.ts';
import { askAndSend, type Backing } from '../calls/ask-and-send.ts';
import type { Submitted } from '../calls/sign-and-broadcast.ts';
import { explainRevert } from '../exchange-error.ts';
import { swapHost } from '../services.ts';
import type { Dialog } from '../trade-flow.ts';
import type { BridgeOrder } from './bridge-order.ts';

type Options = {
  readonly purpose: string;
  readonly pricedAt?: number;
  readonly onSigned?: (txid: string) => Promise<void>;
  readonly addFees?: (networkFee: string | null) => string;
  readonly backing?: Backing;
};

/** Lets the user approve the transfer's first transaction and sends it. Null if he rejects it. */
export async function sendTransfer(
  order: BridgeOrder,
  tx: EvmCall,
  { ask }: Dialog,
  options: Options,
): Promise<Submitted | null> {
  const { asset, amountBase, address } = order;
  const arriving = order.engine === 'lifi' ? order.token : makerTokenOn(order.toChain);
  const isOwn = order.engine !== 'oft' || isSameAddress('evm', order.recipient, address);
  return askAndSend(
    ask,
    { asset, amountBase, from: address, tx },
    {
      ...options,
      title: en('Bridge {symbol}'),
      origin: swapHost,
      ...(arriving && { reads: keysOf(arriving) }),
      async onSigned(txid) {
        await options.onSigned?.(txid);
        // Runs before the broadcast, because the app may be closed before the node answers.
        if (arriving && isOwn) showAsset(arriving, address);
      },
    },
  ).catch(explainRevert);
}

/** Undefined if the asset catalogue doesn't have the token on this chain. */
export const makerTokenOn = (chainId: number): SendAsset | undefined =>
  getSendAssets().find((asset) => asset.chainId === chainId && isMakerToken(asset));

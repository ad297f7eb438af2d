import { t } from '../../i18n/translate.ts';
import { unlessSilent } from '../../outbox/form/unless-silent.ts';
import { fitToCoins } from '../fit-to-coins.ts';
import { type LifiStep, lifiReverseFromAmount } from '../proxy/lifi.ts';
import type { TradeFlow, TradeStep, TradeWay } from '../trade-flow.ts';
import {
  type BridgeOrder,
  type BridgeQuote,
  type CanonicalOrder,
  type OftOrder,
  ONE_TO_ONE,
} from './bridge-order.ts';
import { sendCanonical } from './canonical-transfer.ts';
import { quoteLifi, reviewLifi, sendLifi } from './lifi-transfer.ts';
import { quoteOftSend } from './oft-fee.ts';
import { oftSendOf, sendOft } from './oft-transfer.ts';

export type BridgeStep = TradeStep<BridgeOrder, BridgeQuote>;
export type BridgeFlow = TradeFlow<BridgeOrder, BridgeQuote>;

/** The trade flow for transfers to another chain. */
export const bridgeWay: TradeWay<BridgeOrder, BridgeQuote> = {
  name: 'bridge',
  title: () => t('Bridge'),
  async quote(order, dialog) {
    if (order.engine === 'lifi') return reviewLifi(order, dialog);
    await checkFees(order);
    return { order, quote: ONE_TO_ONE };
  },
  refresh: async (order) => (order.engine === 'lifi' ? quoteLifi(order) : ONE_TO_ONE),
  isWorse: (next, before) =>
    next !== ONE_TO_ONE && before !== ONE_TO_ONE && isWorse(next.step, before.step),
  async trade({ order, quote, purpose }, dialog) {
    if (order.engine === 'canonical') return sendCanonical(order, purpose, dialog);
    if (order.engine === 'oft') return sendOft(order, purpose, dialog);
    // Only LI.FI orders are left here, and they always have a quote.
    return quote === ONE_TO_ONE ? null : sendLifi(order, quote, purpose, dialog);
  },
};

/**
 * Throws a text for the user if he has too few coins for LayerZero's fee and the gas of any transaction.
 * The exact gas is known only after the token allowance.
 */
async function checkFees(order: CanonicalOrder | OftOrder): Promise<void> {
  const { asset: sold, amountBase, address } = order;
  const fee = order.engine === 'oft' && (await unlessSilent(quoteOftSend(oftSendOf(order))));
  const call = { value: String(fee || 0n), data: '0x', gas: LEAST_GAS };
  await fitToCoins({ sold, amountBase, address, call });
}

const LEAST_GAS = '0x5208';

/** Whether a new quote is worse for the user: less arrives, or he has to send more. */
const isWorse = (next: LifiStep, before: LifiStep): boolean =>
  BigInt(next.estimate.toAmountMin) < BigInt(before.estimate.toAmountMin) ||
  BigInt(lifiReverseFromAmount(next)) > BigInt(lifiReverseFromAmount(before));

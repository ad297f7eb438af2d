import { t } from '../../i18n/translate.ts';
import { type LifiStep, lifiReverseFromAmount } from '../proxy/lifi.ts';
import type { TradeFlow, TradeStep, TradeWay } from '../trade-flow.ts';
import { type BridgeOrder, type BridgeQuote, ONE_TO_ONE } from './bridge-order.ts';
import { sendCanonical } from './canonical-transfer.ts';
import { quoteLifi, reviewLifi, sendLifi } from './lifi-transfer.ts';
import { sendOft } from './oft-transfer.ts';

export type BridgeStep = TradeStep<BridgeOrder, BridgeQuote>;
export type BridgeFlow = TradeFlow<BridgeOrder, BridgeQuote>;

/** The trade flow for transfers to another chain. */
export const bridgeWay: TradeWay<BridgeOrder, BridgeQuote> = {
  name: 'bridge',
  title: () => t('Bridge'),
  quote: async (order, dialog) =>
    order.engine === 'lifi' ? reviewLifi(order, dialog) : ONE_TO_ONE,
  refresh: async (order) => (order.engine === 'lifi' ? quoteLifi(order) : ONE_TO_ONE),
  isWorse: (next, before) =>
    next !== ONE_TO_ONE && before !== ONE_TO_ONE && isWorse(next.step, before.step),
  async trade({ order, quote, purpose }, dialog) {
    if (order.engine === 'canonical') return sendCanonical(order, purpose, dialog);
    if (order.engine === 'oft') return sendOft(order, purpose, dialog);
    // A one-to-one transfer has no quote that could be refreshed.
    return quote === ONE_TO_ONE ? null : sendLifi(order, quote, purpose, dialog);
  },
};

/** Whether a new quote is worse for the user: less arrives, or he has to send more. */
const isWorse = (next: LifiStep, before: LifiStep): boolean =>
  BigInt(next.estimate.toAmountMin) < BigInt(before.estimate.toAmountMin) ||
  BigInt(lifiReverseFromAmount(next)) > BigInt(lifiReverseFromAmount(before));

import type { SendAsset } from '../../wallet/send-asset.ts';
import type { LifiStep } from '../proxy/lifi.ts';
import type { CanonicalRoute } from './canonical.ts';

/** Whether the typed amount is the amount to send or the amount that has to arrive. */
export type Side = 'send' | 'receive';

type Transfer = {
  /** The asset that is sent, with the decimals from its contract. */
  readonly asset: SendAsset;
  /** The user's EVM address, which is the same on all chains. */
  readonly address: string;
  readonly toChain: number;
  /** In base units: the amount to send, or for the side "receive" the amount that has to arrive. */
  readonly amountBase: string;
};

export type CanonicalOrder = Transfer & {
  readonly engine: 'canonical';
  readonly route: CanonicalRoute;
};

export type OftOrder = Transfer & { readonly engine: 'oft'; readonly recipient: string };

export type LifiOrder = Transfer & {
  readonly engine: 'lifi';
  readonly side: Side;
  /** The asset that arrives, with the decimals from its contract. */
  readonly token: SendAsset;
  /** The user wants to send all that he has ("MAX"), so the amount may be cut for the fees. */
  readonly isMost?: boolean;
};

/** The complete terms of a transfer. They don't change during the review. */
export type BridgeOrder = CanonicalOrder | OftOrder | LifiOrder;

/** LI.FI's quote, with its slippage and the time when it was received. */
export type LifiQuote = {
  readonly step: LifiStep;
  readonly slippageBps: number;
  readonly quotedAt: number;
};

/** Stands for the quote of the other engines, which deliver exactly the amount that is sent. */
export const ONE_TO_ONE = 'one-to-one';
export type BridgeQuote = LifiQuote | typeof ONE_TO_ONE;

import type { SendAsset } from '../../wallet/send-asset.ts';
import type { LifiStep } from '../proxy/lifi.ts';
import type { CanonicalRoute } from './canonical.ts';

/** Which amount the user has typed: what he sends, or what has to arrive. */
export type Side = 'send' | 'receive';

type Transfer = {
  /** What leaves the wallet, with the decimals of its contract. */
  readonly asset: SendAsset;
  /** The user's own, on every EVM chain. */
  readonly address: string;
  readonly toChain: number;
  /** In base units: what is sent, or on the side "receive" what has to arrive. */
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
  /** What arrives, with the decimals of its contract. */
  readonly token: SendAsset;
};

/** All that a transfer is made for. Nothing of it changes once it is under review. */
export type BridgeOrder = CanonicalOrder | OftOrder | LifiOrder;

/** What LI.FI will do, at which slippage, and since when. */
export type LifiQuote = {
  readonly step: LifiStep;
  readonly slippageBps: number;
  readonly quotedAt: number;
};

/** The other engines move the token one to one, and have no quote. */
export const ONE_TO_ONE = 'one-to-one';
export type BridgeQuote = LifiQuote | typeof ONE_TO_ONE;

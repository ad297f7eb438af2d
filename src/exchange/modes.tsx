import type { ReactNode } from 'react';
import { en } from '../core/text.ts';
import type { AccountMap } from '../wallet/accounts.ts';
import type { SendAsset } from '../wallet/send-asset.ts';
import { BridgeMode } from './bridge/BridgeMode.tsx';
import { BuyMode } from './fiat/BuyMode.tsx';
import { SellMode } from './fiat/SellMode.tsx';
import { hasBuy, hasSell } from './fiat/services.ts';
import { canSwapAnything, hasBridge } from './services.ts';
import { SwapMode } from './swap/SwapMode.tsx';

export type ModeProps = {
  readonly accounts: AccountMap;
  /** Leaves the screen. */
  readonly onBack: () => void;
  /** The asset with which the form opens. */
  readonly initialAsset?: SendAsset | undefined;
};

type Mode = {
  readonly title: string;
  /** False if the deployment lacks the service for this mode. */
  readonly isThere: boolean;
  readonly draw: (props: ModeProps) => ReactNode;
};

/** The modes of the exchange screen, in the order of its tabs. */
export const EXCHANGE_MODES = {
  swap: {
    title: en('Swap'),
    isThere: canSwapAnything,
    draw: ({ initialAsset, ...props }) => <SwapMode {...props} initialSell={initialAsset} />,
  },
  bridge: {
    title: en('Bridge'),
    isThere: hasBridge,
    draw: (props) => <BridgeMode {...props} />,
  },
  buy: {
    title: en('Buy'),
    isThere: hasBuy,
    draw: (props) => <BuyMode {...props} />,
  },
  sell: {
    title: en('Sell'),
    isThere: hasSell,
    draw: (props) => <SellMode {...props} />,
  },
} satisfies Record<string, Mode>;

export type ExchangeMode = keyof typeof EXCHANGE_MODES;

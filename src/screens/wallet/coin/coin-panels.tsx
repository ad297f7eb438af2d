import type { ReactNode } from 'react';
import { StyleSheet, Text } from 'react-native';
import { en } from '../../../core/text.ts';
import { BridgeMode } from '../../../exchange/bridge/BridgeMode.tsx';
import { canBridge } from '../../../exchange/bridge/engines.ts';
import { BuyMode } from '../../../exchange/fiat/BuyMode.tsx';
import { SellMode } from '../../../exchange/fiat/SellMode.tsx';
import { hasBuy, hasSell } from '../../../exchange/fiat/services.ts';
import { hasSwapProxy } from '../../../exchange/services.ts';
import { SwapMode } from '../../../exchange/swap/SwapMode.tsx';
import { t } from '../../../i18n/translate.ts';
import type { OutboxDraft } from '../../../outbox/engine/entry.ts';
import { useStyles } from '../../../ui/theme.tsx';
import type { ThemeTokens } from '../../../ui/tokens.ts';
import { TYPE } from '../../../ui/typography.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { COIN_FAMILIES } from './coin-families.tsx';
import type { CoinTab } from './coin-page.ts';
import type { CoinWallet } from './use-coin-wallet.ts';

export type PanelProps = {
  readonly asset: SendAsset;
  readonly wallet: CoinWallet;
  /** The user's default accounts. The exchange uses them, whichever wallet the page shows. */
  readonly accounts: AccountMap;
  /** Leaves the panel once its payment is made: the page then shows the activity. */
  readonly onBack: () => void;
  /** Opens the entry of a payment that was made here. */
  readonly onShowPayment: (draft: OutboxDraft) => void;
};

type CoinPanel = {
  readonly title: string;
  /** By default the panel is for every asset. */
  readonly isFor?: (asset: SendAsset) => boolean;
  readonly needsNetwork?: boolean;
  readonly draw: (props: PanelProps) => ReactNode;
};

/** The panels besides "receive", in the order of their tabs. */
export const COIN_PANELS: Readonly<Record<Exclude<CoinTab, 'receive'>, CoinPanel>> = {
  send: {
    title: en('Send'),
    draw: (props) => <SendPanel {...props} />,
  },
  swap: {
    title: en('Swap'),
    isFor: ({ family }) => family === 'evm' && hasSwapProxy,
    needsNetwork: true,
    draw: ({ asset, accounts, onBack }) => (
      <SwapMode accounts={accounts} initialSell={asset} onBack={onBack} />
    ),
  },
  buy: {
    title: en('Buy'),
    isFor: () => hasBuy,
    needsNetwork: true,
    draw: ({ asset, accounts, onBack }) => (
      <BuyMode accounts={accounts} initialAsset={asset} onBack={onBack} />
    ),
  },
  sell: {
    title: en('Sell'),
    isFor: () => hasSell,
    needsNetwork: true,
    draw: ({ asset, accounts, onBack }) => (
      <SellMode accounts={accounts} initialAsset={asset} onBack={onBack} />
    ),
  },
  bridge: {
    title: en('Bridge'),
    isFor: canBridge,
    needsNetwork: true,
    draw: ({ asset, accounts, onBack }) => (
      <BridgeMode accounts={accounts} initialAsset={asset} onBack={onBack} />
    ),
  },
};

function SendPanel({ asset, wallet, onBack, onShowPayment }: PanelProps) {
  const styles = useStyles(makeStyles);
  const { address, path, canSend } = wallet;
  const { SendForm } = COIN_FAMILIES[asset.family];
  if (canSend) {
    // The key resets the form when the wallet changes: what was typed for one wallet must not be paid from
    // another.
    return <SendForm key={address} {...{ asset, address, path, onBack, onShowPayment }} />;
  }
  return (
    <Text style={styles.note}>
      {t(
        "Receiving only. Spending needs this coin's default wallet (or a derived wallet with its own key).",
      )}
    </Text>
  );
}

const makeStyles = ({ muted, space }: ThemeTokens) =>
  StyleSheet.create({
    note: { ...TYPE.body, color: muted, textAlign: 'center', padding: space.xl },
  });

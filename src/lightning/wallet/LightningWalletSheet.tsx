import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { t } from '../../i18n/translate.ts';
import { Contained } from '../../ui/components/Contained.tsx';
import { FittedSheet } from '../../ui/components/FittedSheet.tsx';
import { TitleBar } from '../../ui/components/TitleBar.tsx';
import { useStyles } from '../../ui/theme.tsx';
import type { ThemeTokens } from '../../ui/tokens.ts';
import { useLnNode } from '../lnd/lnd-store.ts';
import { useNwc } from '../nwc/nwc-store.ts';
import { lnRefreshInfo } from '../rail.ts';
import { ConnectView } from './ConnectView.tsx';
import { HomeView } from './HomeView.tsx';
import { PayView } from './PayView.tsx';
import { ReceiveView } from './ReceiveView.tsx';
import { usePay } from './use-pay.ts';
import { useReceive } from './use-receive.ts';

type Props = {
  /** The sheet opens with this invoice, ready to be paid. */
  readonly initialInvoice?: string | null;
  readonly onClose: () => void;
};

/** The user's Lightning node or wallet: shows its balance, and receives and sends payments. */
export function LightningWalletSheet({ initialInvoice, onClose }: Props) {
  const styles = useStyles(makeStyles);
  const { node } = useLnNode();
  const { conn } = useNwc();
  return (
    <FittedSheet onClose={onClose}>
      <TitleBar title={t('Lightning')} onClose={onClose} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        {node || conn ? (
          <Contained key={node ? 'node' : 'wallet'} name="lightning wallet">
            <Connected isNode={node !== null} invoice={initialInvoice} />
          </Contained>
        ) : (
          <ConnectView />
        )}
      </ScrollView>
    </FittedSheet>
  );
}

type ConnectedProps = {
  readonly isNode: boolean;
  readonly invoice: Props['initialInvoice'];
};

/**
 * Keeps the state of all views, so that texts stay and an invoice is still watched while another view is
 * open.
 */
function Connected({ isNode, invoice }: ConnectedProps) {
  const [view, setView] = useState<'home' | 'receive' | 'pay'>(invoice ? 'pay' : 'home');
  const receive = useReceive();
  const pay = usePay(invoice ?? '');
  const goBack = () => setView('home');
  // The stored name and balance may be days old.
  useEffect(() => void lnRefreshInfo().catch(() => {}), []);
  if (view === 'receive') return <ReceiveView receive={receive} isNode={isNode} onBack={goBack} />;
  if (view === 'pay') return <PayView pay={pay} onBack={goBack} />;
  return (
    <HomeView
      onReceive={() => {
        receive.clear();
        setView('receive');
      }}
      onPay={() => {
        pay.forgetEnd();
        setView('pay');
      }}
    />
  );
}

const makeStyles = ({ space }: ThemeTokens) =>
  StyleSheet.create({
    content: { gap: space.md, padding: space.gutter, paddingTop: space.xs },
  });

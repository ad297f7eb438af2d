import { useState } from 'react';
import { t } from '../i18n/translate.ts';
import type { PaymentScan } from '../ui/qr/scanned-text.ts';
import { toast } from '../ui/toast.tsx';
import { LightningSheet } from './LightningSheet.tsx';
import { getLnNodeState } from './lnd/lnd-store.ts';
import { getNwcState } from './nwc/nwc-store.ts';
import { findSentText } from './sent-invoices.ts';

/** For a scanner that comes upon a Lightning invoice: what it calls, and the sheet that then pays it. */
export function useScannedInvoice() {
  const [invoice, setInvoice] = useState<string | null>(null);

  const onLightning: PaymentScan['onLightning'] = (payable, _, reason, text = '') => {
    // Of one that was sent out, its expiry says nothing.
    const bolt11 = payable || findSentText(text)?.bolt11;
    if (!bolt11) {
      toast(t(reason ?? 'Invalid Lightning invoice'), 'error');
    } else if (getLnNodeState().node || getNwcState().conn) {
      setInvoice(bolt11);
    } else {
      toast(t('Connect your Lightning node or wallet first (Wallets section).'), 'error');
    }
  };
  return {
    onLightning,
    invoiceSheet: invoice && (
      <LightningSheet initialInvoice={invoice} onClose={() => setInvoice(null)} />
    ),
  };
}

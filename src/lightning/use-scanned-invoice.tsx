import { useState } from 'react';
import { t } from '../i18n/translate.ts';
import { readScannedInvoice } from '../ui/qr/parse-scanned.ts';
import type { PaymentScan } from '../ui/qr/scanned-text.ts';
import { toast } from '../ui/toast.tsx';
import { LightningSheet } from './LightningSheet.tsx';
import { getLnNodeState } from './lnd/lnd-store.ts';
import { getNwcState } from './nwc/nwc-store.ts';

/** For QR scanners: a function that takes a scanned Lightning invoice, and the sheet that then pays it. */
export function useScannedInvoice() {
  const [invoice, setInvoice] = useState<string | null>(null);

  const onLightning: PaymentScan['onLightning'] = (payable, _, reason, text = '') => {
    // An expired invoice is accepted, too. The phone's clock may be wrong, so the payer decides.
    const bolt11 = payable || findInvoice(text);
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

/** The invoice in a text; undefined if it is damaged. */
function findInvoice(text: string): string | undefined {
  try {
    return readScannedInvoice(text)?.bolt11;
  } catch {
    return undefined;
  }
}

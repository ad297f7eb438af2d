import { useEffect, useState } from 'react';
import { decodeBolt11 } from '../../core/format/bolt11.ts';
import { en } from '../../core/text.ts';
import { tellOffline } from '../../ui/need-network.ts';
import {
  type LnInvoice,
  lnCreateInvoice,
  lnIsOutOfReach,
  lnLookupInvoice,
  lnRefreshInfo,
} from '../rail.ts';

type Shown = LnInvoice & { readonly msat: number; readonly isPaid: boolean };

const INVOICE_EXPIRY_SEC = 3600;
const GLANCE_MS = 2500;
const LONGEST_PROBLEM = 120;
/** Enough for all bitcoin that can exist. */
const MOST_DIGITS = 16;
const NO_AMOUNT = en('Enter an amount in sats.');

/** Creates an invoice and watches it until it is paid. */
export function useReceive() {
  const [fields, setFields] = useState({ sats: '', note: '' });
  const [isBusy, setIsBusy] = useState(false);
  const [problem, setProblem] = useState<string | null>(null);
  const [invoice, setInvoice] = useState<Shown | null>(null);

  const hash = invoice && !invoice.isPaid ? invoice.rHashHex : '';
  useEffect(() => {
    if (!hash) return;
    return watchInvoice(hash, () => {
      setInvoice((now) => now && { ...now, isPaid: true });
      lnRefreshInfo().catch(() => {});
    });
  }, [hash]);

  async function create(): Promise<void> {
    const sats = readSats(fields.sats);
    const isAmount = sats > 0;
    setProblem(isAmount ? null : NO_AMOUNT);
    if (!isAmount) return;
    if (lnIsOutOfReach()) return void tellOffline();
    setIsBusy(true);
    try {
      const memo = fields.note.trim() || 'Dadu App';
      const msat = sats * 1000;
      const created = await lnCreateInvoice(msat, memo, INVOICE_EXPIRY_SEC);
      setInvoice({ ...created, msat: readMsat(created.bolt11) || msat, isPaid: false });
    } catch (error) {
      setProblem((error as Error).message.slice(0, LONGEST_PROBLEM));
    }
    setIsBusy(false);
  }

  function clear(): void {
    setInvoice(null);
    setProblem(null);
  }

  return {
    ...{ fields, isBusy, problem, invoice, create, clear },
    change: (next: Partial<typeof fields>) => setFields((now) => ({ ...now, ...next })),
  };
}

/**
 * Reads whole satoshis, also with separators between groups of three digits. Returns 0 for any other text.
 */
export function readSats(text: string): number {
  const digits = /^(\d+|\d{1,3}([\s.,'’_]\d{3})+)$/.test(text.trim())
    ? text.replace(/\D/g, '')
    : '';
  return digits.length <= MOST_DIGITS ? Number(digits) : 0;
}

/**
 * The amount that the payer will see, because some wallets mistake satoshis for millisatoshis. 0 if the
 * invoice names none or can't be read.
 */
function readMsat(bolt11: string): number {
  try {
    return decodeBolt11(bolt11).msat;
  } catch {
    return 0;
  }
}

/** Asks repeatedly whether the invoice is paid. Each answer may take some time. */
function watchInvoice(hash: string, onPaid: () => void): () => void {
  let isOver = false;
  let timer = setTimeout(look, GLANCE_MS);

  async function look(): Promise<void> {
    const isPaid = await lnLookupInvoice(hash).then(
      ({ settled }) => settled,
      () => false,
    );
    if (isOver) return;
    if (isPaid) onPaid();
    else timer = setTimeout(look, GLANCE_MS);
  }
  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}

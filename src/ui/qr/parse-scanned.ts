import { isValidEvmAddress } from '../../core/evm-address.ts';
import { type Bolt11Invoice, decodeBolt11 } from '../../core/format/bolt11.ts';
import { nowSec } from '../../core/now-sec.ts';
import { en } from '../../core/text.ts';

export type ScannedEvm = {
  /** As the code has it. */
  readonly address: string;
  readonly chainId?: number;
  readonly amountBaseWei?: string;
};

export type ScannedInvoice = {
  readonly bolt11: string;
  /** Thousandths of a satoshi; 0 where the payer chooses the amount. */
  readonly msat: number;
  readonly description: string | null;
  /** The time left, above 0. */
  readonly expirySec: number;
  readonly paymentHash: string;
};

/**
 * An EIP-681 link that pays an address. A function call, as in a request for a token, has a "/" after
 * the address, which is then a contract: coins sent there are lost.
 */
const PAYMENT_LINK = /^ethereum:(0x[0-9a-fA-F]{40})(?:@(\d+))?(?:\?([^?]*).*)?$/s;
/** It looks ahead, because a "1" may belong to the amount: to try each as the separator takes seconds. */
const INVOICE = /^(?:lightning:)?(lnbc(?=\d*[munp]?1[0-9a-z])[0-9a-z]+)$/i;
/** The decimal places of the largest number that an EVM chain can hold. */
const LARGEST_EXPONENT = 78;

/** An EVM address or a link that asks for a payment to one. */
export function parseScannedEvm(text: string): ScannedEvm | null {
  const code = text.trim();
  const [, address = code, chain, query] = PAYMENT_LINK.exec(code) ?? [];
  if (!isValidEvmAddress(address)) return null;
  const chainId = Number(chain);
  const amountBaseWei = eip681ValueToWei(new URLSearchParams(query).get('value') ?? '');
  return {
    address,
    ...(Number.isSafeInteger(chainId) && chainId > 0 && { chainId }),
    ...(amountBaseWei !== null && { amountBaseWei }),
  };
}

/** "2.5e18" and the like as whole wei; null where a part of a wei would be left. */
export function eip681ValueToWei(value: string): string | null {
  const [, whole, fraction = '', exponent = '0'] =
    /^(\d+)(?:\.(\d+))?(?:e(\d+))?$/i.exec(value) ?? [];
  if (whole === undefined || Number(exponent) > LARGEST_EXPONENT) return null;
  const digits = whole + fraction;
  const shift = Number(exponent) - fraction.length;
  const end = digits.length + Math.min(shift, 0);
  if (/[^0]/.test(digits.slice(end))) return null;
  return (digits.slice(0, end) + '0'.repeat(Math.max(shift, 0))).replace(/^0+(?=\d)/, '');
}

/** Null for anything but an invoice of the main network; throws where that is damaged. It may have run out. */
export function readScannedInvoice(text: string): Bolt11Invoice | null {
  const invoice = INVOICE.exec(text.trim())?.[1];
  return invoice ? decodeInvoice(invoice) : null;
}

/** Null for anything but an invoice of the main network; throws where that can't be paid. */
export function parseScannedLightning(text: string): ScannedInvoice | null {
  const invoice = readScannedInvoice(text);
  if (!invoice) return null;
  const { timestampSec, ...fields } = invoice;
  const expirySec = timestampSec + fields.expirySec - nowSec();
  if (expirySec <= 0) throw new Error(en('Lightning invoice expired'));
  return { ...fields, expirySec };
}

function decodeInvoice(invoice: string): Bolt11Invoice {
  try {
    return decodeBolt11(invoice);
  } catch (error) {
    throw new Error(`Invalid Lightning invoice: ${(error as Error).message}`);
  }
}

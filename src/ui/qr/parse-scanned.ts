import { isValidEvmAddress } from '../../core/evm-address.ts';
import { type Bolt11Invoice, decodeBolt11 } from '../../core/format/bolt11.ts';
import { nowSec } from '../../core/now-sec.ts';
import { en } from '../../core/text.ts';

type ScannedEvm = {
  /** The address exactly as in the code. */
  readonly address: string;
  readonly chainId?: number;
  readonly amountBaseWei?: string;
};

export type ScannedInvoice = {
  readonly bolt11: string;
  /** The amount in thousandths of a satoshi; 0 if the payer chooses it. */
  readonly msat: number;
  readonly description: string | null;
  /** The time left until the invoice expires, above 0. */
  readonly expirySec: number;
  readonly paymentHash: string;
};

/**
 * An EIP-681 link that pays an address. Links with a "/" after the address are refused: they call a
 * function of a contract, for example to transfer a token, and coins sent to the contract are lost.
 */
const PAYMENT_LINK = /^ethereum:(0x[0-9a-fA-F]{40})(?:@(\d+))?(?:\?([^?]*).*)?$/s;
/**
 * The lookahead finds the separator "1" after the amount, which may contain a "1" itself. Trying every "1"
 * as the separator would take seconds.
 */
const INVOICE = /^(?:lightning:)?(lnbc(?=\d*[munp]?1[0-9a-z])[0-9a-z]+)$/i;
/** The number of decimal digits of the largest 256-bit integer, the largest number on an EVM chain. */
const LARGEST_EXPONENT = 78;

/** Reads an EVM address, or an EIP-681 link that asks for a payment. */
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

/** Converts a number such as "2.5e18" to whole wei. Null if a fraction of a wei would be left. */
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

/**
 * The invoice in a shop's code that can be paid on both networks (BIP 21), such as
 * "bitcoin:…?lightning=lnbc…". Any other text is returned unchanged.
 */
export function takeLightningPart(text: string): string {
  const [, query] = /^bitcoin:[^?]*\?(.*)$/is.exec(text.trim()) ?? [];
  // QR codes are smaller in capitals.
  const fields = [...new URLSearchParams(query)];
  const [, invoice] = fields.find(([name]) => name.toLowerCase() === 'lightning') ?? [];
  return invoice || text;
}

/** Null if the text is no mainnet invoice. Throws if the invoice is damaged. The invoice may have expired. */
export function readScannedInvoice(text: string): Bolt11Invoice | null {
  const invoice = INVOICE.exec(text.trim())?.[1];
  return invoice ? decodeInvoice(invoice) : null;
}

/** Null if the text is no mainnet invoice. Throws if the invoice is damaged or has expired. */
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

import type { Family } from '../../wallet/send-asset.ts';
import type { OutboxEntry } from '../engine/entry.ts';
import type { CarriedPayment, PaymentFamily } from '../engine/payment.ts';
import { PaymentRefusal } from '../engine/refusal.ts';
import { signaturesOf } from '../engine/signatures.ts';
import type { SignedPacket } from '../hand-off/packet.ts';
import type { AccountPayments } from './account-payments.ts';
import { algorandFamily } from './algorand.ts';
import { evmPayments } from './evm/evm.ts';
import { polkadotFamily } from './polkadot.ts';
import { moneroFamily, type ReceiveOnly, suiFamily } from './receive-only.ts';
import { solanaFamily } from './solana/solana-family.ts';
import { stellarFamily } from './stellar.ts';
import { tezosFamily } from './tezos.ts';
import { tonFamily } from './ton.ts';
import { tronFamily } from './tron.ts';
import { utxoPayments } from './utxo/utxo-payments.ts';
import { xrpFamily } from './xrp.ts';

/**
 * How each family pays. EVM chains and the Bitcoin family have send forms of their own; all others share the
 * form of `accountCoinFor`.
 */
export const PAYMENT_FAMILIES: Readonly<
  Record<Family, PaymentFamily | AccountPayments | ReceiveOnly>
> = {
  evm: evmPayments,
  solana: solanaFamily,
  bitcoin: utxoPayments('bitcoin'),
  litecoin: utxoPayments('litecoin'),
  dogecoin: utxoPayments('dogecoin'),
  bitcoincash: utxoPayments('bitcoincash'),
  ripple: xrpFamily,
  tron: tronFamily,
  stellar: stellarFamily,
  algorand: algorandFamily,
  tezos: tezosFamily,
  polkadot: polkadotFamily,
  ton: tonFamily,
  sui: suiFamily,
  monero: moneroFamily,
};

/** Null if this version of the app can't send the family's coins, or doesn't know the family. */
export function paymentsOf(family: Family): PaymentFamily | null {
  const row: (typeof PAYMENT_FAMILIES)[Family] | undefined = PAYMENT_FAMILIES[family];
  return !row || 'notOffered' in row ? null : row;
}

/**
 * Reads the transaction in a packet from its bytes alone; null if they are no transaction of its chain.
 * Rejects if the code that reads them can't be loaded.
 */
export async function readPacket({
  fam,
  raw,
  chainId,
}: SignedPacket): Promise<CarriedPayment | null> {
  try {
    return (await paymentsOf(fam)?.readBytes?.(raw, chainId)) ?? null;
  } catch (error) {
    if (error instanceof PaymentRefusal) throw error;
    return null;
  }
}

/** The explorer page of a payment's newest transaction; null if none was signed. */
export function paymentLink(entry: OutboxEntry): string | null {
  const signed = signaturesOf(entry).at(-1);
  const { family, chainId } = entry.asset;
  return (signed && paymentsOf(family)?.link(signed.txid, chainId)) ?? null;
}

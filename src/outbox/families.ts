/*
 * Assigns each coin family the object that makes its payments, and uses that table to find the
 * page of an entry's newest transaction. The `Record` type makes the compiler ask for a value for
 * every member of `Family`, so a new family has to be decided on here. Readers of the table have
 * to handle null.
 */
import type { Family } from '../wallet/send-asset.ts';
import { algorandFamily } from './accounts/algorand.ts';
import { polkadotFamily } from './accounts/polkadot.ts';
import { stellarFamily } from './accounts/stellar.ts';
import { tezosFamily } from './accounts/tezos.ts';
import { tonFamily } from './accounts/ton.ts';
import { tronFamily } from './accounts/tron.ts';
import { xrpFamily } from './accounts/xrp.ts';
import type { OutboxEntry } from './entry.ts';
import type { PaymentFamily } from './payment.ts';
import { evmPayments } from './sign/evm.ts';
import { solanaFamily } from './sign/solana/solana-family.ts';
import { utxoPayments } from './sign/utxo/utxo-payments.ts';
import { signaturesOf } from './signatures.ts';

/** How each family pays; null for one whose coins can't be sent yet. */
export const PAYMENT_FAMILIES: Readonly<Record<Family, PaymentFamily | null>> = {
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
  sui: null,
  monero: null,
};

/** The page of the newest transaction of a payment; null for one that wasn't signed. */
export function paymentLink(entry: OutboxEntry): string | null {
  // Undefined if the entry has no signatures yet.
  const signed = signaturesOf(entry).at(-1);
  const { family, chainId } = entry.asset;
  // A missing signature and a family without payments both end as undefined here, which `??` turns
  // into null.
  return (signed && PAYMENT_FAMILIES[family]?.link(signed.txid, chainId)) ?? null;
}

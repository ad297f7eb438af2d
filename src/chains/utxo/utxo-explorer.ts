import type { Outpoint, Utxo } from './answers.ts';
import type { Seen } from './find.ts';

/** What payments in a coin of the Bitcoin family need of its explorers. */
export type UtxoExplorer = {
  /** Only what a block has: the others may still vanish. */
  readonly getUtxos: (address: string) => Promise<readonly Utxo[]>;
  /** What no block has yet. */
  readonly getWaiting: (address: string) => Promise<readonly Utxo[]>;
  /** In base units per (virtual) byte. */
  readonly getFeeRate: () => Promise<number>;
  /** Gives the transaction's id. A node's refusal is a `LedgerError` with its words. */
  readonly broadcast: (rawHex: string) => Promise<string>;
  /** Null for a transaction that nobody knows. */
  readonly findTransaction: (txid: string) => Promise<Seen | null>;
  /** The transaction that spends an output; null while none does. */
  readonly findSpender: (outpoint: Outpoint) => Promise<string | null>;
  /**
   * What an output holds; 0 when nobody knows it. Only where signatures don't say what they spend: if it
   * is more than the signer thought, the rest goes to the miners.
   */
  readonly findValue?: (outpoint: Outpoint) => Promise<bigint>;
};

import type { Outpoint, Utxo } from './answers.ts';
import type { Seen } from './find.ts';

/** The explorer functions that payments in a coin of the Bitcoin family need. */
export type UtxoExplorer = {
  /** Only confirmed outputs. Others may still disappear. */
  readonly getUtxos: (address: string) => Promise<readonly Utxo[]>;
  /** Only unconfirmed outputs. */
  readonly getWaiting: (address: string) => Promise<readonly Utxo[]>;
  /** In base units per (virtual) byte. */
  readonly getFeeRate: () => Promise<number>;
  /** Returns the transaction id. A refusal by a node is a `LedgerError` with the node's message. */
  readonly broadcast: (rawHex: string) => Promise<string>;
  /** Null if the transaction is unknown. */
  readonly findTransaction: (txid: string) => Promise<Seen | null>;
  /** The id of the transaction that spends an output; null if it is unspent. */
  readonly findSpender: (outpoint: Outpoint) => Promise<string | null>;
  /**
   * The value of an output, proven by the bytes of its transaction; 0 if the output is unknown. Only needed
   * for coins whose signatures don't include the value: if the output is worth more than the signer assumed,
   * the difference goes to the miners.
   */
  readonly findValue?: (outpoint: Outpoint) => Promise<bigint>;
};

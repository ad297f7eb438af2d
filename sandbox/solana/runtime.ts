import { ed25519 } from '@noble/curves/ed25519.js';
import { base58 } from '@scure/base';
import { lendMarket, readSwap, SWAP_PROGRAM } from '../exchange/swap-program.ts';
import { addressInTable, coinAccount, type SolAccount } from './accounts.ts';

export type SolTransaction = {
  /** The signature in the network's spelling; empty if the transaction isn't signed. */
  readonly id: string;
  /** The first account pays the fee. */
  readonly accounts: readonly string[];
  /** The accounts that come from lookup tables. In `accounts` they are at the end. */
  readonly loaded: { readonly writable: readonly string[]; readonly readonly: readonly string[] };
  /** The lookup tables that the transaction uses. */
  readonly tables: readonly string[];
  readonly blockhash: string;
  readonly bytes: Uint8Array;
};

export type Outcome = {
  /** The runtime's error text; null if the transaction succeeded. */
  readonly error: string | null;
  /** The changed accounts; null for those that no longer exist. */
  readonly changed: ReadonlyMap<string, SolAccount | null>;
};

type Conditions = {
  /** Whether its blockhash is a recent one. Otherwise it has to use a durable nonce. */
  readonly isRecent: boolean;
  /** False for a transaction that is only simulated, and isn't signed yet. */
  readonly isSigned: boolean;
};

export type Runtime = Awaited<ReturnType<typeof loadRuntime>>;

/** The network's own runtime: it checks signatures, rent and balances, and runs the programs. */
export async function loadRuntime() {
  const [svm, codec] = await Promise.all([import('litesvm'), import('@solana/web3.js')]);
  const machine = new svm.LiteSVM().withTransactionHistory(0n);
  type Sendable = Parameters<typeof machine.sendTransaction>[0];
  type Address = Parameters<typeof machine.getAccount>[0];
  const messages = codec.getCompiledTransactionMessageCodec();

  /**
   * Replaces the call of the swap program, which the runtime doesn't have, by the calls that the program
   * makes. Null if the transaction has no swap.
   */
  function replaceSwap(messageBytes: Parameters<typeof messages.decode>[0]) {
    const message = messages.decode(messageBytes);
    if (!('instructions' in message)) return null;
    const isSwap = ({ programAddressIndex }: (typeof message.instructions)[number]) =>
      message.staticAccounts[programAddressIndex] === SWAP_PROGRAM;
    if (!message.instructions.some(isSwap)) return null;
    const instructions = message.instructions.flatMap((each) =>
      isSwap(each) ? readSwap(each) : [each],
    );
    return messages.encode({ ...message, instructions } as never);
  }

  return {
    decode(bytes: Uint8Array, look: (address: string) => SolAccount | null): SolTransaction {
      const transaction = codec.getTransactionDecoder().decode(bytes);
      const message = codec.getCompiledTransactionMessageDecoder().decode(transaction.messageBytes);
      const lookups = ('addressTableLookups' in message && message.addressTableLookups) || [];
      const load = (kind: 'writableIndices' | 'readableIndices') =>
        lookups.flatMap((lookup) => {
          const table = look(lookup.lookupTableAddress);
          return lookup[kind].map((at) => (table ? addressInTable(table, at) : ''));
        });
      const loaded = { writable: load('writableIndices'), readonly: load('readableIndices') };
      const [signature] = Object.values(transaction.signatures);
      return {
        id: signature ? base58.encode(signature) : '',
        accounts: [...message.staticAccounts, ...loaded.writable, ...loaded.readonly],
        loaded,
        tables: lookups.map(({ lookupTableAddress }) => lookupTableAddress),
        blockhash: message.lifetimeToken,
        bytes,
      };
    },

    /**
     * Runs a transaction with these accounts; the runtime itself has the built-in ones. Without a recent
     * blockhash the transaction needs a durable nonce.
     */
    run(
      { bytes, accounts }: SolTransaction,
      before: ReadonlyMap<string, SolAccount | null>,
      { isRecent, isSigned }: Conditions,
    ): Outcome {
      const transaction = codec.getTransactionDecoder().decode(bytes);
      const [payer = ''] = accounts;
      const replaced = replaceSwap(transaction.messageBytes);
      if (replaced && isSigned) {
        const signature = transaction.signatures[payer as keyof typeof transaction.signatures];
        const message = Uint8Array.from(transaction.messageBytes);
        if (!signature || !ed25519.verify(signature, message, base58.decode(payer))) {
          return { error: 'SignatureFailure', changed: new Map() };
        }
      }
      for (const [name, known] of before) {
        const account = known ?? coinAccount(0n);
        const { lamports, owner, data } = replaced ? lendMarket(account, payer) : account;
        machine.setAccount({
          address: name as Address,
          lamports: lamports as never,
          programAddress: owner as Address,
          data,
          executable: false,
          space: BigInt(data.length),
        });
      }
      machine
        .withBlockhashCheck(!isRecent)
        .withSigverify(isSigned && !replaced)
        .expireBlockhash();
      const result = machine.sendTransaction({
        ...transaction,
        ...(replaced && { messageBytes: replaced }),
      } as unknown as Sendable);
      const isFailed = result instanceof svm.FailedTransactionMetadata;
      const changed = accounts
        .filter((name) => before.has(name))
        .map((name) => {
          const account = machine.getAccount(name as Address);
          if (!account.exists) return [name, null] as const;
          const { lamports, programAddress: owner, data } = account;
          const after = { lamports, owner, data: Uint8Array.from(data) };
          return [name, replaced ? lendMarket(after) : after] as const;
        });
      return { error: isFailed ? readError(String(result)) : null, changed: new Map(changed) };
    },
  };
}

const readError = (text: string): string => /err: (.*?), meta: /.exec(text)?.[1] ?? text;

import { coinAccount, type SolAccount } from './accounts.ts';

export type SolTransaction = {
  /** The signature, as the network writes it. */
  readonly id: string;
  /** The first one pays the fee. */
  readonly accounts: readonly string[];
  readonly blockhash: string;
  readonly bytes: Uint8Array;
};

export type Outcome = {
  /** In the runtime's own words; null when all went well. */
  readonly error: string | null;
  /** What its accounts are like afterwards; null for those that are gone. */
  readonly changed: ReadonlyMap<string, SolAccount | null>;
};

export type Runtime = Awaited<ReturnType<typeof loadRuntime>>;

/** The network's own runtime: it checks signatures, rent and balances, and runs the programs. */
export async function loadRuntime() {
  const [svm, codec] = await Promise.all([import('litesvm'), import('@solana/web3.js')]);
  const machine = new svm.LiteSVM().withTransactionHistory(0n);
  type Sendable = Parameters<typeof machine.sendTransaction>[0];
  type Address = Parameters<typeof machine.getAccount>[0];

  return {
    decode(bytes: Uint8Array): SolTransaction {
      const transaction = codec.getTransactionDecoder().decode(bytes);
      const message = codec.getCompiledTransactionMessageDecoder().decode(transaction.messageBytes);
      return {
        id: codec.getSignatureFromTransaction(transaction),
        accounts: message.staticAccounts,
        blockhash: message.lifetimeToken,
        bytes,
      };
    },

    /** Accounts that aren't given are the runtime's own. Without a recent blockhash it needs a nonce. */
    run(
      { bytes, accounts }: SolTransaction,
      before: ReadonlyMap<string, SolAccount | null>,
      isRecent: boolean,
    ): Outcome {
      for (const [name, account] of before) {
        const { lamports, owner, data } = account ?? coinAccount(0n);
        machine.setAccount({
          address: name as Address,
          lamports: lamports as never,
          programAddress: owner as Address,
          data,
          executable: false,
          space: BigInt(data.length),
        });
      }
      machine.withBlockhashCheck(!isRecent).expireBlockhash();
      const result = machine.sendTransaction(
        codec.getTransactionDecoder().decode(bytes) as unknown as Sendable,
      );
      const isFailed = result instanceof svm.FailedTransactionMetadata;
      const changed = accounts
        .filter((name) => before.has(name))
        .map((name) => {
          const account = machine.getAccount(name as Address);
          if (!account.exists) return [name, null] as const;
          const { lamports, programAddress: owner, data } = account;
          return [name, { lamports, owner, data: Uint8Array.from(data) }] as const;
        });
      return { error: isFailed ? readError(String(result)) : null, changed: new Map(changed) };
    },
  };
}

const readError = (text: string): string => /err: (.*?), meta: /.exec(text)?.[1] ?? text;

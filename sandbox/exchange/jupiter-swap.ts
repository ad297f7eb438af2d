import { randomBytes } from 'node:crypto';
import { base58 } from '@scure/base';
import { type SolInstruction, transferInstruction } from '../../src/chains/solana/message.ts';
import { ATA_PROGRAM, SYSTEM_PROGRAM } from '../../src/chains/solana/programs.ts';
import { uintBytesLowFirst } from '../../src/core/uint-bytes.ts';
import {
  BUDGET_PROGRAM,
  type SolAccount,
  TOKENS,
  tableAccount,
  tokenAccount,
  tokenPlace,
  WRAPPED_SOL,
} from '../solana/accounts.ts';
import type { SolanaChain } from '../solana/chain.ts';
import { MARKET, writeSwap } from './swap-program.ts';

export type JupiterOrder = {
  readonly user: string;
  readonly inputMint: string;
  readonly outputMint: string;
  readonly amount: bigint;
  /** The amount that the user gets. */
  readonly paid: bigint;
  readonly fee: bigint;
  /** Null if no fee is taken. */
  readonly feeAccount: string | null;
};

/**
 * Attacks that a hostile service can hide in a transaction: it takes twice as much, pays half as much, lets
 * the market spend the user's tokens later, makes it the owner of his token account, lets it close that
 * account, touches his staked coins, or pays 1 SOL as a network fee. The last two take tokens of another
 * owner that the user's key may spend, within the swap or beside it.
 */
export type Trick =
  | 'takes-more'
  | 'pays-less'
  | 'leaves-delegate'
  | 'takes-account'
  | 'may-close'
  | 'touches-stake'
  | 'burns-fee'
  | 'swaps-others'
  | 'takes-others';

export type Built = {
  /** The unsigned transaction in base64. */
  readonly transaction: string;
  readonly lastValidBlockHeight: number;
  /** The account from which the market pays. */
  readonly offer: string;
};

const newAddress = () => base58.encode(randomBytes(32));

const STAKE_PROGRAM = 'Stake11111111111111111111111111111111111111';
const COMPUTE_UNITS = 200_000;
/** The numbers of the token program's instructions. */
const APPROVE = 4;
const SET_AUTHORITY = 6;
const CLOSE = 9;
const TRANSFER_CHECKED = 12;
const SYNC_NATIVE = 17;
/** Authority types of a token account that an attacker may ask for: its owner, and the right to close it. */
const CHARGES: Readonly<Partial<Record<Trick, number>>> = { 'takes-account': 2, 'may-close': 3 };

/** Builds a whole trade, which needs only the user's signature. The market pays from `offer`. */
export async function buildSwap(
  chain: SolanaChain,
  order: JupiterOrder,
  trick?: Trick,
): Promise<Built> {
  const { user, inputMint, outputMint, paid, fee, feeAccount } = order;
  const [from, to] = [tokenPlace(user, inputMint), tokenPlace(user, outputMint)];
  const vault = tokenPlace(MARKET, inputMint);
  if (chain.tokens(MARKET, inputMint) === null) chain.setTokens(MARKET, inputMint, 0n);
  const offer = newAddress();
  chain.put(offer, tokenAccount(MARKET, outputMint, paid + fee));

  const amount = trick === 'takes-more' ? 2n * order.amount : order.amount;
  const gain = trick === 'pays-less' ? paid / 2n : paid;
  const kept = inputMint === WRAPPED_SOL ? to : from;
  const keptMint = inputMint === WRAPPED_SOL ? outputMint : inputMint;
  const transfer = (mint: string, source: string, target: string, base: bigint) => {
    const { decimals = 0 } = TOKENS.get(mint) ?? {};
    const data = [...uintBytesLowFirst(base, 8), decimals];
    return callToken(mint, TRANSFER_CHECKED, [source, mint, target, user], data);
  };
  const stake = newAddress();
  if (trick === 'touches-stake') chain.put(stake, stakeAccount(user));
  // Tokens of a friend, who lets the user spend them.
  const shared = newAddress();
  const isSharedTaken = trick === 'swaps-others' || trick === 'takes-others';
  if (isSharedTaken) chain.put(shared, tokenAccount(newAddress(), inputMint, amount, user));
  const theft = isSharedTaken ? [transfer(inputMint, shared, vault, amount)] : [];
  const charge = trick && CHARGES[trick];
  const touched = [
    ...(trick === 'touches-stake' ? [stake] : []),
    ...(isSharedTaken ? [shared] : []),
  ];
  const swap = writeSwap([
    transfer(inputMint, from, vault, amount),
    transfer(outputMint, offer, to, gain),
    ...(feeAccount ? [transfer(outputMint, offer, feeAccount, fee)] : []),
    ...(trick === 'leaves-delegate'
      ? [callToken(keptMint, APPROVE, [kept, MARKET, user], uintBytesLowFirst(2n ** 64n - 1n, 8))]
      : []),
    ...(charge !== undefined
      ? [callToken(keptMint, SET_AUTHORITY, [kept, user], [charge, 1, ...base58.decode(MARKET)])]
      : []),
    ...(trick === 'swaps-others' ? theft : []),
  ]);
  const instructions = [
    { program: BUDGET_PROGRAM, accounts: [], data: budgetOf(COMPUTE_UNITS) },
    ...(trick === 'burns-fee' ? [{ program: BUDGET_PROGRAM, accounts: [], data: HIGH_PRICE }] : []),
    ...(inputMint === WRAPPED_SOL
      ? [
          open(user, from, inputMint),
          transferInstruction(user, from, amount),
          callToken(inputMint, SYNC_NATIVE, [from]),
        ]
      : []),
    open(user, to, outputMint),
    { ...swap, accounts: [...swap.accounts, ...touched] },
    // Wrapped SOL is unwrapped again at the end.
    ...[inputMint, outputMint]
      .filter((mint) => mint === WRAPPED_SOL)
      .map((mint) => callToken(mint, CLOSE, [tokenPlace(user, mint), user, user])),
    ...(trick === 'takes-others' ? theft : []),
  ];
  const writable = [...touched, from, to, vault, offer, ...(feeAccount ? [feeAccount] : [])];
  const table = newAddress();
  const pointedAt = [vault, offer, inputMint, outputMint];
  chain.put(table, tableAccount(pointedAt));
  const { blockhash, lastValidBlockHeight } = chain.latestBlockhash();
  const transaction = await compile(user, instructions, {
    writable,
    tables: { [table]: pointedAt },
    lifetime: { blockhash, lastValidBlockHeight: BigInt(lastValidBlockHeight) },
  });
  return { transaction, lastValidBlockHeight, offer };
}

/**
 * A stake account. The withdrawer's address comes after the state, the rent reserve and the staker's
 * address.
 */
function stakeAccount(owner: string): SolAccount {
  const data = new Uint8Array(200);
  data[0] = 2;
  data.set(base58.decode(owner), 44);
  return { lamports: 5_000_000_000n, owner: STAKE_PROGRAM, data };
}

/** The price of a compute unit, in millionths of a lamport. */
const HIGH_PRICE = Uint8Array.of(3, ...uintBytesLowFirst(5_000_000_000n, 8));

const budgetOf = (units: number) => Uint8Array.of(2, ...uintBytesLowFirst(units, 4));

const callToken = (
  mint: string,
  instruction: number,
  accounts: readonly string[],
  data: Iterable<number> = [],
): SolInstruction => ({
  program: TOKENS.get(mint)?.program ?? '',
  accounts,
  data: Uint8Array.of(instruction, ...data),
});

/** Creates the user's account for a token, unless it exists. */
const open = (owner: string, place: string, mint: string): SolInstruction => ({
  program: ATA_PROGRAM,
  accounts: [owner, place, owner, mint, SYSTEM_PROGRAM, TOKENS.get(mint)?.program ?? ''],
  data: Uint8Array.of(1),
});

type Frame = {
  readonly writable: readonly string[];
  readonly tables: Readonly<Record<string, readonly string[]>>;
  readonly lifetime: { readonly blockhash: string; readonly lastValidBlockHeight: bigint };
};

/** Compiles a versioned transaction, which refers to address lookup tables. */
async function compile(
  user: string,
  instructions: readonly SolInstruction[],
  { writable, tables, lifetime }: Frame,
): Promise<string> {
  const codec = await import('@solana/web3.js');
  const { AccountRole } = codec;
  const roleOf = (address: string) => {
    if (address === user) return AccountRole.WRITABLE_SIGNER;
    return writable.includes(address) ? AccountRole.WRITABLE : AccountRole.READONLY;
  };
  const message = codec.pipe(
    codec.createTransactionMessage({ version: 0 }),
    (empty) => codec.setTransactionMessageFeePayer(codec.address(user), empty),
    (paid) => codec.setTransactionMessageLifetimeUsingBlockhash(lifetime as never, paid),
    (dated) =>
      codec.appendTransactionMessageInstructions(
        instructions.map(({ program, accounts, data }) => ({
          programAddress: codec.address(program),
          accounts: accounts.map((address) => ({
            address: codec.address(address),
            role: roleOf(address),
          })),
          data,
        })),
        dated,
      ),
    (whole) => codec.compressTransactionMessageUsingAddressLookupTables(whole, tables as never),
  );
  return codec.getBase64EncodedWireTransaction(codec.compileTransaction(message as never));
}

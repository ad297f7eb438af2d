import { concatBytes } from '../../core/bytes.ts';
import { uintBytesLowFirst } from '../uint-bytes.ts';
import { writeSolMessage } from './message.ts';
import { associatedTokenAddress } from './pda.ts';
import { ATA_PROGRAM, SYSTEM_PROGRAM } from './programs.ts';

/** What the programs call their instructions. */
const TRANSFER_CHECKED = 12;
const CREATE_IDEMPOTENT = 1;

type SplTransfer = {
  /** Both are wallets, not the accounts in which they keep the token. */
  readonly owner: string;
  readonly destinationOwner: string;
  readonly mint: string;
  readonly tokenProgram: string;
  readonly amountBase: bigint;
  /** The network refuses the transfer when the token has others. */
  readonly decimals: number;
  readonly recentBlockhash: string;
  /** Opens the recipient's account for the token, at the sender's cost. */
  readonly createDestinationAta: boolean;
};

export function buildSplTransferMessage(transfer: SplTransfer): Uint8Array<ArrayBuffer> {
  const { owner, destinationOwner, mint, tokenProgram, amountBase, decimals } = transfer;
  const source = associatedTokenAddress(owner, mint, tokenProgram);
  const destination = associatedTokenAddress(destinationOwner, mint, tokenProgram);
  const creation = {
    program: ATA_PROGRAM,
    accounts: [owner, destination, destinationOwner, mint, SYSTEM_PROGRAM, tokenProgram],
    data: Uint8Array.of(CREATE_IDEMPOTENT),
  };
  const payment = {
    program: tokenProgram,
    accounts: [source, mint, destination, owner],
    data: concatBytes(
      Uint8Array.of(TRANSFER_CHECKED),
      uintBytesLowFirst(amountBase, 8),
      uintBytesLowFirst(decimals, 1),
    ),
  };
  const instructions = transfer.createDestinationAta ? [creation, payment] : [payment];
  const named = instructions.flatMap(({ program, accounts }) => [program, ...accounts]);
  return writeSolMessage({
    payer: owner,
    // In plain order of their letters.
    writable: [source, destination].sort(),
    readOnly: named.sort(),
    recentBlockhash: transfer.recentBlockhash,
    instructions,
  });
}

import { concatBytes } from '../../core/bytes.ts';
import { uintBytesLowFirst } from '../../core/uint-bytes.ts';
import { writeSolMessage } from './message.ts';
import { associatedTokenAddress } from './pda.ts';
import { ATA_PROGRAM, SYSTEM_PROGRAM } from './programs.ts';

/** The numbers of the programs' instructions. */
const TRANSFER_CHECKED = 12;
const CREATE_IDEMPOTENT = 1;

type SplTransfer = {
  /** Both are the addresses of wallets, not of token accounts. */
  readonly owner: string;
  readonly destinationOwner: string;
  readonly mint: string;
  readonly tokenProgram: string;
  readonly amountBase: bigint;
  /** The network refuses the transfer if the token has other decimals. */
  readonly decimals: number;
  readonly recentBlockhash: string;
  /** True to create the recipient's token account. The sender pays its deposit. */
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
    writable: [source, destination].sort(),
    readOnly: named.sort(),
    recentBlockhash: transfer.recentBlockhash,
    instructions,
  });
}

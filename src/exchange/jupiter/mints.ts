import { associatedTokenAddress } from '../../chains/solana/pda.ts';
import { TOKEN_PROGRAM } from '../../chains/solana/programs.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';

/** The mint address that stands for SOL itself. */
export const WRAPPED_SOL_MINT = 'So11111111111111111111111111111111111111112';

/** The app's swap fee is taken only from purchases of these tokens. */
export const JUPITER_FEE_MINTS: readonly string[] = [
  // USDC and USDT
  'EPjFWdd5AufqSSqeM2qN1xzybapC8G4wEGGkZwyTDt1v',
  'Es9vMFrzaCERmJfrF4H2FYD4KCoNkY11McCe8BenwNYB',
  WRAPPED_SOL_MINT,
];

export const toMint = ({ native, contract = '' }: SendAsset): string =>
  native ? WRAPPED_SOL_MINT : contract;

/** The account that receives the fee; null if no fee is taken. */
export function feeAccountFor(outputMint: string, feeRecipient: string | undefined): string | null {
  if (!feeRecipient || !JUPITER_FEE_MINTS.includes(outputMint)) return null;
  try {
    return associatedTokenAddress(feeRecipient, outputMint, TOKEN_PROGRAM);
  } catch {
    return null;
  }
}

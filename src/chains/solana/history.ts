/*
 * Chooses whose signatures to list: the wallet's own address without a contract, otherwise the
 * token account derived from it.
 */
import type { SendAsset } from '../../wallet/send-asset.ts';
import { getSolSignatures, type SolActivityRow } from './client.ts';
import { associatedTokenAddress } from './pda.ts';
import { resolveTokenProgram } from './token-programs.ts';

/** The latest transactions of a wallet or of a token account. */
export async function getSolActivity(
  address: string,
  { contract }: SendAsset,
): Promise<readonly SolActivityRow[]> {
  if (!contract) return getSolSignatures(address);
  // The program is a seed of the derived address, so it must be known first.
  const program = await resolveTokenProgram(contract);
  return getSolSignatures(associatedTokenAddress(address, contract, program));
}

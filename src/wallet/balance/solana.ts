import { isValidSolAddress } from '../../chains/solana/address.ts';
import { getSolAccounts } from '../../chains/solana/client.ts';
import { associatedTokenAddress } from '../../chains/solana/pda.ts';
import { findSolScales, toShown } from '../../chains/solana/scale.ts';
import { findTokenPrograms, type TokenPrograms } from '../../chains/solana/token-programs.ts';
import type { BalanceReader, Holding } from './reader.ts';

/** Reads coins and tokens of several owners in one call. */
export const SOLANA_READER: BalanceReader = {
  // Public nodes answer for at most this many accounts in one call.
  atOnce: 10,
  async read(holdings) {
    const programs = await findTokenPrograms(holdings.flatMap(({ asset }) => asset.contract ?? []));
    const places = holdings.map((holding) => placeOf(holding, programs));
    const addresses = places.filter((place) => place !== null);
    const [accounts, scaleOf] = await Promise.all([
      getSolAccounts(addresses),
      findSolScales(holdings.flatMap(({ asset }) => asset.contract ?? [])),
    ]);
    return holdings.map(({ asset: { contract } }, at) => {
      const place = places[at] ?? null;
      if (place === null) return null;
      const { lamports = 0n, tokenAmount = 0n } = accounts[addresses.indexOf(place)] ?? {};
      if (!contract) return lamports;
      const scale = scaleOf(contract);
      return scale && toShown(tokenAmount, scale);
    });
  },
};

/**
 * The on-chain account that holds the asset: on Solana each token has its own account. Null for an invalid
 * address: users can watch any text as an address, and a single invalid one would make the whole batched
 * call fail.
 */
function placeOf({ owner, asset }: Holding, programs: TokenPrograms): string | null {
  if (!isValidSolAddress(owner)) return null;
  if (!asset.contract) return owner;
  const program = programs.get(asset.contract);
  return program ? associatedTokenAddress(owner, asset.contract, program) : null;
}

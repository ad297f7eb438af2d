import { isValidSolAddress } from '../../chains/solana/address.ts';
import { getSolAccounts } from '../../chains/solana/client.ts';
import { associatedTokenAddress } from '../../chains/solana/pda.ts';
import { findTokenPrograms, type TokenPrograms } from '../../chains/solana/token-programs.ts';
import type { BalanceReader, Holding } from './reader.ts';

/** Coins and tokens of several owners together. */
export const SOLANA_READER: BalanceReader = {
  atOnce: 100,
  async read(holdings) {
    const programs = await findTokenPrograms(holdings.flatMap(({ asset }) => asset.contract ?? []));
    const places = holdings.map((holding) => placeOf(holding, programs));
    const addresses = places.filter((place) => place !== null);
    const accounts = await getSolAccounts(addresses);
    return holdings.map(({ asset }, at) => {
      const place = places[at] ?? null;
      if (place === null) return null;
      const account = accounts[addresses.indexOf(place)];
      return (asset.contract ? account?.tokenAmount : account?.lamports) ?? 0n;
    });
  },
};

/**
 * The account that holds the asset; each token has one of its own. Null for what is none: users watch
 * whatever they typed, and one bad address would spoil the call for all.
 */
function placeOf({ owner, asset }: Holding, programs: TokenPrograms): string | null {
  if (!isValidSolAddress(owner)) return null;
  if (!asset.contract) return owner;
  const program = programs.get(asset.contract);
  return program ? associatedTokenAddress(owner, asset.contract, program) : null;
}

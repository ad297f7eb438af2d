/**
 * Lists the tokens that the app leaves out because their contract address is unknown or isn't set for this
 * deployment, and tokens whose mint address should be checked on the chain before a release.
 */
import { SOLANA_TOKEN_LIST } from '../src/chains/solana/token-list.ts';
import { LIVE, sandboxSettings } from '../src/settings.ts';

/** These mint addresses come from copies and third parties, not from the issuer or the chain's registry. */
const UNCONFIRMED =
  `HIMS GRND NKE RBLX BABA LULU AMD SNAP FWDI RDDT SHOP IBM LMT WEN AMC COST JNJ GPRO
  LLY WULF MRVL BA PFE RIVN DELL DJT CYPH DKNG BOT MGM VIDAx cNGN`.split(/\s+/);

const missingMints = SOLANA_TOKEN_LIST.filter(({ mint }) => mint === null);
const makerChains = Object.keys(sandboxSettings(0).makerToken);
const missingMaker = makerChains.filter((chainId) => !LIVE.makerToken[Number(chainId)]);

print('Solana tokens without a mint (src/chains/solana/token-rows.ts)', missingMints.map(describe));
print("Chains without the maker's token (makerToken in src/settings.ts)", missingMaker);
print('Solana tokens whose mint is to be confirmed', UNCONFIRMED);

function print(title: string, items: readonly string[]): void {
  console.log(`${title}: ${items.length}`);
  for (const item of items) console.log(`  ${item}`);
}

function describe({ symbol, name }: { readonly symbol: string; readonly name: string }): string {
  return `${symbol} (${name})`;
}

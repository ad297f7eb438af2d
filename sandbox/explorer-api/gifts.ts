import { keccak256, parseUnits, toHex } from 'viem';
import { Erc20, type TokenInfo } from '../evm/erc20.ts';
import type { Evm } from '../evm/evm.ts';

/** A transfer that strangers send to every address that holds play money, on chain 1. */
export type Gift = {
  readonly hash: string;
  readonly from: string;
  readonly contractAddress: string;
  readonly tokenName: string;
  readonly tokenSymbol: string;
} & (
  | { readonly tokenDecimal: string; readonly value: string }
  | { readonly tokenDecimal: string; readonly tokenID: string }
);

const STRANGER = `0x5ca3${'0'.repeat(35)}1`;
const PLAY_AMOUNT = 25_000;

/** Worthless tokens. They imitate another token, or lead to a web page. */
const BAIT: readonly TokenInfo[] = [
  { address: `0xba17${'0'.repeat(35)}1`, symbol: 'USDC', name: 'USD Coin', decimals: 6 },
  { address: `0xba17${'0'.repeat(35)}2`, symbol: 'usdc-gift.example', decimals: 18 },
];

/** An NFT contract that the maker's metadata service knows. */
export const LAKES = `0x1a4e${'0'.repeat(35)}1`;
const LAKE_COUNT = 6;
/** A hostile NFT, and one without a picture. Both come with the worthless tokens. */
export const BAIT_LAKES: readonly string[] = ['7', '8'];

export const GIFTS: readonly Gift[] = [
  ...BAIT.map(({ address, symbol, name = symbol, decimals }) => ({
    ...describe(address, name, symbol),
    tokenDecimal: String(decimals),
    value: String(parseUnits(String(PLAY_AMOUNT), decimals)),
  })),
  ...Array.from({ length: LAKE_COUNT + BAIT_LAKES.length }, (_, at) => ({
    ...describe(LAKES, 'Lakes at Night', 'LAKE', at),
    tokenDecimal: '0',
    tokenID: String(at + 1),
  })),
];

/** The worthless tokens have balances and can even be sent, but no token list contains them. */
export function deployBait(evm: Evm): void {
  for (const info of BAIT) {
    const token = new Erc20({ ...info, playAmount: PLAY_AMOUNT }, () => evm.givesPlayMoney);
    evm.chain(1).deploy(info.address, { run: (call) => token.run(call) });
  }
}

function describe(contractAddress: string, tokenName: string, tokenSymbol: string, at = 0) {
  const hash = keccak256(toHex(`${contractAddress} ${at}`));
  return { hash, from: STRANGER, contractAddress, tokenName, tokenSymbol };
}

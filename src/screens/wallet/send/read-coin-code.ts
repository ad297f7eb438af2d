import { parseAmountInput } from '../../../core/amount-input.ts';
import { formatAmount } from '../../../core/format/amount.ts';
import { en } from '../../../core/text.ts';
import { NEEDS_MEMO, NEEDS_TAG } from '../../../outbox/families/cautions.ts';
import type { Family, SendAsset } from '../../../wallet/send-asset.ts';

type CoinCode =
  | {
      readonly to: string;
      /** Absent if the code asks for no amount. Empty if the asset can't be paid in this amount. */
      readonly amount?: string;
    }
  /** Why the form can't pay this code, in English. */
  | { readonly refusal: string };

type Parameters = ReadonlyMap<string, string>;

const OTHER_ASSET = en('This code asks for another coin or token than this page sends.');
const NEEDS_MORE = en(
  "This code asks for something that can't be added here, so the payment might not be credited. Ask the recipient for a plain address.",
);

/** URI schemes besides the family's own name. */
const OTHER_SCHEMES: { readonly [F in Family]?: readonly string[] } = {
  ripple: ['xrp', 'xrpl'],
  stellar: ['web+stellar'],
};
/** Links of these families write amounts in base units: microalgos (ARC-26) and nanotons. */
const IN_BASE_UNITS: ReadonlySet<Family> = new Set(['algorand', 'ton']);
/** The families with BIP-21 links. Of these links' unknown parameters, only those with "req-" matter. */
const WITH_BIP_21: ReadonlySet<Family> = new Set([
  'bitcoin',
  'litecoin',
  'dogecoin',
  'bitcoincash',
]);

const LINK = /^(?:([a-z][a-z\d+.-]*):(?:\/\/)?)?([^?]*)(?:\?(.*))?$/is;

const HARMLESS = /^(amount|destination|label|message|msg|memo_type)$/;
const TAG = /^(dt|tag|dest(ination)?[_-]?tag)$/;
/** TON writes "text", Algorand "note" and "xnote". */
const MEMO = /^(memo|memo_?id|comment|text|x?note)$/;
const TOKEN = /^(asset|asset_code|asset_issuer|currency|jetton|spl-token|token)$/;

/**
 * Reads a bare address or a payment link for the asset's chain, such as BIP-21, SEP-7 or Solana Pay. Null if
 * the text is neither.
 */
export function readCoinCode(
  text: string,
  asset: SendAsset,
  isAddress: (text: string) => boolean,
): CoinCode | null {
  const code = text.trim();
  if (isAddress(code)) return { to: code };
  const { family, native } = asset;
  const [, scheme = family, path = '', query] = LINK.exec(code) ?? [];
  const schemes: readonly string[] = [family, ...(OTHER_SCHEMES[family] ?? [])];
  if (!schemes.includes(scheme.toLowerCase())) return null;

  const given = [...new URLSearchParams(query)].filter(([, value]) => value !== '');
  const parameters = new Map(given.map(([name, value]) => [name.toLowerCase(), value]));
  const places = [
    // The scheme is a part of Bitcoin Cash addresses.
    `${scheme}:${path}`,
    path.replace(/^transfer\//, ''),
    parameters.get('destination') ?? '',
  ];
  const to = places.find(isAddress);
  if (to === undefined) return null;
  const refusal = WITH_BIP_21.has(family) ? checkBip21(parameters) : check(parameters, asset);
  if (refusal) return { refusal };

  const amount = parameters.get('amount');
  // A link without a token means the chain's own coin.
  const isForAsset = native || [...parameters.keys()].some((name) => TOKEN.test(name));
  return amount !== undefined && isForAsset ? { to, amount: spellAmount(amount, asset) } : { to };
}

const checkBip21 = (parameters: Parameters): string | null =>
  [...parameters.keys()].some((name) => name.startsWith('req-')) ? NEEDS_MORE : null;

/**
 * Refuses a link with a tag or memo: without it, an exchange doesn't credit the payment. An unknown
 * parameter may be a memo, too.
 */
function check(parameters: Parameters, { contract, symbol }: SendAsset): string | null {
  const names = [...parameters.keys()];
  if (names.some((name) => TAG.test(name))) return NEEDS_TAG;
  if (names.some((name) => MEMO.test(name))) return NEEDS_MEMO;
  const tokens = names.filter((name) => TOKEN.test(name)).map((name) => parameters.get(name));
  if (tokens.some((token) => token !== contract && token !== symbol)) return OTHER_ASSET;
  return names.every((name) => HARMLESS.test(name) || TOKEN.test(name)) ? null : NEEDS_MORE;
}

function spellAmount(text: string, { family, decimals }: SendAsset): string {
  const base = parseAmountInput(text, IN_BASE_UNITS.has(family) ? 0 : decimals);
  return base === '0' ? '' : formatAmount(base, decimals);
}

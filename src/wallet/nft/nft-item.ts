import { isRecord } from '../../core/parse.ts';

export type NftItem = {
  /** Made of the chain id, the contract and the token id. */
  readonly key: string;
  readonly chainId: number;
  /** In lower case. */
  readonly contract: string;
  readonly tokenId: string;
  readonly collectionName: string | null;
  /** Null until the metadata has loaded. */
  readonly meta: NftMeta | null;
};

export type NftMeta = {
  readonly name: string | null;
  readonly image: string;
  readonly attributes: readonly NftAttribute[];
};

type NftAttribute = { readonly trait_type: string | null; readonly value: string };

/** A limit for each chain, because anybody can send worthless NFTs. */
const MOST_ITEMS = 60;
const MOST_ATTRIBUTES = 24;
const LONGEST_TEXT = 300;

/** The NFTs that an address still holds after these transfers on one chain, newest first. */
export function netTransfers(
  rows: readonly unknown[],
  chainId: number,
  owner: string,
): readonly NftItem[] {
  const held = new Map<string, { item: NftItem; count: number }>();
  for (const row of rows) {
    const transfer = readTransfer(row, owner);
    if (!transfer) continue;
    const { contract, tokenId, collectionName, change } = transfer;
    const key = `${chainId}:${contract}:${tokenId}`;
    const known = held.get(key);
    const name = known?.item.collectionName ?? collectionName;
    const item = { key, chainId, contract, tokenId, collectionName: name, meta: null };
    held.set(key, { item, count: (known?.count ?? 0) + change });
  }
  return [...held.values()]
    .filter(({ count }) => count > 0)
    .slice(0, MOST_ITEMS)
    .map(({ item }) => item);
}

function readTransfer(row: unknown, owner: string) {
  if (!isRecord(row)) return null;
  const { contractAddress, tokenID, tokenName, from, to } = row;
  if (typeof contractAddress !== 'string' || !/^0x[\da-f]{40}$/i.test(contractAddress)) return null;
  if (typeof tokenID !== 'string' || !/^\d{1,78}$/.test(tokenID)) return null;
  const isOwner = (address: unknown) =>
    typeof address === 'string' && address.toLowerCase() === owner.toLowerCase();
  return {
    contract: contractAddress.toLowerCase(),
    tokenId: tokenID,
    collectionName: readText(tokenName),
    change: isOwner(to) ? 1 : isOwner(from) ? -1 : 0,
  };
}

/** Null for metadata without a picture. */
export function readNftMeta(answer: unknown): NftMeta | null {
  if (!isRecord(answer)) return null;
  const { name, image, attributes } = answer;
  if (typeof image !== 'string' || image === '') return null;
  const traits: readonly unknown[] = Array.isArray(attributes) ? attributes : [];
  return {
    name: readText(name),
    image,
    attributes: traits.slice(0, MOST_ATTRIBUTES).filter(isRecord).map(readAttribute),
  };
}

const readAttribute = ({ trait_type, value }: Readonly<Record<string, unknown>>): NftAttribute => ({
  trait_type: readText(trait_type),
  value: readText(typeof value === 'object' ? null : String(value ?? '')) ?? '',
});

/** A text in one line, without bidirectional marks. */
const readText = (value: unknown): string | null =>
  typeof value === 'string'
    ? value
        .replace(/\p{Bidi_Control}/gu, '')
        .replace(/\s+/g, ' ')
        .trim()
        .slice(0, LONGEST_TEXT) || null
    : null;

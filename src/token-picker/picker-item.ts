import { en } from '../core/text.ts';
import type { AssetCategory } from '../wallet/send-asset.ts';
import { partitionByCategory } from '../wallet/token-lists.ts';

/** The fields of a row that the picker uses. Every `SendAsset` has them. */
export type PickerItem = {
  /** Unique in the list. */
  readonly key: string;
  readonly symbol: string;
  readonly name: string;
  readonly chainLabel?: string;
  readonly family?: string;
  /** For the family "evm", the chain is shown as a badge. */
  readonly chainId?: number;
  readonly featured?: boolean;
  readonly category?: AssetCategory;
};

/** One line of the displayed list. */
export type PickerLine<Item> =
  | { readonly kind: 'heading'; readonly key: string; readonly text: string }
  | { readonly kind: 'item'; readonly key: string; readonly item: Item }
  | { readonly kind: 'none' | 'add'; readonly key: string };

/** The rows that match the search, in groups. A list of tokens ends with the entry for adding a token. */
export function listLines<Item extends PickerItem>(
  items: readonly Item[],
  search: string,
  takesTokens: boolean,
): readonly PickerLine<Item>[] {
  const query = search.trim().toLowerCase();
  const matches = ({ symbol, name, chainLabel = '' }: Item) =>
    [symbol, name, chainLabel].some((text) => text.toLowerCase().includes(query));
  const { main, stablecoins, tokenized } = partitionByCategory(items.filter(matches));
  const lines = [
    ...main.map(toLine),
    ...withHeading(en('Stablecoins'), stablecoins),
    ...withHeading(en('Tokenized Assets'), tokenized),
  ];
  return [
    ...(lines.length > 0 ? lines : [{ kind: 'none', key: 'none' } as const]),
    ...(takesTokens ? [{ kind: 'add', key: 'add' } as const] : []),
  ];
}

const toLine = <Item extends PickerItem>(item: Item): PickerLine<Item> => ({
  kind: 'item',
  key: `item ${item.key}`,
  item,
});

function withHeading<Item extends PickerItem>(
  text: string,
  items: readonly Item[],
): readonly PickerLine<Item>[] {
  return items.length > 0 ? [{ kind: 'heading', key: text, text }, ...items.map(toLine)] : [];
}

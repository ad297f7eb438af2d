import { useEffect, useState } from 'react';
import { t } from '../i18n/translate.ts';
import { SheetShell } from '../ui/components/SheetShell.tsx';
import { getExtendedAssets } from '../wallet/extended-assets.ts';
import { useSendAssets } from '../wallet/hooks.ts';
import type { SendAsset } from '../wallet/send-asset.ts';
import { CustomTokenSheet } from './CustomTokenSheet.tsx';
import { PickerList } from './PickerList.tsx';
import type { PickerItem } from './picker-item.ts';

export type { PickerItem } from './picker-item.ts';

type SheetProps = {
  readonly visible: boolean;
  /** Already translated. The default is "Select asset". */
  readonly title?: string;
  /** The key of the selected row. */
  readonly chosen?: string;
  readonly onClose: () => void;
};

type CatalogueProps = SheetProps & {
  readonly items?: undefined;
  /** Limits which assets of the catalogue are offered. By default all are. */
  readonly filter?: (asset: SendAsset) => boolean;
  readonly onSelect: (asset: SendAsset) => void;
};

type ListProps<Item extends PickerItem> = SheetProps & {
  /** The complete list, which replaces the catalogue. */
  readonly items: readonly Item[];
  readonly onSelect: (item: Item) => void;
};

/**
 * A sheet in which the user selects an asset of the catalogue, or a row of the caller's own list. Keep the
 * component mounted and switch `visible`.
 */
export const TokenPicker = <Item extends PickerItem>(props: CatalogueProps | ListProps<Item>) =>
  props.items ? <PickerSheet {...props} /> : <CataloguePicker {...props} />;

function CataloguePicker({ filter = () => true, ...sheet }: CatalogueProps) {
  const assets = useExtendedAssets();
  return (
    <PickerSheet
      {...sheet}
      items={sheet.visible ? assets.filter(filter) : assets}
      onTokenAdded={(asset) => (filter(asset) ? sheet.onSelect(asset) : sheet.onClose())}
    />
  );
}

/** The built-in catalogue, which grows once the token lists have loaded. */
function useExtendedAssets(): readonly SendAsset[] {
  const catalogue = useSendAssets();
  const [extended, setExtended] = useState({ catalogue, assets: catalogue });
  useEffect(() => {
    let isCurrent = true;
    const extend = async () => {
      const assets = await getExtendedAssets().catch(() => catalogue);
      if (isCurrent) setExtended({ catalogue, assets });
    };
    void extend();
    return () => {
      isCurrent = false;
    };
  }, [catalogue]);
  return extended.catalogue === catalogue ? extended.assets : catalogue;
}

type PickerSheetProps<Item extends PickerItem> = ListProps<Item> & {
  /**
   * Absent when the caller brings its own list, because an added token would appear only in the catalogue.
   */
  readonly onTokenAdded?: (asset: SendAsset) => void;
};

function PickerSheet<Item extends PickerItem>({
  visible,
  title = t('Select asset'),
  items,
  chosen,
  onSelect,
  onClose,
  onTokenAdded,
}: PickerSheetProps<Item>) {
  const [isAdding, setIsAdding] = useState(false);
  return (
    <>
      <SheetShell
        visible={visible}
        onClose={onClose}
        accessibilityLabel={t('Close {title} sheet', { title })}
      >
        <PickerList
          title={title}
          items={items}
          chosen={chosen}
          onSelect={(item) => {
            onSelect(item);
            onClose();
          }}
          onAdd={onTokenAdded && (() => setIsAdding(true))}
        />
      </SheetShell>
      {visible && isAdding && onTokenAdded && (
        <CustomTokenSheet
          isInSearch={(asset) => items.some(({ key }) => key === asset.key)}
          onClose={() => setIsAdding(false)}
          onAdded={onTokenAdded}
        />
      )}
    </>
  );
}

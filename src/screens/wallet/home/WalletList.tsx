/*
 * Connects the wallet list with what its rows open. It builds the rows from the registry and the
 * sendable assets, passes them on together with the held assets, and decides for each press
 * whether to open a coin's page or a sheet. A single state value holds the open sheet, so one
 * sheet replaces another and closing sets it to null.
 */
import { useMemo, useState } from 'react';
import { useLatest } from '../../../ui/use-latest.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import type { HeldAsset } from '../../../wallet/held-assets.ts';
import { useSendAssets } from '../../../wallet/hooks.ts';
import { useWalletRegistry, type WalletEntry } from '../../../wallet/registry.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { buildWalletRows, type WalletRow } from '../../../wallet/wallet-rows.ts';
import { HeldAssetCard } from './HeldAssetCard.tsx';
import { ManageWalletCard } from './ManageWalletCard.tsx';
import { type OpenedCoin, toOpenedCoin, toOpenedHeld } from './opened-coin.ts';
import { useShownBeside } from './resting-balances.ts';
import { WalletChooser } from './WalletChooser.tsx';
import { WalletRows } from './WalletRows.tsx';

type Props = {
  readonly accounts: AccountMap;
  readonly onOpenCoin: (coin: OpenedCoin) => void;
  readonly onAdd: () => void;
};

type GroupRow = WalletRow & { readonly kind: 'group' };
/**
 * Each kind carries just what its sheet needs, and since one value holds them all, two sheets
 * can't be open at once.
 */
type Sheet =
  | { readonly kind: 'manage'; readonly wallet: WalletEntry }
  | { readonly kind: 'choose'; readonly row: GroupRow }
  | { readonly kind: 'held'; readonly asset: HeldAsset };

/**
 * The wallet list. A long press opens the options of a wallet, or the choice between the wallets of a
 * grouped row.
 */
export function WalletList({ accounts, onOpenCoin, onAdd }: Props) {
  const { wallets } = useWalletRegistry();
  const assets = useSendAssets();
  // Held assets that are listed after the wallet rows. They come from the resting store, so they
  // don't change while the user scrolls.
  const beside = useShownBeside();
  // Built without balances, because each row reads its own.
  const rows = useMemo(() => buildWalletRows({ wallets, assets, byId: {} }), [wallets, assets]);
  const [sheet, setSheet] = useState<Sheet | null>(null);

  // Stable callbacks, so that opening a sheet doesn't render the rows again.
  const open = useLatest((wallet: WalletEntry, asset: SendAsset) =>
    onOpenCoin(toOpenedCoin(wallet, asset)),
  );
  // A held asset with a wallet of its own opens with that wallet's address, label and path;
  // without one, the asset alone is passed on.
  const openHeld = useLatest((asset: HeldAsset) => onOpenCoin(toOpenedHeld(asset)));
  const holdHeld = useLatest((asset: HeldAsset) => setSheet({ kind: 'held', asset }));
  const add = useLatest(onAdd);
  // A group opens its primary wallet at once; the others are reached by a long press. A single
  // wallet without a known asset has no coin page to open, so its options appear instead.
  const pressRow = useLatest((row: WalletRow) => {
    if (row.kind === 'group') open(row.primary, row.asset);
    else if (row.asset) open(row.wallet, row.asset);
    else setSheet({ kind: 'manage', wallet: row.wallet });
  });
  // A group can't be managed as a whole. The user first chooses a wallet, and editing it in the
  // chooser swaps that sheet for the options of the chosen wallet.
  const holdRow = useLatest((row: WalletRow) => {
    if (row.kind === 'group') setSheet({ kind: 'choose', row });
    else setSheet({ kind: 'manage', wallet: row.wallet });
  });
  const close = () => setSheet(null);

  return (
    <>
      <WalletRows
        rows={rows}
        beside={beside}
        accounts={accounts}
        onPress={pressRow}
        onLongPress={holdRow}
        onPressHeld={openHeld}
        onLongPressHeld={holdHeld}
        onAdd={add}
      />
      {sheet?.kind === 'choose' && (
        <WalletChooser
          row={sheet.row}
          onOpen={(wallet) => open(wallet, sheet.row.asset)}
          onManage={(wallet) => setSheet({ kind: 'manage', wallet })}
          onClose={close}
        />
      )}
      {sheet?.kind === 'held' && <HeldAssetCard asset={sheet.asset} onClose={close} />}
      {sheet?.kind === 'manage' && <ManageWalletCard wallet={sheet.wallet} onClose={close} />}
    </>
  );
}

/*
 * Derives all that a wallet row shows or speaks, apart from its balance. A grouped row is
 * described by its asset and the number of its addresses, a single wallet by its label and
 * shortened address.
 */
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import type { AccountMap } from '../../../wallet/accounts.ts';
import { getSendAssets } from '../../../wallet/assets.ts';
import { chainTag } from '../../../wallet/evm-chains.ts';
import type { WalletEntry } from '../../../wallet/registry.ts';
import { assetForWallet, isTokenEntry, walletRowDisplay } from '../../../wallet/wallet-coins.ts';
import type { WalletRow } from '../../../wallet/wallet-rows.ts';
import { addressOf } from './opened-coin.ts';

type RowTexts = {
  readonly title: string;
  readonly subtitle: string;
  readonly tags: readonly string[];
  readonly symbol: string;
  readonly assetKey: string;
  /** The EVM chain on the icon's badge. */
  readonly chainId: number | undefined;
  readonly spoken: string;
};

export const describeRow = (row: WalletRow, accounts: AccountMap): RowTexts =>
  row.kind === 'group' ? describeGroup(row) : describeWallet(row.wallet, accounts);

/**
 * The watch tag appears only if the whole group is watch-only; a mixed group gets none. No chain
 * is given, because the row stands for several wallets.
 */
function describeGroup(row: WalletRow & { readonly kind: 'group' }): RowTexts {
  const { symbol, name, wallets, allWatchOnly } = row;
  const count = t('{count} addresses', { count: wallets.length });
  return {
    title: symbol,
    subtitle: `${name} · ${count}`,
    tags: allWatchOnly ? [t('WATCH')] : [],
    symbol,
    assetKey: row.asset.key,
    chainId: undefined,
    spoken: t('{symbol} wallet, {count}, tap to open, long-press to choose a wallet', {
      symbol,
      count,
    }),
  };
}

function describeWallet(wallet: WalletEntry, accounts: AccountMap): RowTexts {
  const { coinId, label, address, derivationPath, chainId } = wallet;
  const { symbol, name } = walletRowDisplay(wallet);
  // `||` rather than `??`, so that an empty label also falls back to the symbol.
  const title = label || symbol;
  // For a token this is the user's default EVM address, not one stored in the entry. The subtitle
  // and the spoken text share it.
  const shortAddress = shortAddr(addressOf(wallet, accounts));
  // An address without a derivation path means that the wallet is only watched. An entry with an
  // empty address isn't tagged, though it may lack a path too.
  const isWatchOnly = derivationPath === undefined && address !== '';
  return {
    title,
    subtitle: `${name} · ${shortAddress}`,
    tags: [
      ...(isTokenEntry(wallet) && chainId !== undefined ? [chainTag(chainId)] : []),
      ...(isWatchOnly ? [t('WATCH')] : []),
    ],
    symbol,
    assetKey: assetForWallet(wallet, getSendAssets())?.key ?? coinId,
    chainId,
    spoken: t('{title} wallet, {address}, tap to open, long-press to manage', {
      title,
      address: shortAddress,
    }),
  };
}

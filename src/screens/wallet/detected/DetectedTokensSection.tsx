/*
 * Lists the tokens detected at the account's EVM address, each with its balance, and starts the
 * detection for that address. Assets and balances come from separate hooks and are joined by the
 * asset key. Opening a row hands its asset to the parent, while hiding one goes straight to the
 * hidden list.
 */
import { useEffect } from 'react';
import { t } from '../../../i18n/translate.ts';
import { Contained } from '../../../ui/components/Contained.tsx';
import { GroupedList } from '../../../ui/components/GroupedList.tsx';
import { SectionLabel } from '../../../ui/components/SectionLabel.tsx';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import { type AccountMap, evmAddress } from '../../../wallet/accounts.ts';
import { hiddenKeyOf, useDetectedAssets } from '../../../wallet/detected/detected-assets.ts';
import { hiddenTokens } from '../../../wallet/detected/hidden-list.ts';
import { ensureDetected } from '../../../wallet/detected/token-detection.ts';
import { useAmounts } from '../coin/use-amounts.ts';
import type { OpenedCoin } from '../home/opened-coin.ts';
import { DetectedTokenRow } from './DetectedTokenRow.tsx';

type Props = {
  readonly accounts: AccountMap;
  readonly onOpenCoin: (coin: OpenedCoin) => void;
};

/** Tokens that the user received without adding them. */
export function DetectedTokensSection({ accounts, onOpenCoin }: Props) {
  const owner = evmAddress(accounts);
  const { detected } = useDetectedAssets(owner);
  // A key that has no result yet gives undefined in the lookup below, which the row shows as an
  // ellipsis.
  const balances = useAmounts(detected.map((asset) => ({ key: asset.key, owner, asset })));
  // Used just as a dependency of the effect: a new value makes ensureDetected run again for the
  // same owner.
  const reconnects = useReconnects();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a failed load is repeated when the network is back
  useEffect(() => void ensureDetected(owner), [owner, reconnects]);
  // Must stay below the hooks, which React needs in the same order at each render. The effect thus
  // runs even while there is nothing to list.
  if (detected.length === 0) return null;
  return (
    <>
      <SectionLabel>{t('Detected tokens')}</SectionLabel>
      <GroupedList inset={12}>
        {detected.map((asset) => (
          <Contained key={asset.key} name="detected token" of={asset}>
            <DetectedTokenRow
              asset={asset}
              balance={balances[asset.key]}
              onOpen={() => onOpenCoin({ asset })}
              onHide={() => hiddenTokens.hide(hiddenKeyOf(asset))}
            />
          </Contained>
        ))}
      </GroupedList>
    </>
  );
}

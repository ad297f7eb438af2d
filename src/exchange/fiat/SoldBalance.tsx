import { FieldNote } from '../../outbox/form/FieldNote.tsx';
import type { AccountMap } from '../../wallet/accounts.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import { describeBalance, useSoldAsset } from '../sold-amount.ts';

type Props = { readonly asset: SendAsset; readonly accounts: AccountMap };

/** How much of a coin the user has to sell. */
export function SoldBalance({ asset, accounts }: Props) {
  return <FieldNote>{describeBalance(useSoldAsset(asset, accounts))}</FieldNote>;
}

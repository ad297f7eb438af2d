import { useSyncExternalStore } from 'react';
import { t } from '../../i18n/translate.ts';
import { type EtransferAsset, findEtransferAsset } from '../../wallet/etransfer-assets.ts';
import { type EtransferHold, useEtrHolds } from '../../wallet/holds.ts';
import { Notice } from '../Notice.tsx';
import { describeAmount } from './describe-amount.ts';
import { getEtransferStore } from './etransfer-store.ts';
import { getHeardClaims, subscribeHeardClaims } from './release/heard-claims.ts';
import { useTopUp } from './use-top-up.ts';

const DAY_MS = 24 * 60 * 60_000;

/** Claimed transfers that the app can't pay by itself, although somebody waits for the money. */
export function useWaiting() {
  const claims = useSyncExternalStore(subscribeHeardClaims, getHeardClaims);
  const { foreign } = getEtransferStore();
  const isLate = (ref: string) => Date.now() - (foreign[ref] ?? Date.now()) > DAY_MS;
  return {
    short: useEtrHolds().find(({ status }) => status === 'insufficient'),
    /** A claim that another phone of the user should have paid long ago. */
    foreign: claims.find(({ ref }) => Object.hasOwn(foreign, ref) && isLate(ref)),
  };
}

/** Tells the user what to do so that claimed transfers are paid. */
export function WaitingNotices({ short, foreign }: ReturnType<typeof useWaiting>) {
  const asset = short && findEtransferAsset(short.asset);
  return (
    <>
      {asset && <TopUpNotice key={short.app_ref} asset={asset} hold={short} />}
      {foreign && (
        <Notice
          text={t(
            'The recipient wants to claim your transfer of {amount}. Only the phone that made it can pay it: open the app there.',
            { amount: describeAmount(foreign.amount, foreign.asset) },
          )}
        />
      )}
    </>
  );
}

type TopUpProps = { readonly asset: EtransferAsset; readonly hold: EtransferHold };

function TopUpNotice({ asset, hold }: TopUpProps) {
  const waiting = t(
    "The recipient wants to claim your transfer of {amount}, but it can't be paid yet.",
    {
      amount: describeAmount(hold.amount, hold.asset),
    },
  );
  return <Notice text={`${waiting} ${useTopUp(asset, hold.amount)}`.trim()} />;
}

import { t } from '../../../i18n/translate.ts';
import type { UnderWay } from '../../../outbox/engine/under-way.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { EntryRow } from './EntryRow.tsx';

type Props = {
  readonly underWay: UnderWay;
  /** The asset of this history. The default is the payment's asset. */
  readonly asset?: SendAsset;
};

/** A payment that the explorer doesn't list yet, in the same form as the explorer's entries. */
export function UnderWayRow({ underWay: { txid, end, payment }, asset = payment.asset }: Props) {
  const { kind, to, amountBase, queuedAt } = payment;
  const taken =
    kind === 'intent' && payment.isCall
      ? payment.takes?.find(({ key }) => key === asset.key)?.amountBase
      : undefined;
  const title = kind === 'intent' ? payment.title : undefined;
  const signedAt = (kind === 'intent' && payment.signedAt) || queuedAt;
  return (
    <EntryRow
      entry={{
        txid,
        amount: BigInt(taken ?? amountBase),
        direction: 'out',
        isPending: !end,
        isFailed: end === 'failed',
        timeSec: Math.floor(signedAt / 1000),
        ...(title ? { memo: t(title, { symbol: payment.asset.symbol }) } : { to }),
      }}
      asset={asset}
    />
  );
}

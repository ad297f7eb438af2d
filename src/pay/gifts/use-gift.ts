import { useRef, useState, useSyncExternalStore } from 'react';
import { parseAmountInput } from '../../core/amount-input.ts';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { t } from '../../i18n/translate.ts';
import { errorText } from '../../outbox/engine/exec-result.ts';
import { ETRANSFER_ASSETS, type EtransferAsset } from '../../wallet/etransfer-assets.ts';
import { type CodedTransfer, makeCodedTransfer } from '../etransfer/coded-transfer.ts';
import { useFunds } from '../etransfer/use-funds.ts';
import { useLifetime } from '../etransfer/use-lifetime.ts';
import { canBeDrawn, type GiftPlan, planLuckyDraw, planSingle, SHARE_CAP } from './plan-gift.ts';

type GiftFields = {
  readonly greeting: string;
  readonly amount: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  readonly expiry: string;
  readonly shareCount: number;
};

/** A gift whose shares are being created, or are complete. */
export type Gift = GiftPlan & {
  readonly fields: GiftFields;
  /** The transfers created so far, in the order of the shares. */
  readonly made: readonly CodedTransfer[];
};

type Phase =
  | { readonly kind: 'form' }
  /** The gift is null until it is planned. `isSilent`: a request got no answer yet. */
  | { readonly kind: 'creating'; readonly gift: Gift | null; readonly isSilent: boolean }
  | { readonly kind: 'ready'; readonly gift: Gift }
  | { readonly kind: 'failed'; readonly gift: Gift | null; readonly text: string };

/** Creates a gift: from the form to the codes that open it. */
export function useGift(address: string, isForGroup: boolean) {
  const signal = useLifetime();
  const [phase, setPhase] = useState<Phase>({ kind: 'form' });
  const [fields, setFields] = useState<GiftFields>(() => ({
    greeting: t('Best wishes!'),
    amount: '',
    asset: 'usdc_base',
    expiry: '24h',
    shareCount: 3,
  }));
  const isConnected = useSyncExternalStore(subscribeConnectivity, isOnline);
  const brokenOff = useRef<Gift | null>(null);

  const asset = ETRANSFER_ASSETS[fields.asset] as EtransferAsset;
  const { amount, shareCount } = fields;
  const isDraw = isForGroup && canBeDrawn(asset);
  const funds = useFunds(asset, address, amount);
  const { amountBase } = funds;
  /** The largest amount of a lucky draw, in whole units. */
  const most = isDraw ? SHARE_CAP * shareCount : null;
  const isTooMuch =
    most !== null && BigInt(amountBase) > BigInt(parseAmountInput(`${most}`, asset.decimals));
  const isTooLittle = BigInt(amountBase) < (isDraw ? shareCount : 1);

  /**
   * Creates the shares. A retry continues where the last try stopped, so that a share without an answer
   * isn't created twice.
   */
  async function create(): Promise<void> {
    let gift = brokenOff.current?.fields === fields ? brokenOff.current : null;
    const wait = (isSilent: boolean) => setPhase({ kind: 'creating', gift, isSilent });
    wait(false);
    try {
      gift ??= await plan();
      for (const share of gift.shares.slice(gift.made.length)) {
        wait(false);
        const transfer = await makeCodedTransfer(orderOf(share.amount), share, {
          signal,
          onSilence: () => wait(true),
        });
        gift = { ...gift, made: [...gift.made, transfer] };
      }
      setPhase({ kind: 'ready', gift });
    } catch (error) {
      brokenOff.current = gift;
      setPhase({ kind: 'failed', gift, text: errorText(error) });
    }
  }

  async function plan(): Promise<Gift> {
    const shares = isDraw ? planLuckyDraw(amount, asset, shareCount) : planSingle(amount.trim());
    return { ...(await shares), fields, made: [] };
  }

  const orderOf = (shareAmount: string) =>
    ({
      mode: 'code',
      amount: shareAmount,
      asset: fields.asset,
      expiry: fields.expiry,
      memo: fields.greeting,
      sender_address: address,
    }) as const;

  return {
    phase,
    fields,
    isDraw,
    /** The largest amount for this number of shares; null if the typed amount isn't above it. */
    exceeded: isTooMuch ? `${most} ${asset.symbol}` : null,
    funds,
    isReady: !isTooMuch && !isTooLittle && funds.isCovered && isConnected,
    isConnected,
    change: (next: Partial<GiftFields>) => setFields((now) => ({ ...now, ...next })),
    create,
    showForm: () => setPhase({ kind: 'form' }),
  };
}

export type GiftFlow = ReturnType<typeof useGift>;

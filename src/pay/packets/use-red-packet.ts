import { useRef, useState, useSyncExternalStore } from 'react';
import { parseAmountInput } from '../../core/amount-input.ts';
import { isOnline, subscribeConnectivity } from '../../core/connectivity.ts';
import { t } from '../../i18n/translate.ts';
import { errorText } from '../../outbox/engine/exec-result.ts';
import { ETRANSFER_ASSETS, type EtransferAsset } from '../../wallet/etransfer-assets.ts';
import { type CodedTransfer, makeCodedTransfer } from '../etransfer/coded-transfer.ts';
import { useLifetime } from '../etransfer/use-lifetime.ts';
import {
  canBeDrawn,
  type PacketPlan,
  planLuckyDraw,
  planSingle,
  SHARE_CAP,
} from './plan-packet.ts';

export type PacketFields = {
  readonly greeting: string;
  readonly amount: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  readonly expiry: string;
  readonly shareCount: number;
};

/** A gift that is there, as far as it has come. */
export type Packet = PacketPlan & {
  readonly fields: PacketFields;
  /** One for each share, in their order. */
  readonly made: readonly CodedTransfer[];
};

type Phase =
  | { readonly kind: 'form' }
  /** Null until it is planned. */
  | { readonly kind: 'creating'; readonly packet: Packet | null }
  | { readonly kind: 'ready'; readonly packet: Packet }
  | { readonly kind: 'failed'; readonly packet: Packet | null; readonly text: string };

/** A gift from the form to the codes that open it. */
export function useRedPacket(address: string, isForGroup: boolean) {
  const signal = useLifetime();
  const [phase, setPhase] = useState<Phase>({ kind: 'form' });
  const [fields, setFields] = useState<PacketFields>(() => ({
    greeting: t('Best wishes!'),
    amount: '',
    asset: 'usdc_base',
    expiry: '24h',
    shareCount: 3,
  }));
  const isConnected = useSyncExternalStore(subscribeConnectivity, isOnline);
  const brokenOff = useRef<Packet | null>(null);

  const asset = ETRANSFER_ASSETS[fields.asset] as EtransferAsset;
  const { amount, shareCount } = fields;
  const isDraw = isForGroup && canBeDrawn(asset);
  const amountBase = parseAmountInput(amount, asset.decimals);
  /** In whole units. */
  const most = isDraw ? SHARE_CAP * shareCount : null;
  const isTooMuch =
    most !== null && BigInt(amountBase) > BigInt(parseAmountInput(`${most}`, asset.decimals));
  const isTooLittle = BigInt(amountBase) < (isDraw ? shareCount : 1);

  /** Goes on where it was broken off: a share that got no answer may exist, and must not become two. */
  async function create(): Promise<void> {
    let packet = brokenOff.current?.fields === fields ? brokenOff.current : null;
    setPhase({ kind: 'creating', packet });
    try {
      packet ??= await plan();
      for (const share of packet.shares.slice(packet.made.length)) {
        setPhase({ kind: 'creating', packet });
        const transfer = await makeCodedTransfer(orderOf(share.amount), share, signal);
        packet = { ...packet, made: [...packet.made, transfer] };
      }
      setPhase({ kind: 'ready', packet });
    } catch (error) {
      brokenOff.current = packet;
      setPhase({ kind: 'failed', packet, text: errorText(error) });
    }
  }

  async function plan(): Promise<Packet> {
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
    /** What the chosen number of shares can hold, where the amount is more. */
    exceeded: isTooMuch ? `${most} ${asset.symbol}` : null,
    isReady: !isTooMuch && !isTooLittle && isConnected,
    isConnected,
    change: (next: Partial<PacketFields>) => setFields((now) => ({ ...now, ...next })),
    create,
    showForm: () => setPhase({ kind: 'form' }),
  };
}

export type RedPacketFlow = ReturnType<typeof useRedPacket>;

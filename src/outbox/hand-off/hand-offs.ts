import type { ApprovalRequest } from '../../approval/approval-request.ts';
import { ageLabel } from '../../chains/state/age-label.ts';
import { en, fillText } from '../../core/text.ts';
import { t } from '../../i18n/translate.ts';
import type { Family, SendAsset } from '../../wallet/send-asset.ts';
import { handOffsUnderWay, MAX_HARD_PER_SIGNER } from '../engine/enqueue.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import { namePayment } from '../engine/name-payment.ts';
import { getOutbox, MAX_QUEUE } from '../engine/outbox.ts';
import { polkadotHandOff } from './accounts/polkadot.ts';
import { stellarHandOff } from './accounts/stellar.ts';
import { tezosHandOff } from './accounts/tezos.ts';
import { xrpHandOff } from './accounts/xrp.ts';
import { evmHandOff } from './evm-hand-off.ts';
import type { HandOffFamily } from './hand-off-family.ts';
import type { SignedPacket } from './packet.ts';
import { solanaHandOff } from './solana/solana-hand-off.ts';
import { utxoHandOff } from './utxo-hand-off.ts';

type Sender = Pick<OutboxDraft, 'asset' | 'fromAddress'>;

/** Signs payments that another phone delivers; null for families that can't do so. */
export const HAND_OFFS: Readonly<Record<Family, HandOffFamily | null>> = {
  evm: evmHandOff,
  solana: solanaHandOff,
  bitcoin: utxoHandOff('bitcoin'),
  litecoin: utxoHandOff('litecoin'),
  dogecoin: utxoHandOff('dogecoin'),
  bitcoincash: utxoHandOff('bitcoincash'),
  ripple: xrpHandOff,
  tron: null,
  stellar: stellarHandOff,
  algorand: null,
  tezos: tezosHandOff,
  polkadot: polkadotHandOff,
  ton: null,
  sui: null,
  monero: null,
};

const NEVER: Readonly<Partial<Record<Family, string>>> = en({
  tron: 'Tron sets a short expiry on every transaction, so a payment signed offline would be dead before it could be handed over. It queues instead and sends the moment you are back online.',
  algorand:
    'Algorand ties every payment to a recent round number, so a signed payment dies within minutes. It queues instead and sends the moment you are back online.',
  ton: 'Toncoin wallets track a sequence number that changes with every message, so an offline signature cannot be trusted. It queues instead and sends the moment you are back online.',
});

/** Reads from the network everything that is needed to sign a payment offline later. Never rejects. */
export const warmForEntry = async ({ asset, fromAddress }: Sender): Promise<void> =>
  HAND_OFFS[asset.family]?.warm(asset, fromAddress);

/** Whether this phone can deliver the payment for another user. */
export const canCarry = ({ fam }: SignedPacket): boolean => HAND_OFFS[fam] !== null;

/** Why a payment can't be signed for another phone now, in English; null if it can. */
export function hardAvailability(asset: SendAsset, from: string): string | null {
  const family = HAND_OFFS[asset.family];
  if (family) return family.blockedReason(asset, from) ?? findLackOfRoom(asset, from);
  return NEVER[asset.family] ?? en('This coin cannot hard-send from the Dadu App.');
}

function findLackOfRoom(asset: SendAsset, fromAddress: string): string | null {
  if (getOutbox().length >= MAX_QUEUE) return en('The send queue is full.');
  const waiting = handOffsUnderWay({ asset, fromAddress });
  if (waiting.length < MAX_HARD_PER_SIGNER) return null;
  const payments = waiting.map(namePayment).join(', ');
  return fillText(
    en(
      'This wallet has as many signed payments waiting as it can have: {payments}. The next one can be signed once one of them has gone out.',
    ),
    { payments },
  );
}

/** The fee with which a payment would be signed offline; null if it can't be signed now. */
export function hardFeePreview(asset: SendAsset, from: string, amountBase: string): string | null {
  if (hardAvailability(asset, from) !== null) return null;
  return HAND_OFFS[asset.family]?.previewFee(asset, from, amountBase) ?? null;
}

/** The most that can be sent offline from the whole balance, which is the draft's amount. Null if unknown. */
export function mostWithoutNetwork({ asset, fromAddress, amountBase }: OutboxDraft): string | null {
  const most = HAND_OFFS[asset.family]?.most(asset, fromAddress, BigInt(amountBase)) ?? null;
  return most === null ? null : String(most > 0n ? most : 0n);
}

/**
 * The text about handing a payment over on the approval sheet. `lastKnown` is the sender's last known
 * balance.
 */
export function offerHandOff(
  draft: OutboxDraft,
  lastKnown?: string | null,
): Pick<ApprovalRequest, 'hard' | 'hardBlockedReason' | 'cautions'> {
  const { asset, fromAddress, amountBase } = draft;
  const fee = hardFeePreview(asset, fromAddress, amountBase);
  const expiresNote = HAND_OFFS[asset.family]?.expiresNote?.(fromAddress);
  if (fee !== null) {
    const caution = lastKnown ? findCaution(draft, lastKnown) : null;
    return { hard: { fee, expiresNote }, ...(caution && { cautions: [caution] }) };
  }
  const reason =
    hardAvailability(asset, fromAddress) ??
    HAND_OFFS[asset.family]?.refusal?.(fromAddress, amountBase);
  return { hardBlockedReason: reason ?? en('Not enough confirmed funds for a hard send.') };
}

function findCaution(draft: OutboxDraft, balance: string): string | null {
  const most = mostWithoutNetwork({ ...draft, amountBase: balance });
  if (most !== null && BigInt(draft.amountBase) > BigInt(most)) return warnOfShortage();
  return HAND_OFFS[draft.asset.family]?.caution?.(draft, BigInt(balance)) ?? null;
}

const warnOfShortage = (): string =>
  t(
    'With the frozen fee of a hand-off, this is more than this wallet had when the network told last. Unless money has come since, whoever takes the code as payment gets nothing.',
  );

/** How old the account's state is from which the payment would be signed; null if nothing is known. */
export function hardStateNote(
  asset: SendAsset,
  from: string,
): { readonly text: string; readonly stale: boolean } | null {
  const read = HAND_OFFS[asset.family]?.readState(asset, from);
  if (!read) return null;
  const { key, params } = ageLabel(read.ageMs);
  const text = t('Chain state as of {ago}. The network checks this payment when it is broadcast.', {
    ago: t(key, params),
  });
  return { text, stale: read.stale };
}

import {
  buildRedPacketEnvelope,
  buildRedPacketV2Envelope,
  buildTransferEnvelope,
} from '../../chat/build-envelope.ts';
import { groupKey } from '../../chat/chat-state.ts';
import { getChatState } from '../../chat/chat-store.ts';
import { sendContent } from '../../chat/screens/send-message.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import { t } from '../../i18n/translate.ts';
import { toast } from '../../ui/toast.tsx';
import type { Gift } from './use-gift.ts';

/** "packet": a gift with a greeting. "transfer": only money. */
export type GiftMode = 'packet' | 'transfer';

/** The conversation that gets the gift. Both fields are missing if the gift is passed on by link and code. */
export type GiftAim = {
  readonly peer?: string | undefined;
  readonly gid?: string | undefined;
};

/** Sends a gift to its conversation. If that fails, it tells the user why and returns false. */
export async function sendGift(
  crypto: ChatCrypto,
  gift: Gift,
  mode: GiftMode,
  { peer = '', gid }: GiftAim,
): Promise<boolean> {
  const key = gid ? groupKey(gid) : peer;
  if (gid && !getChatState().groups[key]) {
    toast(t('Could not create the red packet.'), 'error');
    return false;
  }
  const sentText = mode === 'transfer' ? t('Transfer sent.') : t('Gold packet sent.');
  return sendContent(crypto, key, buildContent(gift, mode, gid), sentText);
}

export const greetingOf = ({ fields }: Gift): string => fields.greeting.trim() || t('Best wishes!');

function buildContent(gift: Gift, mode: GiftMode, gid = ''): string {
  const { pid, made, fields } = gift;
  const common = { assetKey: fields.asset, greeting: greetingOf(gift), gid };
  if (pid) {
    return buildRedPacketV2Envelope({
      ...common,
      pid,
      ks: made.map(({ token, code }) => [token, code]),
    });
  }
  const [{ url, code } = { url: '', code: '' }] = made;
  if (mode === 'transfer') return buildTransferEnvelope({ url, code, assetKey: fields.asset, gid });
  return buildRedPacketEnvelope({ ...common, url, code });
}

import { t } from '../../i18n/translate.ts';
import type { ChatMessage } from '../chat-state.ts';
import { contentOf, previewOf } from '../read-envelope.ts';

const labels = () => ({
  packet: t('Gold packet'),
  claimed: t('Claimed'),
  voice: t('Voice message'),
  image: t('Photo'),
  joined: t('Joined the group'),
  transfer: t('Transfer'),
});

/** The readable text of a message, never the JSON of its envelope. */
export function shownTextOf(message: ChatMessage): string {
  return previewText(contentOf(message).text);
}

export const previewText = (text: string): string => previewOf(text, labels()) ?? text;

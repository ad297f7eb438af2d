import { isKeyMention, mentionTarget } from '../../../core/nostr/mention.ts';
import { t } from '../../../i18n/translate.ts';
import { socialHashtagsAndLinks } from '../../note-tokens.ts';
import { authorLabel } from './author-label.ts';

/**
 * A note's text for places that have room for a few words: mentions become names, and pictures and line
 * breaks are left out.
 */
export function namedText(text: string): string {
  const words = socialHashtagsAndLinks(text).map(({ kind, value }) => {
    if (kind === 'image') return '';
    return kind === 'mention' && isKeyMention(value) ? nameIn(value) : value;
  });
  return words.join('').replace(/\s+/g, ' ').trim() || t('Photo');
}

/** The name for a mention. A cut text may end in the middle of a key. */
function nameIn(mention: string): string {
  const pub = mentionTarget(mention);
  return `@${pub ? authorLabel(pub) : '…'}`;
}

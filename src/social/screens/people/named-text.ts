import { isKeyMention, mentionTarget } from '../../../core/nostr/mention.ts';
import { t } from '../../../i18n/translate.ts';
import { socialHashtagsAndLinks } from '../../note-tokens.ts';
import { authorLabel } from './author-label.ts';

/** A note's text where nothing in it can be pressed: names stand in the place of keys, and pictures don't show. */
export function namedText(text: string): string {
  const words = socialHashtagsAndLinks(text).map(({ kind, value }) => {
    if (kind === 'image') return '';
    return kind === 'mention' && isKeyMention(value) ? nameIn(value) : value;
  });
  return words.join('').trim() || t('Photo');
}

/** A text that was cut may end in the middle of a key. */
function nameIn(mention: string): string {
  const pub = mentionTarget(mention);
  return `@${pub ? authorLabel(pub) : '…'}`;
}

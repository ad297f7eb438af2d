import { getLanguage } from '../../../i18n/translate.ts';
import type { ChatGroup, ChatState } from '../../chat-state.ts';
import { type Contact, nameOrder } from '../../contacts.ts';
import { shortPubOf } from '../../npub.ts';

type LetterRun = { readonly letter: string; readonly contacts: readonly Contact[] };

/**
 * Groups sorted contacts by first letter. A letter may come twice, because the sort order also depends on
 * handles.
 */
export function toLetterRuns(sorted: readonly Contact[]): LetterRun[] {
  const runs: { letter: string; contacts: Contact[] }[] = [];
  for (const contact of sorted) {
    const letter = letterOf(contact.name ?? shortPubOf(contact.pubkey));
    const last = runs.at(-1);
    if (last?.letter === letter) last.contacts.push(contact);
    else runs.push({ letter, contacts: [contact] });
  }
  return runs;
}

/**
 * The first letter without its accent, unless the language treats the accented letter as a letter of its
 * own.
 */
function letterOf(name: string): string {
  const [first = '#'] = name.toLocaleUpperCase(getLanguage());
  const [plain = first] = first.normalize('NFD');
  return nameOrder().compare(plain, first) === 0 ? plain : first;
}

export const newestGroups = ({ groups }: ChatState): ChatGroup[] =>
  Object.values(groups).toSorted((a, b) => b.createdAt - a.createdAt);

import { getLanguage } from '../../../i18n/translate.ts';
import type { ChatGroup, ChatState } from '../../chat-state.ts';
import { type Contact, nameOrder } from '../../contacts.ts';
import { shortPubOf } from '../../npub.ts';

export type LetterRun = { readonly letter: string; readonly contacts: readonly Contact[] };

/** Sorted contacts under their first letters. As handles count for the order, a letter may come twice. */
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

/** Without its accent, unless the language has it for another letter. */
function letterOf(name: string): string {
  const [first = '#'] = name.toLocaleUpperCase(getLanguage());
  const [plain = first] = first.normalize('NFD');
  return nameOrder().compare(plain, first) === 0 ? plain : first;
}

export const newestGroups = ({ groups }: ChatState): ChatGroup[] =>
  Object.values(groups).toSorted((a, b) => b.createdAt - a.createdAt);

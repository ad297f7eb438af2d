import { useSyncExternalStore } from 'react';
import { fieldsOf, isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';
import type { ChatMessage, ConversationKey } from './chat-state.ts';
import { getChatState } from './chat-store.ts';
import type { Quote } from './envelope.ts';
import { contentOf } from './read-envelope.ts';

/** The text in a conversation's input field, and the message that it replies to. */
export type Draft = { readonly text: string; readonly reply: Quote | null };
type Drafts = Readonly<Record<string, Draft>>;

const EMPTY: Draft = { text: '', reply: null };

/** Drafts are kept when the user leaves the conversation or closes the app. Each owner has his own. */
const drafts = createStore<Drafts>({});
/**
 * Drafts whose messages are being signed. If the app ends before the message is filed, the draft returns to
 * the input field.
 */
const leaving = createStore<Drafts>({});

const slotOf = (key: ConversationKey): string => `${getChatState().owner} ${key}`;

export const getDraft = (key: ConversationKey): Draft => drafts.get()[slotOf(key)] ?? EMPTY;
export const useDraft = (key: ConversationKey): Draft =>
  useSyncExternalStore(drafts.subscribe, () => getDraft(key));

export function changeDraft(key: ConversationKey, change: Partial<Draft>): void {
  const draft = { ...getDraft(key), ...change };
  const others = without(drafts.get(), slotOf(key));
  drafts.set(isEmpty(draft) ? others : { ...others, [slotOf(key)]: draft });
}

/** Clears the input field while its text is being sent. Call the returned function with the result. */
export function takeDraft(key: ConversationKey): (isSent: boolean) => void {
  const draft = getDraft(key);
  const slot = slotOf(key);
  leaving.set({ ...leaving.get(), [slot]: draft });
  changeDraft(key, EMPTY);
  return (isSent) => {
    // The wallet may have been erased meanwhile.
    if (leaving.get()[slot] !== draft) return;
    if (!isSent) {
      // The user may have typed more text into the cleared field.
      const { text, reply } = getDraft(key);
      const texts = [draft.text, text].filter((one) => one !== '');
      changeDraft(key, { text: texts.join('\n'), reply: reply ?? draft.reply });
    }
    leaving.set(without(leaving.get(), slot));
  };
}

/** Runs after a start. If a message was sent just before the app ended, its draft is deleted. */
export function forgetSentDrafts(): void {
  for (const [key, list] of Object.entries(getChatState().convs)) {
    const { text } = getDraft(key);
    const last = text && list.findLast(({ mine }) => mine);
    if (last && textOf(last) === text.trim()) changeDraft(key, EMPTY);
  }
}

function textOf(message: ChatMessage): string {
  const { text, envelope } = contentOf(message);
  return envelope?.t === 'msg' ? envelope.x : text;
}

export const draftsToJson = (): string => JSON.stringify({ ...leaving.get(), ...drafts.get() });

export function subscribeDrafts(listener: () => void): () => void {
  const ends = [drafts.subscribe(listener), leaving.subscribe(listener)];
  return () => {
    for (const end of ends) end();
  };
}

export function clearDrafts(): void {
  drafts.set({});
  leaving.set({});
}

export function hydrateDrafts(text: string | null): void {
  const saved = parseJson(text);
  const entries = Object.entries(fieldsOf(saved));
  drafts.set(Object.fromEntries(entries.flatMap(([slot, draft]) => readDraft(slot, draft))));
}

function readDraft(slot: string, saved: unknown): [string, Draft][] {
  if (!isRecord(saved) || typeof saved.text !== 'string') return [];
  const { s, x, a } = fieldsOf(saved.reply);
  const isQuote = typeof s === 'string' && typeof x === 'string' && typeof a === 'number';
  return [[slot, { text: saved.text, reply: isQuote ? { s, x, a } : null }]];
}

const isEmpty = ({ text, reply }: Draft): boolean => !text && !reply;

const without = (all: Drafts, slot: string): Drafts =>
  Object.fromEntries(Object.entries(all).filter(([other]) => other !== slot));

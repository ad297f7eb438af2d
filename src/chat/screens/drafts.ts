import { useSyncExternalStore } from 'react';
import { createStore } from '../../core/store.ts';
import type { ConversationKey } from '../chat-state.ts';
import { getChatState } from '../chat-store.ts';
import type { Quote } from '../envelope.ts';

/** What stands in a conversation's field, and the message that it answers. */
export type Draft = { readonly text: string; readonly reply: Quote | null };

const EMPTY: Draft = { text: '', reply: null };

/** They wait here while the user looks at something else, and are nobody else's. */
const drafts = createStore<Readonly<Record<string, Draft>>>({});

const slotOf = (key: ConversationKey): string => `${getChatState().owner} ${key}`;

export const getDraft = (key: ConversationKey): Draft => drafts.get()[slotOf(key)] ?? EMPTY;
export const useDraft = (key: ConversationKey): Draft =>
  useSyncExternalStore(drafts.subscribe, () => getDraft(key));

export function changeDraft(key: ConversationKey, change: Partial<Draft>): void {
  drafts.set({ ...drafts.get(), [slotOf(key)]: { ...getDraft(key), ...change } });
}

export const clearDraft = (key: ConversationKey): void => changeDraft(key, EMPTY);

/*
 * Derives the recipient from the typed text on each render and keeps only the latest lookup answer
 * in state. An effect looks a name up after a pause and stores the answer together with that name.
 * A change of the name cancels the timer, aborts the request and clears the answer.
 */
import { useEffect, useState } from 'react';
import { looksLikeWeb3Name, type NameAnswer } from '../../chains/names.ts';
import type { FamilyForm } from './family-form.ts';

export type Recipient =
  | { readonly kind: 'none' | 'no-address' }
  | { readonly kind: 'address'; readonly address: string }
  /** `answer` is absent during the lookup. */
  | {
      readonly kind: 'name';
      readonly name: string;
      readonly address?: string;
      readonly answer?: NameAnswer;
    };

type Found = { readonly name: string; readonly answer: NameAnswer };

const UNKNOWN: NameAnswer = { kind: 'unknown' };
const LOOK_UP_AFTER_MS = 400;

/**
 * Interprets the typed text as an address or a name. A name is looked up after the user stops typing
 * (debounce).
 */
export function useRecipient(typed: string, { isAddress, lookUp }: FamilyForm): Recipient {
  const text = typed.trim();
  const isName = lookUp && !isAddress(text) && looksLikeWeb3Name(text);
  const name = isName ? text.toLowerCase() : null;
  const [found, setFound] = useState<Found | null>(null);

  useEffect(() => {
    if (name === null || !lookUp) return;
    const abort = new AbortController();
    const { signal } = abort;
    const timer = setTimeout(async () => {
      // A failed lookup counts as an unknown answer; otherwise the form would wait for it forever.
      const answer = await lookUp(name, signal).catch(() => UNKNOWN);
      if (!signal.aborted) setFound({ name, answer });
    }, LOOK_UP_AFTER_MS);
    return () => {
      abort.abort();
      clearTimeout(timer);
      setFound(null);
    };
  }, [name, lookUp]);

  if (text === '') return { kind: 'none' };
  if (name !== null) {
    // Effects run after the render, so after a change from alice.eth to bob.eth the first render
    // still holds the answer for alice.eth. This comparison keeps her address from being shown for
    // bob.eth.
    if (found?.name !== name) return { kind: 'name', name };
    const { answer } = found;
    const { address } = { address: undefined, ...answer };
    return { kind: 'name', name, answer, ...(address !== undefined && { address }) };
  }
  return isAddress(text) ? { kind: 'address', address: text } : { kind: 'no-address' };
}

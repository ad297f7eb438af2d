import { useEffect, useState } from 'react';
import { looksLikeWeb3Name } from '../../chains/names.ts';
import type { FamilyForm } from './family-form.ts';

export type Recipient =
  | { readonly kind: 'none' | 'no-address' }
  | { readonly kind: 'address'; readonly address: string }
  /** `address` is undefined while it is looked up, and null when nobody knows the name. */
  | { readonly kind: 'name'; readonly name: string; readonly address: string | null | undefined };

type Found = { readonly name: string; readonly address: string | null };

const LOOK_UP_AFTER_MS = 400;

/** Whom the typed text means: an address, or a name that is looked up once the typing rests. */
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
      const address = await lookUp(name, signal).catch(() => null);
      if (!signal.aborted) setFound({ name, address });
    }, LOOK_UP_AFTER_MS);
    return () => {
      abort.abort();
      clearTimeout(timer);
      setFound(null);
    };
  }, [name, lookUp]);

  if (text === '') return { kind: 'none' };
  if (name !== null) {
    return { kind: 'name', name, address: found?.name === name ? found.address : undefined };
  }
  return isAddress(text) ? { kind: 'address', address: text } : { kind: 'no-address' };
}

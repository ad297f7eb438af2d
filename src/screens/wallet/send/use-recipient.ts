import { useEffect, useState } from 'react';
import { looksLikeWeb3Name, resolveEns, resolveWeb3Name } from '../../../chains/names.ts';
import { isValidEvmAddress } from '../../../core/evm-address.ts';

export type Recipient =
  | { readonly kind: 'none' | 'no-address' }
  | { readonly kind: 'address'; readonly address: string }
  /** `address` is undefined while it is looked up, and null when nobody knows the name. */
  | { readonly kind: 'name'; readonly name: string; readonly address: string | null | undefined };

type Found = { readonly name: string; readonly address: string | null };

const LOOK_UP_AFTER_MS = 400;

/** Whom the typed text means: an address, or a name that is looked up once the typing rests. */
export function useRecipient(typed: string): Recipient {
  const text = typed.trim();
  const name = !isValidEvmAddress(text) && looksLikeWeb3Name(text) ? text.toLowerCase() : null;
  const [found, setFound] = useState<Found | null>(null);

  useEffect(() => {
    if (name === null) return;
    let isCurrent = true;
    const timer = setTimeout(async () => {
      const address = await lookUp(name);
      if (isCurrent) setFound({ name, address });
    }, LOOK_UP_AFTER_MS);
    return () => {
      isCurrent = false;
      clearTimeout(timer);
      setFound(null);
    };
  }, [name]);

  if (text === '') return { kind: 'none' };
  if (name !== null) {
    return { kind: 'name', name, address: found?.name === name ? found.address : undefined };
  }
  return isValidEvmAddress(text) ? { kind: 'address', address: text } : { kind: 'no-address' };
}

async function lookUp(name: string): Promise<string | null> {
  try {
    const address = await resolveWeb3Name(name, 'eth');
    return address ?? (name.endsWith('.eth') ? await resolveEns(name) : null);
  } catch {
    return null;
  }
}

import { useEffect, useState } from 'react';
import { feeNoteFor } from '../wallet/assets.ts';

/** The highest network fee for this gas limit, with its unit; null while it is unknown. */
export function useFeeNote(chainId: number, gas: string | undefined): string | null {
  const [note, setNote] = useState<{ readonly gas: string; readonly text: string | null } | null>(
    null,
  );
  useEffect(() => {
    if (gas === undefined) return;
    let isWanted = true;
    void feeNoteFor(chainId, gas).then((text) => isWanted && setNote({ gas, text }));
    return () => {
      isWanted = false;
    };
  }, [chainId, gas]);
  return note && note.gas === gas ? note.text : null;
}

import { useEffect, useState } from 'react';

const SETTLED_AFTER_MS = 600;

/** False while the user is typing (debounce), so that an incomplete text isn't reported as an error. */
export function useIsSettled(text: string): boolean {
  const [settled, setSettled] = useState(text);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(text), SETTLED_AFTER_MS);
    return () => clearTimeout(timer);
  }, [text]);
  return settled === text;
}

import { useEffect, useState } from 'react';

/** How much of a long list to draw: what fills the first screens at once, the rest bit by bit. */
export function useGrowingCount(all: number, first: number, step = 15): number {
  const [count, setCount] = useState(first);
  useEffect(() => {
    if (count >= all) return;
    const timer = setTimeout(() => setCount(count + step));
    return () => clearTimeout(timer);
  }, [count, all, step]);
  return count;
}

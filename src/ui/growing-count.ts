import { useEffect, useState } from 'react';

/** How many rows of a long list to draw. The first screen is drawn at once, the rest step by step. */
export function useGrowingCount(all: number, first: number, step = 15): number {
  const [count, setCount] = useState(first);
  useEffect(() => {
    if (count >= all) return;
    const timer = setTimeout(() => setCount(count + step));
    return () => clearTimeout(timer);
  }, [count, all, step]);
  return count;
}

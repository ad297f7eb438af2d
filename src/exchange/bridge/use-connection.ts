import { useEffect, useState } from 'react';
import { fetchConnections } from '../proxy/bridge-facts.ts';

/** Whether LI.FI connects the two chains. If that can't be found out, the user may try. */
export type Connection = 'checking' | 'none' | 'there';

/** Sends no request unless `isNeeded`. */
export function useConnection(from: number, to: number, isNeeded: boolean): Connection {
  const [answer, setAnswer] = useState<{ way: string; isThere: boolean } | null>(null);
  const way = isNeeded && from !== to ? `${from}>${to}` : null;
  useEffect(() => {
    if (way === null) return;
    let isWanted = true;
    void fetchConnections(from, to).then((found) => {
      if (isWanted) setAnswer({ way, isThere: found !== false });
    });
    return () => {
      isWanted = false;
    };
  }, [way, from, to]);
  if (way === null) return 'there';
  if (answer?.way !== way) return 'checking';
  return answer.isThere ? 'there' : 'none';
}

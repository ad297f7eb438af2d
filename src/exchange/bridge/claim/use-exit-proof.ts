/*
 * Polls for a burn's proof while the component is mounted, and keeps the latest answer in state
 * together with the hashes it belongs to.
 */
import { useEffect, useState } from 'react';
import { pause } from '../../../core/pace.ts';
import { type PosExitProbe, probeBurn } from './exit-proof.ts';

const FIRST_PAUSE_MS = 60_000;
/**
 * The pauses double up to this limit: 1, 2, 4 and then 5 minutes.
 */
const LONGEST_PAUSE_MS = 5 * 60_000;

/** Requests the proof of a burn until it is ready. Null before the first answer. */
export function useExitProof(hashes: readonly string[]): PosExitProbe | null {
  // A text compares by value, so a new array with the same hashes doesn't restart the requests.
  const name = hashes.join();
  const [answer, setAnswer] = useState<{ name: string; probe: PosExitProbe } | null>(null);
  useEffect(() => {
    let isWanted = true;
    const ask = async () => {
      for (
        let pauseMs = FIRST_PAUSE_MS;
        isWanted;
        pauseMs = Math.min(2 * pauseMs, LONGEST_PAUSE_MS)
      ) {
        const probe = await probeBurn(name.split(','));
        // The hashes may have changed during the request, so a late answer is dropped.
        if (!isWanted) return;
        setAnswer({ name, probe });
        if (probe.status === 'ready') return;
        await pause(pauseMs);
      }
    };
    void ask();
    return () => {
      isWanted = false;
    };
  }, [name]);
  // Right after a change of hashes, the state still holds the old burn's answer, which must not
  // pass for the new one's.
  return answer?.name === name ? answer.probe : null;
}

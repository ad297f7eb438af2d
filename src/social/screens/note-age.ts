import { useSyncExternalStore } from 'react';

/** The age of a note as text. Both times are in seconds. */
export function noteAgeLabel(at: number, now = Date.now() / 1000): string {
  const seconds = Math.max(0, Math.floor(now - at));
  if (seconds < 60) return `${seconds}s`;
  if (seconds < 3600) return `${Math.floor(seconds / 60)}m`;
  if (seconds < 86_400) return `${Math.floor(seconds / 3600)}h`;
  return `${Math.floor(seconds / 86_400)}d`;
}

export const useNoteAge = (at: number): string =>
  useSyncExternalStore(subscribeAges, () => noteAgeLabel(at));

const EVERY_MS = 10_000;
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

/** All ages on the screen share one timer, because an idle note isn't drawn again by itself. */
function subscribeAges(listener: () => void): () => void {
  listeners.add(listener);
  timer ??= setInterval(() => {
    for (const update of listeners) update();
  }, EVERY_MS);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

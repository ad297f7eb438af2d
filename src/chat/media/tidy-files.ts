import { type DaduFiles, filesNative } from '../../platform/media/files.ts';
import { getChatState } from '../chat-store.ts';
import { mediaOf } from './media.ts';
import { p2pQueue } from './p2p-queue.ts';

const DAY_MS = 86_400_000;
/** The message that names a file can come after it. */
const KEPT_MS = 7 * DAY_MS;

/** Deletes the files that no message and no queue has named for a week. */
export async function tidyFiles(
  files: DaduFiles | null = filesNative,
  named: ReadonlySet<string> = listNamed(),
  now = Date.now(),
): Promise<void> {
  const all = [...((await files?.list()) ?? [])];
  const isOlder =
    (ageMs: number) =>
    ([, date]: readonly [string, number]) =>
      now - date > ageMs;
  const nameOf = ([name]: readonly [string, number]) => name;
  const needed = all.filter(([name]) => named.has(name)).filter(isOlder(DAY_MS));
  const useless = all.filter(([name]) => !named.has(name)).filter(isOlder(KEPT_MS));
  await files?.keep(needed.map(nameOf));
  await files?.remove(useless.map(nameOf));
}

/** The files that messages show or the queue holds. */
export function listNamed(): ReadonlySet<string> {
  const names = new Set(p2pQueue.get().map(({ f }) => f));
  for (const message of Object.values(getChatState().convs).flat()) {
    const source = mediaOf(message)?.source;
    if (source?.in === 'phone') names.add(source.name);
  }
  return names;
}

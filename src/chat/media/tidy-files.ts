import { type DaduFiles, filesNative } from '../../platform/media/files.ts';
import { getChatState } from '../chat-store.ts';
import { mediaOf } from './media.ts';
import { p2pQueue } from './p2p-queue.ts';

const DAY_MS = 86_400_000;
/** How long a file without a message is kept. The message that names it may arrive later. */
const KEPT_MS = 7 * DAY_MS;

/** Deletes files that neither a message nor the queue has named for a week. */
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

/** The names of the files in messages and in the queue. */
export function listNamed(): ReadonlySet<string> {
  const names = new Set(p2pQueue.get().map(({ f }) => f));
  for (const message of Object.values(getChatState().convs).flat()) {
    const source = mediaOf(message)?.source;
    if (source?.in === 'phone') names.add(source.name);
  }
  return names;
}

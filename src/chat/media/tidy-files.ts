import { type DaduFiles, filesNative } from '../../platform/media/files.ts';
import { getChatState } from '../chat-store.ts';
import { namesIn } from './named-files.ts';

const DAY_MS = 86_400_000;
/** The message that names a file can come after it. */
const KEPT_MS = 7 * DAY_MS;

/** Deletes the files that no message and no queue has named for a week. */
export async function tidyFiles(
  files: DaduFiles | null = filesNative,
  named: ReadonlySet<string> = namesIn(Object.values(getChatState().convs).flat()),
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

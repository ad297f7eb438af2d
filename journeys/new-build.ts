import { createHash } from 'node:crypto';
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Changes a built file and its digest in the service worker. Phones then find a new build. */
export function rebuild(folder: string, name: string, change: (text: string) => string): void {
  const edit = (file: string, next: (text: string) => string) => {
    const text = next(readFileSync(join(folder, file), 'utf8'));
    writeFileSync(join(folder, file), text);
    return text;
  };
  const digest = createHash('sha256').update(edit(name, change)).digest('base64');
  edit('sw.js', (text) =>
    text
      .replace(/build-\w+/, 'build-new')
      .replace(new RegExp(`("/${name}":"sha256-)[^"]+`), (_, start) => start + digest),
  );
}

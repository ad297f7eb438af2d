/*
 * Runs inside the page, so its helpers have to be defined within the function that is sent there.
 * It gathers local and session storage, then the IndexedDB databases, then the origin's private
 * files, and joins everything with line breaks so that a caller can search it with includes.
 */
import type { OnPhone } from './steps.ts';

/**
 * Everything that the phone has stored for the app, as one text. Entries that are encrypted with the
 * device's own key are decrypted, as a thief with a copy of the browser profile could do. Each byte becomes
 * one character.
 */
export const readStored = ({ page }: OnPhone): Promise<string> =>
  page.evaluate(async () => {
    const texts: string[] = [JSON.stringify([{ ...localStorage }, { ...sessionStorage }])];
    const add = (bytes: Uint8Array) => texts.push(new TextDecoder('latin1').decode(bytes));
    const settle = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve, reject) => {
        request.onsuccess = () => resolve(request.result);
        request.onerror = () => reject(request.error);
      });

    // Binary values are tested before plain objects, because Object.values would split a byte
    // array into separate numbers. A CryptoKey has no values of its own to list and adds nothing.
    const walk = (value: unknown): void => {
      if (typeof value === 'string' || typeof value === 'number') texts.push(String(value));
      else if (value instanceof ArrayBuffer) add(new Uint8Array(value));
      else if (value instanceof Uint8Array) add(value);
      else if (value) for (const part of Object.values(value)) walk(part);
    };
    for (const { name = '' } of await indexedDB.databases()) {
      const db = await settle(indexedDB.open(name));
      // Each database needs a store with this name. One without it makes the whole read fail
      // instead of being passed over.
      const records = db.transaction('records').objectStore('records');
      // Both lists come in the order of the keys and from the same transaction, so the same
      // position in each means the same entry.
      const [keys, values] = await Promise.all([
        settle(records.getAllKeys()),
        settle(records.getAll()),
      ]);
      db.close();
      for (const [at, value] of values.entries()) {
        const { level, iv, bytes } = value;
        // The key for an entry is the record stored under "key:" and the entry's level. Without
        // such a record indexOf gives -1, the lookup gives undefined, and the entry is read as it
        // is.
        const key = values[keys.indexOf(`key:${level}`)];
        if (!key) {
          walk(value);
          continue;
        }
        // An entry is sealed together with its own name, so decryption fails unless that name is
        // passed along.
        const additionalData = new TextEncoder().encode(String(keys[at]));
        const open = { name: 'AES-GCM', iv, additionalData };
        texts.push(new TextDecoder().decode(await crypto.subtle.decrypt(open, key, bytes)));
      }
    }

    const folder = await navigator.storage.getDirectory();
    for await (const file of folder.values()) {
      // Subfolders aren't searched, so finding one is an error rather than a silent gap.
      if (!(file instanceof FileSystemFileHandle)) throw new Error(`a folder: ${file.name}`);
      add(new Uint8Array(await (await file.getFile()).arrayBuffer()));
    }
    return texts.join('\n');
  });

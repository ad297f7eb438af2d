import { openTable, putAll, settle, type Table } from './table.ts';

/** A table that only the newest window of the app can write. */
type WindowTable = Table & {
  /** Called by a window that runs alone. It continues with the newest window number in the table. */
  join(): void;
  /** Takes the next window number: the table refuses all later writes of the earlier windows. */
  takeOver(): Promise<void>;
};

/**
 * A window that hangs can't be asked to stop writing, so the table itself refuses its writes. Each window
 * that takes over stores the next window number as a key. A write of window 3 first adds the key 4 and then
 * deletes it. Once window 4 has stored this key, the browser refuses the addition, and with it the whole
 * transaction. This needs no answer from a page that may hang. The numbers are never deleted, because
 * window 3 may wake up after window 5 has come.
 *
 * A refused write never settles, so that the app doesn't continue as if the data were stored.
 */
export function openWindowTable(name: string, onRefused: () => void): WindowTable {
  const { table, read, write } = openTable(name);
  let ownNumber: Promise<number> | null = null;
  let findNumber = readNewest;

  /** 0 before the first take-over. */
  async function readNewest(): Promise<number> {
    const numbers = IDBKeyRange.upperBound(Number.POSITIVE_INFINITY);
    const newest = await read((records) => settle(records.openKeyCursor(numbers, 'prev')));
    return newest ? Number(newest.key) : 0;
  }

  async function claimNext(): Promise<number> {
    let next = (await readNewest()) + 1;
    // Another window may take over at the same time.
    while (!(await writeUnlessTaken(next, () => {}))) next += 1;
    return next;
  }

  /** Adds the window number and makes the changes, or does neither: then it returns false. */
  async function writeUnlessTaken(
    number: number,
    change: (records: IDBObjectStore) => void,
  ): Promise<boolean> {
    let isTaken = false;
    try {
      await write((records) => {
        const adding = records.add({}, number);
        adding.onerror = () => {
          isTaken = adding.error?.name === 'ConstraintError';
        };
        change(records);
      });
    } catch (error) {
      if (!isTaken) throw error;
    }
    return !isTaken;
  }

  /** If the number can't be read, the next write tries again. */
  function keepNumber(number: Promise<number>): Promise<number> {
    ownNumber = number;
    number.catch(() => {
      if (ownNumber === number) ownNumber = null;
    });
    return number;
  }

  return {
    ...table,
    async put(changes) {
      const next = (await (ownNumber ?? keepNumber(findNumber()))) + 1;
      const isWritten = await writeUnlessTaken(next, (records) => {
        records.delete(next);
        putAll(records, changes);
      });
      if (isWritten) return;
      onRefused();
      await new Promise(() => {});
    },
    join: () => void keepNumber(readNewest()),
    async takeOver() {
      // If this fails because the device is full, the next write claims a number first.
      findNumber = claimNext;
      await keepNumber(claimNext());
    },
  };
}

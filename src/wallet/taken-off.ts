import { isRecord, parseJson } from '../core/parse.ts';
import { createStore } from '../core/store.ts';

/**
 * Rows that the user has taken off the home tab, by row key, each with the balance that it had then. A row
 * comes back when its balance rises above that.
 */
const takenOff = createStore<Readonly<Record<string, string>>>({});

export const getTakenOff = takenOff.get;
export const subscribeTakenOff = takenOff.subscribe;
export const takenOffToJson = (): string => JSON.stringify(getTakenOff());
export const clearTakenOff = (): void => takenOff.set({});

export const takeOffRow = (rowKey: string, balance: string): void =>
  takenOff.set({ ...getTakenOff(), [rowKey]: balance });

export function putRowBack(rowKey: string): void {
  const { [rowKey]: _, ...others } = getTakenOff();
  takenOff.set(others);
}

/** Whether the row stays off with this balance. */
export function isTakenOff(rowKey: string, balance: string): boolean {
  const before = getTakenOff()[rowKey];
  return before !== undefined && BigInt(balance) <= BigInt(before);
}

/** After the user has spent money, the lower balance counts, so that new money brings the row back. */
export function lowerTakenOff(rowKey: string, balance: string): void {
  const before = getTakenOff()[rowKey];
  if (before !== undefined && BigInt(balance) < BigInt(before)) takeOffRow(rowKey, balance);
}

/** Skips damaged entries. A text that isn't a record changes nothing. */
export function hydrateTakenOff(text: string | null): void {
  const saved = parseJson(text);
  if (!isRecord(saved)) return;
  const sound = Object.entries(saved).filter(
    (entry): entry is [string, string] => typeof entry[1] === 'string' && /^\d+$/.test(entry[1]),
  );
  takenOff.set(Object.fromEntries(sound));
}

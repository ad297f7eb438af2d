import type { BiometricAnswer } from '../biometric/biometric.ts';
import { createStandIn } from '../biometric/stand-in.ts';
import { type Files, memoryFiles } from '../storage/files.ts';
import { memoryTable, type Table } from '../storage/table.ts';
import type { SoftKind } from '../wallet-core.ts';
import { createVault } from './vault.ts';

/** Where a vault keeps its records and files. */
type Storage = { readonly disk: Table; readonly files: Files };

/** A phone for tests. Its vault can be restarted, and the test controls the clock, the disk and the owner. */
export function createPhone({ hasBiometric = true } = {}) {
  const disk = memoryTable();
  const keys = memoryTable();
  const fingers = createStandIn(keys, async () => {
    phone.nowMs += phone.fingerTakesMs;
    return phone.finger === 'confirmed';
  });
  const files = memoryFiles();
  const phone = {
    disk,
    files,
    nowMs: Date.UTC(2025, 0, 1),
    finger: 'confirmed' as Exclude<BiometricAnswer['kind'], 'invalidated'>,
    fingerTakesMs: 1000,
    /** The biometric is a stand-in button that anybody can press. */
    isButton: false,
    /** The owner's answers to the system's questions, in order. After the last one he cancels. */
    typed: [] as string[],
    asked: [] as (readonly [SoftKind, string])[],
    changeFingers: fingers.invalidate,
    /** The device keeps the ids of its biometric keys, but gives out other secrets for them. */
    async changeSecrets() {
      for (const name of (await keys.getAll('key:')).keys()) {
        await keys.put({ [name]: new Uint8Array(32).fill(1) });
      }
    },
    /** Starts the app anew and returns its vault. */
    start: (storage: Storage = { disk, files }) =>
      createVault({
        table: storage.disk,
        files: storage.files,
        biometric: {
          ...fingers,
          isEnrolled: async () => hasBiometric,
          provesOwner: async () => !phone.isButton,
        },
        entryPrompt: {
          ask: async (kind, _reason, note) => {
            phone.asked.push([kind, note]);
            return phone.typed.shift() ?? null;
          },
        },
        clock: () => phone.nowMs,
        chooseCost: async () => ({ N: 2, r: 1, p: 1 }),
      }),
  };
  return phone;
}

/**
 * A storage in which all writes fail after a given number. The first failed write may still reach the disk.
 */
export function failingStorage({ disk, files }: Storage) {
  let writesLeft = Number.POSITIVE_INFINITY;
  let isLastWritten = false;
  const breakOff =
    <Args extends readonly unknown[]>(write: (...args: Args) => Promise<void>) =>
    async (...args: Args) => {
      writesLeft -= 1;
      if (writesLeft >= 0 || (writesLeft === -1 && isLastWritten)) await write(...args);
      if (writesLeft < 0) throw new Error('the disk has failed');
    };
  return {
    disk: { ...disk, put: breakOff(disk.put) },
    files: { ...files, write: breakOff(files.write) },
    failAfter(writes: number, isNextWritten: boolean) {
      writesLeft = writes;
      isLastWritten = isNextWritten;
    },
  };
}

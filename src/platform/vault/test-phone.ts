import type { BiometricAnswer } from '../biometric/biometric.ts';
import { createStandIn } from '../biometric/stand-in.ts';
import { memoryTable, type Table } from '../storage/table.ts';
import type { SoftKind } from '../wallet-core.ts';
import { createVault } from './vault.ts';

/** A phone for tests: its vault can be restarted, and the test plays the clock, the disk and the owner. */
export function createPhone({ hasBiometric = true } = {}) {
  const disk = memoryTable();
  const fingers = createStandIn(memoryTable(), async () => {
    phone.nowMs += phone.fingerTakesMs;
    return phone.finger === 'confirmed';
  });
  const phone = {
    disk,
    nowMs: Date.UTC(2025, 0, 1),
    finger: 'confirmed' as Exclude<BiometricAnswer['kind'], 'invalidated'>,
    fingerTakesMs: 1000,
    /** What the owner types or draws when the system asks, one after the other; then he gives up. */
    typed: [] as string[],
    asked: [] as (readonly [SoftKind, string])[],
    changeFingers: fingers.invalidate,
    /** The vault after a restart of the app. */
    start: (table: Table = disk) =>
      createVault({
        table,
        biometric: { ...fingers, isEnrolled: async () => hasBiometric },
        entryPrompt: {
          ask: async (kind, _reason, note) => {
            phone.asked.push([kind, note]);
            return phone.typed.shift() ?? null;
          },
        },
        clock: () => phone.nowMs,
        entryCost: { N: 2, r: 1, p: 1 },
      }),
  };
  return phone;
}

/** A disk that fails for good from a certain write on, which may still have reached it. */
export function failingDisk(disk: Table) {
  let writesLeft = Number.POSITIVE_INFINITY;
  let isLastWritten = false;
  return {
    get: disk.get,
    async put(changes: Readonly<Record<string, unknown>>) {
      writesLeft -= 1;
      if (writesLeft >= 0 || (writesLeft === -1 && isLastWritten)) await disk.put(changes);
      if (writesLeft < 0) throw new Error('the disk has failed');
    },
    failAfter(writes: number, isNextWritten: boolean) {
      writesLeft = writes;
      isLastWritten = isNextWritten;
    },
  };
}

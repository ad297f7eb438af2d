import type { Table } from '../storage/table.ts';
import type { Biometric } from './biometric.ts';

/** Shows a question to the user. False if he refuses. */
export type Ask = (question: 'enroll' | 'confirm', reason: string) => Promise<boolean>;

type StandIn = Biometric & {
  /** Deletes all keys, as a real device does after another finger was enrolled. */
  invalidate(): Promise<void>;
};

const ENROLLED = 'enrolled';
/**
 * Earlier versions kept all keys in this one record. Now each key has a record of its own, so that changing
 * one key can't lose another.
 */
const OLD_KEYS = 'keys';
const KEY = 'key:';

type Keys = Readonly<Record<string, Uint8Array>>;

/**
 * Simulates a biometric on a device without one. It protects nothing: the keys are stored unencrypted, and
 * anybody can press the button.
 */
export function createStandIn(table: Table, ask: Ask): StandIn {
  const readOldKeys = async () => ((await table.get(OLD_KEYS)) as Keys | undefined) ?? {};

  return {
    isEnrolled: async () => (await table.get(ENROLLED)) === true,

    async enroll() {
      if (await ask('enroll', '')) await table.put({ [ENROLLED]: true });
    },

    async createKey(reason) {
      if (!(await ask('confirm', reason))) return null;
      const id = crypto.randomUUID();
      const secret = crypto.getRandomValues(new Uint8Array(32));
      await table.put({ [KEY + id]: secret });
      return { id, secret: secret.slice() };
    },

    async readKey(id, reason) {
      const own = (await table.get(KEY + id)) as Uint8Array | undefined;
      const secret = own ?? (await readOldKeys())[id];
      if (!secret) return { kind: 'invalidated' };
      if (!(await ask('confirm', reason))) return { kind: 'cancelled' };
      return { kind: 'confirmed', secret: secret.slice() };
    },

    provesOwner: async () => false,

    async removeKey(id) {
      const { [id]: old, ...others } = await readOldKeys();
      await table.put({ [KEY + id]: undefined, ...(old && { [OLD_KEYS]: others }) });
    },

    async invalidate() {
      const names = [OLD_KEYS, ...(await table.getAll(KEY)).keys()];
      await table.put(Object.fromEntries(names.map((name) => [name, undefined])));
    },
  };
}

import { en } from '../../core/text.ts';
import { reportAppState } from '../app-state.ts';
import { deviceTable } from '../storage/table.ts';
import type { Biometric, EntryPrompt } from './biometric.ts';
import { abortPasskey, createPasskey, hasPasskeys, readPasskey, removePasskey } from './passkey.ts';
import { createStandIn } from './stand-in.ts';
import { askForEntry, askForStandIn, cancelDialog } from './system-dialog.ts';

const PASSKEY = 'passkey:';
const WITHOUT_SECRET = 'passkeys-without-secret';

const table = deviceTable('dadu-biometric');
const standIn = createStandIn(table, askForStandIn);

/** False if an earlier attempt showed that the authenticator can't provide a secret for sealing a wallet. */
const canSealWithPasskey = async () =>
  (await hasPasskeys()) && (await table.get(WITHOUT_SECRET)) !== true;

/** The device's own authenticator, or a simulated one if it has none. */
const biometric: Biometric = {
  isEnrolled: async () => (await canSealWithPasskey()) || standIn.isEnrolled(),

  async enroll() {
    // The system shows a dialog over the app. Listeners read the changed state when the app is active again.
    reportAppState('inactive');
    try {
      if (!(await canSealWithPasskey())) await standIn.enroll();
    } finally {
      reportAppState('active');
    }
  },

  async createKey(reason) {
    if (!(await canSealWithPasskey())) return standIn.createKey(reason);
    const key = await createPasskey();
    if (key !== 'no-secret') return key && { ...key, id: PASSKEY + key.id };
    await table.put({ [WITHOUT_SECRET]: true });
    throw new Error(en("This device's biometric can't seal a wallet"));
  },

  readKey: async (id, reason) =>
    id.startsWith(PASSKEY) ? readPasskey(id.slice(PASSKEY.length)) : standIn.readKey(id, reason),

  provesOwner: async (id) => id.startsWith(PASSKEY),

  removeKey: async (id) =>
    id.startsWith(PASSKEY) ? removePasskey(id.slice(PASSKEY.length)) : standIn.removeKey(id),
};

const entryPrompt: EntryPrompt = { ask: askForEntry };

/** The services of the page that the vault's worker uses. */
export const device = { biometric, entryPrompt };

/** Closes an open dialog whose answer isn't needed any more. */
export function withdrawQuestion(): void {
  abortPasskey();
  cancelDialog();
}

import { equalBytes } from '../../core/bytes.ts';
import { en } from '../../core/text.ts';
import type { Biometric } from '../biometric/biometric.ts';
import type { LockRecord } from './records.ts';
import { sha256 } from './seal.ts';

type BiometricSeal = NonNullable<LockRecord['biometric']>;
export type Confirmed = { readonly secret: Uint8Array; readonly key: BiometricSeal };

const CANCELLED = en('Cancelled by the user');
const INVALIDATED = en(
  'The key behind the biometric does not answer. It may have been invalidated.',
);
const MISSING = en('This device has no biometric now. Turn it on again to open the wallet.');

/** Asks the owner for one biometric confirm. Returns the secret that the device then gives out. */
export async function confirmOwner(
  biometric: Biometric,
  vault: LockRecord,
  reason: string,
): Promise<Confirmed> {
  const key = vault.biometric;
  if (key) {
    const answer = await biometric.readKey(key.id, reason);
    if (answer.kind === 'cancelled') throw new Error(CANCELLED);
    if (answer.kind === 'confirmed' && equalBytes(await sha256(answer.secret), key.digest)) {
      return { secret: answer.secret, key };
    }
    if (vault.version === 2) throw new Error(answer.kind === 'missing' ? MISSING : INVALIDATED);
  }
  // The wallet isn't sealed with a biometric key yet, so any biometric of this device will do.
  if (!(await biometric.isEnrolled())) throw new Error(MISSING);
  return createOwnerKey(biometric, reason);
}

/** Creates a key behind the biometric. The owner has to confirm this, too. */
export async function createOwnerKey(biometric: Biometric, reason: string): Promise<Confirmed> {
  if (!(await biometric.isEnrolled()))
    throw new Error(en('No biometric is enrolled on this device'));
  const created = await biometric.createKey(reason);
  if (!created) throw new Error(CANCELLED);
  const { id, secret } = created;
  return { secret, key: { id, digest: await sha256(secret) } };
}

export const isCancelled = (error: unknown): boolean =>
  error instanceof Error && error.message === CANCELLED;

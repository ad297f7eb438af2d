/*
 * Splits a lock method into its parts by the text of its name: 'pattern+biometric' has the soft
 * part 'pattern' and needs the biometric, while 'none' has neither.
 */
import type { LockMethod } from '../vault-lock.ts';
import type { SoftKind } from '../wallet-core.ts';

export const LOCK_METHODS: readonly LockMethod[] = [
  'none',
  'biometric',
  'pin',
  'pattern',
  'pin+biometric',
  'pattern+biometric',
];

export function softPart(method: LockMethod): SoftKind | null {
  if (method.startsWith('pin')) return 'pin';
  return method.startsWith('pattern') ? 'pattern' : null;
}

export const needsBiometric = (method: LockMethod): boolean => method.endsWith('biometric');
export const isCombo = (method: LockMethod): boolean => method.endsWith('+biometric');

import { askPay } from '../../core/web-views/ask-pay.tsx';
import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import { followTransfers } from '../etransfer/follow-transfers.ts';
import { deriveWith } from './derive-address.ts';
import { driveRegistryBackup } from './drive-backup.ts';
import { driveLinkage } from './drive-linkage.ts';
import { clearLinkage } from './pay-linkage.ts';
import { isSameEmail, type PayUser } from './pay-user.ts';
import { changeKnownBackup, knownBackup } from './registry-backup-known.ts';
import { driveKeyWithdrawal } from './withdraw-keys.ts';
import { clearVerifiedPool } from './xpub-pool.ts';

type Options = {
  readonly sessionToken: SessionToken;
  readonly core: DaduWalletCore;
  readonly user: PayUser;
  readonly ask?: typeof askPay;
};

/** Runs everything that the open wallet does in the background with the user's pay account. */
export function runPayAccount({ sessionToken, core, user, ask = askPay }: Options): () => void {
  // Delayed, because requests made during a sign-in are cancelled together with the former user's.
  const settled: PayUser = {
    get: user.get,
    subscribe: (listener) => user.subscribe(() => void setTimeout(listener)),
  };
  const ends = [
    followAccount(user),
    driveRegistryBackup({ user: settled, derive: deriveWith(sessionToken, core), ask }),
    driveLinkage({ user: settled, ask }),
    driveKeyWithdrawal({ user: settled, ask }),
    followTransfers({ user: settled, ask }),
  ];
  return () => {
    for (const end of ends) end();
  };
}

/** When another user signs in, forgets what the former user's account holds. */
function followAccount(user: PayUser): () => void {
  function check(): void {
    const email = user.get();
    const former = knownBackup.get().email;
    if (email === null || email === former) return;
    if (isSameEmail(email, former)) {
      changeKnownBackup({ email });
      return;
    }
    changeKnownBackup({ email, isSeen: false, ...(former !== null && { removed: [] }) });
    if (former === null) return;
    clearLinkage();
    clearVerifiedPool();
  }
  check();
  return user.subscribe(check);
}

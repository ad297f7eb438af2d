import { askPay } from '../../core/web-views/ask-pay.tsx';
import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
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

/** What goes on between the open wallet and the user's pay account, unseen. */
export function runPayAccount({ sessionToken, core, user, ask = askPay }: Options): () => void {
  // What is asked at the very moment of a sign-in ends with the former user's requests.
  const settled: PayUser = {
    get: user.get,
    subscribe: (listener) => user.subscribe(() => void setTimeout(listener)),
  };
  const ends = [
    followAccount(user),
    driveRegistryBackup({ user: settled, derive: deriveWith(sessionToken, core), ask }),
    driveLinkage({ user: settled, ask }),
    driveKeyWithdrawal({ user: settled, ask }),
  ];
  return () => {
    for (const end of ends) end();
  };
}

/** What one account holds of the wallet says nothing about another's. */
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

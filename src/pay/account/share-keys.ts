/*
 * Turns receiving through shared public keys on and off, and checks the addresses that the service
 * derives from them. Sharing exports the keys from the open wallet, sends them, and then reads the
 * pool back for verification. Each action changes the phone's own records only after its request
 * has succeeded, so a rejected request leaves them as they were.
 */
import { diagMark } from '../../core/diagnostics.ts';
import { t } from '../../i18n/translate.ts';
import type { DaduWalletCore, SessionToken } from '../../platform/wallet-core.ts';
import { toast } from '../../ui/toast.tsx';
import { deriveWith } from './derive-address.ts';
import { PayProblem, type PayRequest } from './pay-action.ts';
import { clearVerifiedPool, markKeyLeaving, removeCoinsFromPool } from './xpub-pool.ts';
import {
  buildGetXpubPoolBody,
  buildXpubLinkBody,
  buildXpubUnlinkBody,
  syncAndVerifyPool,
  XPUB_FAMILIES,
} from './xpub-sharing.ts';

export type OpenVault = { readonly sessionToken: SessionToken; readonly core: DaduWalletCore };

/** Shares the public keys of these coins with the service, and checks the first addresses that it derives. */
export async function doXpubPush(
  request: PayRequest,
  vault: OpenVault,
  coins: readonly string[],
): Promise<void> {
  if (coins.length === 0) throw new PayProblem(t('Select at least one coin to share.'));
  // All keys are exported before anything is sent, so a failed export means that no key is shared.
  await request(buildXpubLinkBody(await exportKeys(vault, coins)));
  // Cancels the mark that removing a coin's last wallet sets; the user now wants this key to be
  // shared.
  for (const coin of coins) markKeyLeaving(coin, false);
  toast(
    t('Public key shared - Pay now generates a fresh receiving address for every payment'),
    'ok',
  );
  // The keys are already shared at this point. If the check fails, the caller gets the error
  // although the success message was shown.
  await doXpubSync(request, vault);
}

/** Reads the service's derived addresses again and checks them. */
export async function doXpubSync(request: PayRequest, vault: OpenVault): Promise<void> {
  const answer: unknown = JSON.parse(await request(buildGetXpubPoolBody()));
  await syncAndVerifyPool(answer, deriveWith(vault.sessionToken, vault.core), Date.now());
}

export async function doXpubClear(request: PayRequest, coins: readonly string[]): Promise<void> {
  await request(buildXpubUnlinkBody(coins));
  // An empty list stands for all coins here and empties the whole pool.
  if (coins.length > 0) removeCoinsFromPool(coins);
  else clearVerifiedPool();
  toast(t('Derived receiving turned off'), 'ok');
}

/** Exports the keys of all chosen coins, or fails if one of them can't be exported. */
async function exportKeys({ core, sessionToken }: OpenVault, coins: readonly string[]) {
  const keys: Record<string, string> = {};
  const failed: string[] = [];
  for (const { id, symbol, coinType, purpose, version } of XPUB_FAMILIES) {
    if (!coins.includes(id)) continue;
    try {
      keys[id] = await core.getExtendedPublicKey(sessionToken, coinType, purpose, version, 0);
    } catch (error) {
      // The loop goes on after a failure, so that the message can name every coin that failed.
      // With two of three exported, the two keys are discarded and the action still fails.
      failed.push(symbol);
      diagMark(`xpub-export-failed ${id} ${String((error as Error)?.message).slice(0, 60)}`);
    }
  }
  const count = Object.keys(keys).length;
  diagMark(`xpub-export total=${coins.length} ok=${count} failed=${failed.length}`);
  if (failed.length === 0) return keys;
  throw new PayProblem(
    t('Could not export {coins}. Unlock your wallet and try again.', { coins: failed.join(', ') }),
  );
}

import { keyStore } from '../platform/key-store.ts';
import { diagMark } from './diagnostics.ts';

/** Every entry stands under this user name. */
export const KEYCHAIN_USER = 'dadu';

const HARDWARE_SERVICES: readonly string[] = [
  'dadu-wallets',
  'dadu-send-outbox',
  'dadu-etransfer-intents',
  'dadu-xpub-pool',
  'dadu-oidc',
  'dadu-nwc',
  'dadu-lnd',
];

/** The entries that belong to the wallet and go with it. */
export const WIPE_KEYCHAIN_SERVICES: readonly string[] = [
  'dadu-wallets',
  'dadu-send-outbox',
  'dadu-etransfer-intents',
  'dadu-xpub-pool',
  'dadu-chain-state',
  'dadu-relay-queue',
  'dadu-etransfer-sent',
  'dadu-etransfer-policy',
  'dadu-outbox-tombstones',
  'dadu-pay-linked',
  'dadu-pay-unlink-queue',
  'dadu-registry',
  'dadu-last-balances',
  'dadu-last-wallet-balances',
  'dadu-bridge-burns',
  'dadu-deposit-notices',
  'dadu-mesh-carry',
  'dadu-chat-drafts',
  'dadu-mesh-chat-outbox',
  'dadu-mesh-chat-carry',
  'dadu-diag',
  'dadu-sso-email',
  'dadu-sso-email-last',
  'dadu-avatar',
  'dadu-nwc',
  'dadu-lnd',
  'dadu-zap-invoices',
];

/** The stored text, or null: absent and unreadable are the same here. */
export async function getSecureJson(service: string): Promise<string | null> {
  try {
    return await keyStore.read(service);
  } catch {
    return null;
  }
}

/** Completes when the write is done, and never fails to its caller. */
export async function setSecureJson(service: string, text: string): Promise<void> {
  await writeEntry(service, text).catch(() => {});
}

/** Like `setSecureJson` for a caller who must know: rejects when nothing was stored. */
export function writeEntry(service: string, text: string): Promise<void> {
  if (!HARDWARE_SERVICES.includes(service)) return keyStore.write(service, KEYCHAIN_USER, text);
  return keyStore.write(service, KEYCHAIN_USER, text, {
    hardware: true,
    onHardwareFailure: (error) =>
      diagMark(`keychain:${service} ${String((error as Error)?.message ?? error).slice(0, 60)}`),
  });
}

/** Clears the wallet's entries; what stores hold in memory is the caller's. */
export async function wipeWalletKeychain(): Promise<void> {
  await Promise.allSettled(WIPE_KEYCHAIN_SERVICES.map((service) => keyStore.reset(service)));
}

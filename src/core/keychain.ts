import { keyStore } from '../platform/key-store.ts';
import { diagMark } from './diagnostics.ts';

/** The user name under which the key store keeps every entry. */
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

/** The entries that belong to the wallet and are deleted with it. */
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
  'dadu-taken-off',
  'dadu-bridge-burns',
  'dadu-deposit-notices',
  'dadu-fiat-orders',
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

/** Reads a stored text. Null if there is none or if it can't be read. */
export async function getSecureJson(service: string): Promise<string | null> {
  try {
    return await keyStore.read(service);
  } catch {
    return null;
  }
}

/** Writes a text. The promise also resolves when the write fails. */
export async function setSecureJson(service: string, text: string): Promise<void> {
  await writeEntry(service, text).catch(() => {});
}

/** Like `setSecureJson`, but rejects when the write fails. */
export function writeEntry(service: string, text: string): Promise<void> {
  if (!HARDWARE_SERVICES.includes(service)) return keyStore.write(service, KEYCHAIN_USER, text);
  return keyStore.write(service, KEYCHAIN_USER, text, {
    hardware: true,
    onHardwareFailure: (error) =>
      diagMark(`keychain:${service} ${String((error as Error)?.message ?? error).slice(0, 60)}`),
  });
}

/** Deletes the wallet's stored entries. The caller has to clear the stores in memory. */
export async function wipeWalletKeychain(): Promise<void> {
  await Promise.allSettled(WIPE_KEYCHAIN_SERVICES.map((service) => keyStore.reset(service)));
}

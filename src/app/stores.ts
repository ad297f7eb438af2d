/*
 * Lists the stored entries of the app in one table and ties it to the disk. A row says how an
 * entry is loaded into its store, how the store becomes text or parts again, and how to hear of
 * changes. `getPersistence` hands the rows to `keepStores` once and then returns the same object.
 * `forgetWallet` goes through that object too, and also ends the sign-in and wipes the keychain.
 * The order of rows counts for reading, and `writesAfter` counts for writing.
 */
import {
  chainStateToJson,
  clearChainState,
  hydrateChainState,
  subscribeChainState,
} from '../chains/state/chain-state.ts';
import { contactsToJson, hydrateContacts, subscribeContacts } from '../chat/contacts.ts';
import { clearDrafts, draftsToJson, hydrateDrafts, subscribeDrafts } from '../chat/drafts.ts';
import { hydrateRtcQueue, p2pQueue, p2pQueueToText } from '../chat/media/p2p-queue.ts';
import { meshOutbox } from '../chat/mesh-outbox.ts';
import {
  hydratePushState,
  pushStateToJson,
  subscribePush,
} from '../chat/notifications/push-state.ts';
import { chatToParts, hydrateChat, subscribeSavedChat } from '../chat/saved-chat.ts';
import { advancedFlags } from '../core/advanced-flags.ts';
import {
  appsManifestCacheJson,
  hydrateAppsManifest,
  subscribeAppsManifest,
} from '../core/catalogue/manifest.ts';
import { forgetDiag } from '../core/diagnostics.ts';
import { getSecureJson, wipeWalletKeychain, writeEntry } from '../core/keychain.ts';
import {
  eventQueueToParts,
  hydrateEventQueue,
  subscribeEventQueue,
} from '../core/nostr/event-queue.ts';
import type { Store } from '../core/store.ts';
import { hydrateSiteUser, siteUserToJson, subscribeSiteUser } from '../core/web-views/site-user.ts';
import { savedBurns } from '../exchange/bridge/claim/burns.ts';
import { depositNotices } from '../exchange/fiat/deposit-notices.ts';
import { openOrders } from '../exchange/fiat/open-orders.ts';
import {
  hydrateSlippage,
  slippageToText,
  subscribeSlippageBps,
} from '../exchange/slippage/slippage.ts';
import { getCurrency, setCurrency, subscribeCurrency } from '../i18n/currency.ts';
import { getLanguage, setLanguage, subscribeLanguage, t } from '../i18n/translate.ts';
import {
  clearLndNode,
  hydrateLnNode,
  lnNodeToJson,
  subscribeLnNode,
} from '../lightning/lnd/lnd-store.ts';
import {
  clearNwcConnection,
  hydrateNwc,
  nwcToJson,
  subscribeNwc,
} from '../lightning/nwc/nwc-store.ts';
import { sentInvoices } from '../lightning/sent-invoices.ts';
import { meshCarry } from '../mesh/carry.ts';
import { chatCarry } from '../mesh/chat-carry.ts';
import {
  clearOutbox,
  hydrateOutbox,
  hydrateTombstones,
  outboxToJson,
  subscribeOutbox,
  tombstonesToJson,
} from '../outbox/engine/outbox.ts';
import {
  clearRelay,
  hydrateRelay,
  relayToJson,
  subscribeRelay,
} from '../outbox/relay/relay-queue.ts';
import {
  clearLinkage,
  hydratePayLinkage,
  payLinkageToJson,
  subscribePayLinkage,
} from '../pay/account/pay-linkage.ts';
import { knownBackup } from '../pay/account/registry-backup-known.ts';
import {
  clearUnlinkQueue,
  hydrateUnlinkQueue,
  subscribeUnlinkQueue,
  unlinkQueueToJson,
} from '../pay/account/unlink-queue.ts';
import {
  clearVerifiedPool,
  hydrateVerifiedPool,
  subscribeVerifiedPool,
  verifiedPoolToJson,
} from '../pay/account/xpub-pool.ts';
import {
  clearEtransferStore,
  etransferStoreToJson,
  hydrateEtransferStore,
  subscribeEtransferStore,
} from '../pay/etransfer/etransfer-store.ts';
import { releasePolicy } from '../pay/etransfer/release/release-policy.ts';
import { keyStore } from '../platform/key-store.ts';
import { NO_ROOM } from '../platform/storage/no-room.ts';
import { hydrateSocial, socialToJson, subscribeSavedSocial } from '../social/saved-social.ts';
import { toast } from '../ui/toast.tsx';
import {
  customTokensJson,
  hydrateCustomTokens,
  subscribeCustomTokens,
} from '../wallet/custom-tokens.ts';
import { hiddenNfts, hiddenTokens } from '../wallet/detected/hidden-list.ts';
import {
  clearLastGood,
  clearWalletLastGood,
  hydrateLastGood,
  hydrateWalletLastGood,
  lastGoodToJson,
  subscribeLastGood,
  subscribeWalletLastGood,
  walletLastGoodToJson,
} from '../wallet/last-good.ts';
import { hydratePrices, pricesToJson, subscribePrices } from '../wallet/prices.ts';
import {
  clearWalletRegistry,
  hydrateWalletRegistry,
  registryToJson,
  subscribeWalletRegistry,
} from '../wallet/registry.ts';
import {
  clearTakenOff,
  hydrateTakenOff,
  subscribeTakenOff,
  takenOffToJson,
} from '../wallet/taken-off.ts';
import { whenFirstScreenIsThere } from './first-screen.ts';
import { keepStores, type PartedRow, type Persistence, type StoreRow } from './persistence.ts';
import { isKeepWalletRead } from './shell/keep-wallet.ts';
import { endSession } from './sign-in/account-session.ts';
import {
  avatarKey,
  hydrateLogoutDue,
  isLogoutDue,
  logoutDueToJson,
  signInEmail,
} from './signed-in.ts';

/** Every stored entry, in the order in which they are read. Each new store needs a row here. */
export const STORES: readonly (StoreRow | PartedRow)[] = [
  bareText('dadu-avatar', avatarKey),
  bareText('dadu-sso-email', signInEmail),
  {
    service: 'dadu-sso-logout',
    load: hydrateLogoutDue,
    loadsAbsent: true,
    keepsAsRead: true,
    toText: logoutDueToJson,
    subscribe: isLogoutDue.subscribe,
  },
  {
    service: 'dadu-sso-certain',
    load: hydrateSiteUser,
    loadsAbsent: true,
    keepsAsRead: true,
    toText: siteUserToJson,
    subscribe: subscribeSiteUser,
  },
  {
    service: 'dadu-wallets',
    load: hydrateWalletRegistry,
    toText: registryToJson,
    subscribe: subscribeWalletRegistry,
    clear: clearWalletRegistry,
  },
  { service: 'dadu-registry', keepsAsRead: true, ...knownBackup, clear: knownBackup.reset },
  {
    service: 'dadu-pay-linked',
    load: hydratePayLinkage,
    toText: payLinkageToJson,
    subscribe: subscribePayLinkage,
    clear: clearLinkage,
  },
  {
    service: 'dadu-pay-unlink-queue',
    load: hydrateUnlinkQueue,
    toText: unlinkQueueToJson,
    subscribe: subscribeUnlinkQueue,
    clear: clearUnlinkQueue,
  },
  {
    service: 'dadu-xpub-pool',
    load: hydrateVerifiedPool,
    keepsAsRead: true,
    toText: verifiedPoolToJson,
    subscribe: subscribeVerifiedPool,
    clear: clearVerifiedPool,
  },
  {
    service: 'dadu-push',
    load: hydratePushState,
    toText: pushStateToJson,
    subscribe: subscribePush,
  },
  {
    service: 'dadu-custom-tokens',
    load: hydrateCustomTokens,
    toText: customTokensJson,
    subscribe: subscribeCustomTokens,
  },
  {
    service: 'dadu-hidden-tokens',
    load: hiddenTokens.hydrate,
    toText: hiddenTokens.toText,
    subscribe: hiddenTokens.subscribe,
  },
  {
    service: 'dadu-taken-off',
    load: hydrateTakenOff,
    toText: takenOffToJson,
    subscribe: subscribeTakenOff,
    clear: clearTakenOff,
  },
  {
    service: 'dadu-nft-hidden',
    load: hiddenNfts.hydrate,
    toText: hiddenNfts.toText,
    subscribe: hiddenNfts.subscribe,
  },
  {
    service: 'dadu-currency',
    isBareText: true,
    // By its type the text may be null, but `setCurrency` gets a string, so null is passed on as
    // an empty one. Which currency then applies is decided there, not in this table.
    load: (text: string | null) => setCurrency(text ?? ''),
    toText: getCurrency,
    subscribe: subscribeCurrency,
  },
  {
    service: 'dadu-language',
    isBareText: true,
    // Null is turned into an empty string as for the currency, and `setLanguage` decides what that
    // means.
    load: (text: string | null) => setLanguage(text ?? ''),
    toText: getLanguage,
    subscribe: subscribeLanguage,
  },
  {
    service: 'dadu-swap-slippage',
    isBareText: true,
    load: hydrateSlippage,
    toText: slippageToText,
    subscribe: subscribeSlippageBps,
  },
  { service: 'dadu-bridge-burns', ...savedBurns, clear: savedBurns.reset },
  { service: 'dadu-deposit-notices', ...depositNotices, clear: depositNotices.reset },
  { service: 'dadu-fiat-orders', ...openOrders, clear: openOrders.reset },
  { service: 'dadu-advanced', ...advancedFlags },
  { service: 'dadu-keep-wallet', ...isKeepWalletRead },
  {
    service: 'dadu-apps-manifest',
    load: hydrateAppsManifest,
    toText: appsManifestCacheJson,
    subscribe: subscribeAppsManifest,
  },
  {
    service: 'dadu-nostr-cache',
    load: hydrateChat,
    toParts: chatToParts,
    subscribe: subscribeSavedChat,
    // A message that is in neither of these queues counts as sent, so the queues are written first.
    writesAfter: ['dadu-event-queue', 'dadu-p2p-outbox'],
  },
  {
    service: 'dadu-contacts',
    load: hydrateContacts,
    toText: contactsToJson,
    subscribe: subscribeContacts,
  },
  {
    service: 'dadu-chat-drafts',
    load: hydrateDrafts,
    keepsAsRead: true,
    toText: draftsToJson,
    subscribe: subscribeDrafts,
    // A draft may be deleted only after its message was stored.
    writesAfter: ['dadu-nostr-cache'],
    clear: clearDrafts,
  },
  { service: 'dadu-mesh-chat-outbox', keepsAsRead: true, ...meshOutbox, clear: meshOutbox.reset },
  { service: 'dadu-mesh-chat-carry', keepsAsRead: true, ...chatCarry, clear: chatCarry.reset },
  { service: 'dadu-mesh-carry', keepsAsRead: true, ...meshCarry, clear: meshCarry.reset },
  {
    service: 'dadu-event-queue',
    load: hydrateEventQueue,
    toParts: eventQueueToParts,
    subscribe: subscribeEventQueue,
  },
  {
    service: 'dadu-social-cache',
    load: hydrateSocial,
    toText: socialToJson,
    subscribe: subscribeSavedSocial,
  },
  {
    service: 'dadu-p2p-outbox',
    load: hydrateRtcQueue,
    toText: p2pQueueToText,
    subscribe: p2pQueue.subscribe,
  },
  {
    service: 'dadu-last-balances',
    load: hydrateLastGood,
    keepsAsRead: true,
    toText: lastGoodToJson,
    subscribe: subscribeLastGood,
    clear: clearLastGood,
  },
  {
    service: 'dadu-last-wallet-balances',
    load: hydrateWalletLastGood,
    keepsAsRead: true,
    toText: walletLastGoodToJson,
    subscribe: subscribeWalletLastGood,
    clear: clearWalletLastGood,
  },
  {
    service: 'dadu-chain-state',
    load: hydrateChainState,
    keepsAsRead: true,
    toText: chainStateToJson,
    subscribe: subscribeChainState,
    clear: clearChainState,
  },
  {
    service: 'dadu-relay-queue',
    load: hydrateRelay,
    toText: relayToJson,
    subscribe: subscribeRelay,
    clear: clearRelay,
  },
  {
    service: 'dadu-send-outbox',
    load: hydrateOutbox,
    loadsAbsent: true,
    toText: outboxToJson,
    subscribe: subscribeOutbox,
    clear: clearOutbox,
  },
  {
    service: 'dadu-outbox-tombstones',
    load: hydrateTombstones,
    loadsAbsent: true,
    toText: tombstonesToJson,
    subscribe: subscribeOutbox,
    clear: clearOutbox,
  },
  {
    service: 'dadu-etransfer-intents',
    load: hydrateEtransferStore,
    keepsAsRead: true,
    toText: etransferStoreToJson,
    subscribe: subscribeEtransferStore,
    clear: clearEtransferStore,
    // A payment that is still in the outbox could be sent again, although its transfer is shown as cancelled.
    writesAfter: ['dadu-send-outbox', 'dadu-outbox-tombstones'],
  },
  {
    service: 'dadu-etransfer-policy',
    keepsAsRead: true,
    ...releasePolicy,
    clear: releasePolicy.reset,
  },
  {
    service: 'dadu-nwc',
    load: hydrateNwc,
    toText: nwcToJson,
    subscribe: subscribeNwc,
    clear: clearNwcConnection,
  },
  {
    service: 'dadu-lnd',
    load: hydrateLnNode,
    toText: lnNodeToJson,
    subscribe: subscribeLnNode,
    clear: clearLndNode,
  },
  { service: 'dadu-zap-invoices', keepsAsRead: true, ...sentInvoices, clear: sentInvoices.reset },
  {
    service: 'dadu-last-prices',
    load: hydratePrices,
    keepsAsRead: true,
    toText: pricesToJson,
    subscribe: subscribePrices,
  },
];

/**
 * Null until `getPersistence` is first called, and never set back, so all callers share one
 * object. Importing this file doesn't call `keepStores`. That is why `TestPhone` can take `STORES`
 * from here and hand some of the rows to `keepStores` with a disk of its own.
 */
let persistence: Persistence | null = null;

/** The first call loads all stores. From then on every change is saved, as long as the app runs. */
export function getPersistence(): Persistence {
  // The variable is filled in the same synchronous step in which it is checked, so two callers
  // can't create two objects. The names in `writesAfter` must be services of other rows and
  // mustn't form a circle, or entries would wait for each other. An example of a chain:
  // 'dadu-event-queue' and 'dadu-p2p-outbox' come first, then 'dadu-nostr-cache', then
  // 'dadu-chat-drafts'. If the app dies in the middle of it, the draft is still on the disk.
  persistence ??= keepStores(STORES, {
    write: writeEntry,
    // The text is translated when the toast is shown, not when the stores are set up. At setup the
    // saved language may not have been loaded yet.
    onFull: () => toast(t(NO_ROOM), 'error'),
    whenPartsMayLoad: whenFirstScreenIsThere,
  });
  return persistence;
}

/**
 * After the wallet was erased: deletes its data from the disk and from memory, and ignores reads that still
 * run.
 */
export function forgetWallet(isNewUser: boolean): void {
  // Nothing in this function is awaited, so it returns while the deletions still run. A rejected
  // reset of the key store is ignored and doesn't keep the steps below from running. Their order
  // matters: `endSignIn` has to ask for the saved e-mail before `wipeWalletKeychain` is called at
  // the end.
  keyStore.reset('dadu-oidc').catch(() => {});
  // A new user who has just signed in must stay signed in.
  if (!isNewUser) void endSignIn();
  // This goes through the persistence object instead of calling each `clear` here, as that object
  // also knows which reads are still running. If there is none yet, the call creates it first.
  // `clearOutbox` stands in two rows, so it must bear being called twice.
  getPersistence().forgetWallet();
  forgetDiag();
  // The rows and the wiped services have to agree: a test requires that a row has `clear` exactly
  // if its service is in `WIPE_KEYCHAIN_SERVICES`. 'dadu-wallets' has one, for example, and
  // 'dadu-contacts' has none. Whoever adds a row with wallet data must change both places.
  void wipeWalletKeychain();
}

/** Signs out at the accounts site, which would otherwise sign in the next user as the former one. */
async function endSignIn(): Promise<void> {
  // An async function runs in step with its caller up to its first `await`. So this read has been
  // requested by the time `forgetWallet` goes on to the wipe, although the answer comes later. An
  // `await` placed before this line would break that order.
  const email = getSecureJson('dadu-sso-email'); // read before the entry is erased
  // The address itself isn't used. It only shows that somebody had signed in, and without one
  // there is no session to end.
  if (await email) endSession();
}

/** A store whose text is saved unchanged, not as JSON. Null deletes the entry. */
function bareText(service: string, store: Store<string | null>): StoreRow {
  // Builds a whole row from a plain `Store`, which has no functions for loading, text or clearing
  // of its own. `get` and `subscribe` are handed over detached from the store, so they mustn't
  // depend on `this`. As the row always has a `clear`, its service must also be in
  // `WIPE_KEYCHAIN_SERVICES`, or the test of this table fails.
  return {
    service,
    isBareText: true,
    // An empty text counts as no value: '' and null both become null, while 'abc' stays 'abc'.
    // Readers of the store thus meet a single form of "nothing" after loading.
    load: (text) => store.set(text || null),
    keepsAsRead: true,
    toText: store.get,
    subscribe: store.subscribe,
    // Sets the same value that loading an empty text gives, so a cleared store looks like one that
    // never had an entry.
    clear: () => store.set(null),
  };
}

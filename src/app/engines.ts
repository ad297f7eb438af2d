/*
 * Lists the background engines of the app and knows how to start each one. A start loads the
 * engine's code through a dynamic import, where stored data matters waits until persistence has
 * read it, and only then sets the engine going. What it resolves to is the function that ends the
 * engine again, so whoever starts one has to keep that function. Engines marked 'while open'
 * receive the session token and accounts of the unlocked wallet, the others start without them.
 * Where a feature isn't configured, the start resolves to an end that does nothing.
 */
import { canBuyReviv } from '../exchange/fiat/services.ts';
import type { SessionToken } from '../platform/wallet-core.ts';
import { walletCore } from '../platform/wallet-core.ts';
import { settings } from '../settings.ts';
import { type AccountMap, evmAddress } from '../wallet/accounts.ts';
import { signInCount, signInEmail } from './signed-in.ts';
import { getPersistence } from './stores.ts';

/** The data of an unlocked wallet, as engines get it. */
export type OpenWallet = {
  /**
   * Handed over once, at the start. An engine sees a different token only if it is started again.
   */
  readonly sessionToken: SessionToken;
  readonly accounts: AccountMap;
};

/** Stops an engine. Nothing that it has started may go on afterwards. */
export type End = () => void;

/** A background engine. Its code is loaded when it starts. */
export type Engine =
  | { readonly name: string; readonly runs: 'always'; readonly start: () => Promise<End> }
  | {
      readonly name: string;
      /**
       * Tells the two shapes apart. Code that hasn't checked this field must pass a wallet to
       * `start`, which an engine that always runs simply ignores.
       */
      readonly runs: 'while open';
      /**
       * The end is known only once the promise resolves. If the wallet is locked during a start,
       * the caller has to wait for the end and call it then.
       */
      readonly start: (wallet: OpenWallet) => Promise<End>;
    };

/** All background engines. Some always run, the others while the wallet is unlocked. */
export const ENGINES: readonly Engine[] = [
  {
    name: 'send outbox',
    runs: 'while open',
    async start({ sessionToken }) {
      const { driveOutboxPump } = await import('../outbox/engine/drive-pump.ts');
      const { warmForEntry } = await import('../outbox/hand-off/hand-offs.ts');
      const { askBeforeSending } = await import('../outbox/engine/still-wanted.ts');
      const { refuseTakenBack } = await import('../pay/etransfer/release/last-look.ts');
      const { askPay } = await import('../core/web-views/ask-pay.tsx');
      await getPersistence().whenRead('dadu-etransfer-intents');
      // Without a stored record, tokens that were burnt on a bridge could never be claimed.
      const kept = ['dadu-send-outbox', 'dadu-bridge-burns'];
      // True only if both stores report success: results of true and false give false, and a
      // rejection rejects the whole call. `saved` is passed to `map` without its object, so it
      // must work without `this` and ignore the index and array that `map` adds.
      const saved = async () =>
        (await Promise.all(kept.map(getPersistence().saved))).every(Boolean);
      // The pump resends unanswered payments at once, and a transfer may have been cancelled meanwhile.
      const stopAsking = askBeforeSending((purpose) => refuseTakenBack(purpose, askPay));
      const stop = driveOutboxPump({ sessionToken, walletCore, saved }, warmForEntry);
      return () => {
        // The reverse of the starting order: the check for cancelled transfers stays in place
        // until the pump has been told to stop.
        stop();
        stopAsking();
      };
    },
  },
  {
    name: 'payments of others',
    runs: 'while open',
    async start() {
      const { driveRelayPump } = await import('../outbox/relay/pump-relay.ts');
      await getPersistence().whenRead('dadu-relay-queue');
      return driveRelayPump();
    },
  },
  {
    name: 'network watch',
    runs: 'while open',
    async start() {
      const { watchNetwork } = await import('../outbox/engine/find-network.ts');
      return watchNetwork();
    },
  },
  {
    name: 'balances',
    runs: 'while open',
    async start() {
      const { followMoney } = await import('../wallet/follow-money.ts');
      return followMoney();
    },
  },
  {
    name: 'deposits of bought REVIV',
    runs: 'always',
    async start() {
      // Checked before the import, so the code for deposit notices isn't even loaded where REVIV
      // can't be bought.
      if (!canBuyReviv) return () => {};
      const { sendDepositNotices } = await import('../exchange/fiat/send-deposit-notices.ts');
      await getPersistence().whenRead('dadu-deposit-notices');
      return sendDepositNotices();
    },
  },
  {
    name: 'chat',
    runs: 'always',
    async start() {
      const { runChat } = await import('../chat/engine/run-chat.ts');
      await whenChatRead();
      return runChat(() => getPersistence().saved('dadu-nostr-cache'));
    },
  },
  {
    name: 'open chat',
    runs: 'while open',
    async start({ sessionToken }) {
      const { openChat } = await import('../chat/engine/run-chat.ts');
      await whenChatRead();
      return openChat(sessionToken);
    },
  },
  {
    name: 'chat files',
    runs: 'while open',
    async start({ sessionToken }) {
      const { runTransfers } = await import('../chat/media/run-transfers.ts');
      await whenChatRead();
      // Asks for the persistence at each call, so the engine learns the state of the event queue
      // at that moment, not at its start.
      const savedMessages = () => getPersistence().saved('dadu-event-queue');
      return runTransfers({ sessionToken, savedMessages });
    },
  },
  {
    name: 'square',
    runs: 'always',
    async start() {
      const { runSocial } = await import('../social/engine/run-social.ts');
      await whenSocialRead();
      return runSocial();
    },
  },
  {
    name: 'open square',
    runs: 'while open',
    async start({ sessionToken }) {
      const { openSocial } = await import('../social/engine/run-social.ts');
      await whenSocialRead();
      return openSocial(sessionToken);
    },
  },
  {
    name: 'pay account',
    runs: 'while open',
    async start({ sessionToken }) {
      // Both are needed. The check also narrows `walletCore`, so that it can be passed on as
      // `core` below.
      if (!settings.payOrigin || !walletCore) return () => {};
      const { runPayAccount } = await import('../pay/account/run-pay-account.ts');
      // The reads are awaited together. If one of them rejects, the start rejects and the account
      // engine doesn't run.
      await Promise.all(PAY_STORES.map(getPersistence().whenRead));
      return runPayAccount({ sessionToken, core: walletCore, user: payUser });
    },
  },
  {
    name: 'lightning payments',
    runs: 'while open',
    async start({ sessionToken }) {
      const { openPaymentSession } = await import('../lightning/payment-session.ts');
      await getPersistence().whenRead('dadu-zap-invoices');
      return openPaymentSession(sessionToken, () => getPersistence().saved('dadu-zap-invoices'));
    },
  },
  {
    name: 'e-transfers',
    runs: 'while open',
    async start({ accounts }) {
      if (!settings.payOrigin) return () => {};
      const { runEtransferWake } = await import('../pay/etransfer/release/wake.ts');
      await Promise.all(ETRANSFER_STORES.map(getPersistence().whenRead));
      return runEtransferWake({
        address: evmAddress(accounts),
        user: payUser,
        saved: () => getPersistence().saved('dadu-etransfer-intents'),
      });
    },
  },
  {
    name: 'claims in chats',
    runs: 'while open',
    async start({ sessionToken, accounts }) {
      if (!settings.payOrigin) return () => {};
      const { wakeNow } = await import('../pay/etransfer/release/wake.ts');
      const { followClaims } = await import('../pay/gifts/follow-claims.ts');
      const { tellClaims } = await import('../pay/etransfer/claim/tell-claims.ts');
      // Both parts start only after the chats and the transfer intents were read, since one wait
      // covers them together.
      await Promise.all([whenChatRead(), getPersistence().whenRead('dadu-etransfer-intents')]);
      const ends = [followClaims(wakeNow), tellClaims(sessionToken, evmAddress(accounts))];
      return () => {
        for (const end of ends) end();
      };
    },
  },
  {
    name: 'message notifications',
    runs: 'always',
    async start() {
      const { announceMessages } = await import('../chat/notifications/announce-messages.ts');
      await Promise.all([whenChatRead(), getPersistence().whenRead('dadu-push')]);
      return announceMessages();
    },
  },
  {
    name: 'push switched off',
    runs: 'always',
    async start() {
      const { keepPushOff } = await import('../chat/notifications/push.ts');
      await getPersistence().whenRead('dadu-push');
      return keepPushOff();
    },
  },
  {
    name: 'push registration',
    runs: 'while open',
    async start({ sessionToken }) {
      const { renewPush } = await import('../chat/notifications/push.ts');
      const { vaultChatCrypto } = await import('../core/nostr/chat-signer.ts');
      await getPersistence().whenRead('dadu-push');
      // A variable of its own, because the callback below reads it whenever it is called. The end
      // can thus take the token away from a renewal that is still under way.
      let token = sessionToken;
      // Not awaited, so the end is available at once. A failed renewal is dropped and doesn't make
      // the start fail.
      renewPush(vaultChatCrypto(() => token)).catch(() => {});
      return () => {
        token = '';
      };
    },
  },
];

/**
 * Declared after the table that uses it, which works because the name is read only when a start
 * runs. Starting an engine while this module is still being evaluated could throw.
 */
const PAY_STORES = [
  'dadu-wallets',
  'dadu-registry',
  'dadu-pay-linked',
  'dadu-pay-unlink-queue',
  'dadu-xpub-pool',
];
const ETRANSFER_STORES = ['dadu-etransfer-intents', 'dadu-etransfer-policy', 'dadu-sso-email'];

/**
 * Looks like a single store to the engines: the value is the email alone, but listeners also hear
 * of changes to the sign-in count. A listener may therefore be called although `get` returns the
 * same email as before.
 */
const payUser = {
  get: signInEmail.get,
  subscribe(listener: () => void): End {
    // If the email and the count both change, the listener runs for each of them, so it must
    // tolerate repeated calls.
    const ends = [signInEmail.subscribe(listener), signInCount.subscribe(listener)];
    return () => {
      for (const end of ends) end();
    };
  },
};

/**
 * 'dadu-event-queue' is awaited for the square as well, so `whenRead` gets asked for the same
 * store by several engines.
 */
const CHAT_STORES = [
  'dadu-nostr-cache',
  'dadu-contacts',
  'dadu-chat-drafts',
  'dadu-mesh-chat-outbox',
  'dadu-event-queue',
  'dadu-p2p-outbox',
];

/**
 * Waits until the stored feed was read. If the engine started earlier, the late read would bring back data
 * of a former user, and unsent events would be lost.
 */
const whenSocialRead = () =>
  Promise.all(['dadu-social-cache', 'dadu-event-queue'].map(getPersistence().whenRead));

/** Waits until the stored chats were read. A late read would bring back data of a former user. */
const whenChatRead = () => Promise.all(CHAT_STORES.map(getPersistence().whenRead));

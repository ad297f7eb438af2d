import { gateOpen } from '../../core/gates.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import {
  clearEventQueue,
  enqueueEvent,
  getEventQueue,
  type QueuedEvent,
} from '../../core/nostr/event-queue.ts';
import { eventHashValid, type NostrEvent } from '../../core/nostr/events.ts';
import { QueueSender } from '../../core/nostr/queue-sender.ts';
import { RelayClient, type RelayStatus } from '../../core/nostr/relay-client.ts';
import { signRelayAuth } from '../../core/nostr/sign.ts';
import { createStore } from '../../core/store.ts';
import { withLimit } from '../../core/with-limit.ts';
import { settings } from '../../settings.ts';
import { getChatState, setChatOwner } from '../chat-store.ts';
import { clearContacts } from '../contacts.ts';
import { clearDrafts } from '../drafts.ts';
import { isWrapHandled } from '../inbox.ts';
import { appendIncoming } from '../incoming.ts';
import { meshOutbox, meshOutboxDrop, meshOutboxPush } from '../mesh-outbox.ts';
import { refileSent } from './refile-sent.ts';
import { RelayInbox } from './relay-inbox.ts';
import { isTooOld, renewOldWraps } from './renew-wraps.ts';
import { tellGroups } from './tell-groups.ts';
import { WrapOpener } from './wrap-opener.ts';

export type ChatEngineHooks = {
  /** Called with the owner's public key at every unlock. */
  readonly onOwner?: (ownKey: string) => void;
  /** Resolves once the current conversations are on the disk. */
  readonly whenSaved?: () => Promise<unknown>;
};

type Line = { readonly relay: RelayClient; readonly inbox: RelayInbox };

const POLL_MS = 1_800_000;
/** How long a message waits until it is stored. It is then sent anyway: the disk may be full or slow. */
const LONGEST_SAVING_MS = 2000;

/** Connects the messenger to the relays: received messages are filed, and the owner's messages are sent. */
export class ChatEngine {
  private lines: readonly Line[] = [];
  private crypto: ChatCrypto | null = null;
  private hooks: ChatEngineHooks = {};
  private running = false;
  /** The public key whose wraps are requested from the relays. */
  private inboxKey: string | null = null;
  /** Messages that were still waiting to be sent at the start; null once they are in their conversations. */
  private leftOver: readonly QueuedEvent[] | null = null;
  /**
   * Ids of wraps that aren't sent yet, because their message isn't on the disk. If the app ended now, a
   * sent message would be missing in its conversation.
   */
  private readonly unsaved = new Set<string>();
  private renewing: Promise<void> | null = null;
  /** Stops `tellGroups`. */
  private stopTelling: () => void = () => {};
  private pollTimer: ReturnType<typeof setInterval> | undefined;
  private readonly status = createStore<readonly string[]>([]);
  private readonly heldCount = createStore(0);
  private readonly opener = new WrapOpener({
    isHandled: isWrapHandled,
    file: appendIncoming,
    onHeld: () => this.heldCount.set(this.heldCount.get() + 1),
  });
  private readonly sender = new QueueSender({
    getRelays: () => this.lines.map(({ relay }) => relay),
    isTooOld: (entry) => isTooOld(entry) || this.unsaved.has(entry.event.id),
    renew: (refused) => this.renewWraps(refused),
  });

  isRunning(): boolean {
    return this.running;
  }

  /** The address and the connection status of each relay. */
  readonly statuses = this.status.get;
  readonly subscribeStatuses = this.status.subscribe;
  /** Calls back when a message arrives while the wallet is locked. */
  readonly subscribeHeld = this.heldCount.subscribe;

  /** Starts or stops the engine, depending on whether the feature is on. */
  syncGate(crypto: ChatCrypto, hooks?: ChatEngineHooks): void {
    if (gateOpen('chat')) this.start(crypto, hooks);
    else this.stop();
  }

  /** Starts the engine. If the wallet is still locked, received wraps wait until `adoptOwner`. */
  start(crypto: ChatCrypto, hooks: ChatEngineHooks = {}): void {
    this.crypto = crypto;
    this.hooks = hooks;
    if (this.running) return;
    this.running = true;
    this.leftOver = [...getEventQueue().values()];
    this.lines = settings.relays.map((url) => this.createLine(url));
    this.noteStatus();
    void this.subscribeOnce();
    this.pollTimer = setInterval(() => {
      for (const { inbox } of this.lines) inbox.lookIfOverdue();
      void this.subscribeOnce();
    }, POLL_MS);
  }

  stop(): void {
    this.running = false;
    clearInterval(this.pollTimer);
    this.inboxKey = null;
    this.sender.stop();
    this.pause();
    this.opener.clear();
    for (const { relay } of this.lines) relay.close();
    this.lines = [];
    this.noteStatus();
  }

  /**
   * Called when the wallet was opened: its key becomes the chat's owner, and waiting wraps are opened. A
   * former owner's data is deleted. Otherwise his contacts would be published as the new owner's.
   */
  async adoptOwner(): Promise<void> {
    const { crypto } = this;
    if (!this.running || !crypto) return;
    const ownKey = await crypto.myPubkey().catch(() => null);
    if (!ownKey || !this.running) return;
    const former = getChatState().owner;
    if (setChatOwner(ownKey) && former) {
      clearContacts();
      clearDrafts();
      meshOutbox.reset();
      clearEventQueue();
      if (this.inboxKey !== ownKey) this.opener.clear();
      // Subscribe again: the relays were asked only for wraps since the former owner's cursor.
      this.inboxKey = null;
    }
    await this.refile(crypto);
    if (!this.running) return;
    this.opener.resume(crypto);
    this.stopTelling();
    this.stopTelling = tellGroups(crypto, (wrap) => this.publish(wrap));
    // Relays send their challenge only once, perhaps while the wallet was locked.
    for (const { relay } of this.lines) relay.answerChallenge();
    if (this.inboxKey !== ownKey) this.subscribeAll(ownKey);
    this.hooks.onOwner?.(ownKey);
  }

  /** Called when the wallet was locked. */
  pause(): void {
    this.stopTelling();
    this.opener.pause();
  }

  /** Called after a push. Live connections bring the message anyway, so only dead ones are replaced. */
  poll(): void {
    this.wake();
    void this.subscribeOnce();
  }

  /** Replaces connections that died while the phone slept or changed its network. */
  wake(): void {
    this.sender.takeNewChance();
    for (const { relay } of this.lines) relay.wake();
  }

  /** Takes a wrap that another phone brought. Resolves to true if it was filed. */
  async ingestExternal(wrap: NostrEvent): Promise<boolean> {
    if (!this.running || !eventHashValid(wrap)) return false;
    return (await this.opener.open(wrap, 'phone', true)) === 'filed';
  }

  /** Sends a gift wrap, and stores it until a relay has accepted it. */
  publish(wrap: NostrEvent): 'sent' | 'offline' {
    meshOutboxPush(wrap, Date.now());
    enqueueEvent(wrap, settings.relays);
    for (const { relay } of this.lines) relay.connect();
    void this.sendSaved(wrap.id);
    return this.lines.some(({ relay }) => relay.getStatus() === 'open') ? 'sent' : 'offline';
  }

  /** Sends a wrap that is only useful now. It isn't stored, and only connected relays get it. */
  signal(wrap: NostrEvent): void {
    for (const { relay } of this.lines) if (relay.getStatus() === 'open') relay.publish(wrap);
  }

  private async sendSaved(id: string): Promise<void> {
    this.unsaved.add(id);
    const saving = Promise.resolve(this.hooks.whenSaved?.());
    await withLimit(saving, LONGEST_SAVING_MS, 'not saved').catch(() => {});
    this.unsaved.delete(id);
    for (const { relay } of this.lines) this.sender.sendTo(relay);
  }

  private async refile(crypto: ChatCrypto): Promise<void> {
    const { leftOver } = this;
    if (!leftOver) return;
    this.leftOver = null;
    await refileSent(crypto, leftOver).catch(() => {
      this.leftOver = leftOver;
    });
  }

  private createLine(url: string): Line {
    const relay: RelayClient = new RelayClient(url, {
      onEvent: (event, subscriptionId) => void inbox.takeEvent(event, subscriptionId),
      onRequest: (subscriptionId) => inbox.takeRequest(subscriptionId),
      onEose: (subscriptionId) => inbox.takeEose(subscriptionId),
      onClosed: (subscriptionId) => inbox.takeClosed(subscriptionId),
      onNotice: () => inbox.takeNotice(),
      onStatus: (status) => this.takeStatus(inbox, status),
      onLogin: () => inbox.endReading(),
      onReady: () => void this.sender.takeReady(relay),
      onPublished: (id) => {
        meshOutboxDrop([id]);
        this.sender.takeAnswer(relay, id, true);
      },
      onRejected: (id, reason) => this.sender.takeAnswer(relay, id, false, reason),
      signAuth: async (challenge) => this.crypto && signRelayAuth(this.crypto, challenge, url),
    });
    const inbox: RelayInbox = new RelayInbox({
      relay,
      isCopy: (wrap) => this.opener.isCopy(wrap),
      open: (...wrap) => this.opener.open(...wrap),
      listOpen: () =>
        this.lines.flatMap(({ relay }) => (relay.getStatus() === 'open' ? relay.url : [])),
    });
    return { relay, inbox };
  }

  private takeStatus(inbox: RelayInbox, status: RelayStatus): void {
    if (status !== 'open') inbox.endReading();
    else if (this.inboxKey) inbox.listen(this.inboxKey);
    this.noteStatus();
  }

  private noteStatus(): void {
    this.status.set(
      this.lines.map(({ relay }) => `${relay.url.replace('wss://', '')}: ${relay.getStatus()}`),
    );
  }

  /** Subscribes for the owner's key. A phone without a wallet has none and doesn't connect. */
  private async subscribeOnce(): Promise<void> {
    const ownKey = await this.crypto?.myPubkey().catch(() => null);
    if (ownKey && this.running && this.inboxKey !== ownKey) this.subscribeAll(ownKey);
  }

  private subscribeAll(ownKey: string): void {
    this.inboxKey = ownKey;
    for (const { inbox } of this.lines) inbox.listen(ownKey);
  }

  /** Renews old wraps. Two relays may be ready at once, so there is only one run at a time. */
  private renewWraps(refused: ReadonlySet<string>): Promise<void> {
    const { crypto } = this;
    if (!crypto) return Promise.resolve();
    this.renewing ??= renewOldWraps(crypto, refused)
      .catch(() => {})
      .finally(() => {
        this.renewing = null;
      });
    return this.renewing;
  }
}

export const chatEngine = new ChatEngine();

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
  /** Hears the owner's key at every unlock. */
  readonly onOwner?: (ownKey: string) => void;
  /** Settles once the conversations are on the disk as they are now. */
  readonly whenSaved?: () => Promise<unknown>;
};

type Line = { readonly relay: RelayClient; readonly inbox: RelayInbox };

const POLL_MS = 1_800_000;
const DAY_MS = 86_400_000;
/** A disk that is full or slow keeps no message back. */
const LONGEST_SAVING_MS = 2000;

/** The messenger's link to the relays: what comes for the owner is filed, what he sends goes out. */
export class ChatEngine {
  private lines: readonly Line[] = [];
  private crypto: ChatCrypto | null = null;
  private hooks: ChatEngineHooks = {};
  private running = false;
  /** Whose wraps the relays are asked for. */
  private inboxKey: string | null = null;
  /** What waited to be sent at the start; null once it stands in its conversations. */
  private leftOver: readonly QueuedEvent[] | null = null;
  /** What no relay may get yet: should the app end now, it could be in no conversation. */
  private readonly unsaved = new Set<string>();
  private renewing: Promise<void> | null = null;
  /** Ends what groups are told of. */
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

  /** One line for each relay: its address and how the connection is. */
  readonly statuses = this.status.get;
  readonly subscribeStatuses = this.status.subscribe;
  /** Calls back when something comes while the wallet is locked. */
  readonly subscribeHeld = this.heldCount.subscribe;

  /** Runs as long as the feature is on. */
  syncGate(crypto: ChatCrypto, hooks?: ChatEngineHooks): void {
    if (gateOpen('chat')) this.start(crypto, hooks);
    else this.stop();
  }

  /** The wallet may still be locked: wraps then wait until `adoptOwner`. */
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
   * The wallet was opened: its key becomes the chat's owner, and what waited is opened. What belongs to
   * another owner goes, else the phone's next one would publish those contacts as his own.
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
      // The relays were asked from where the former owner had got to.
      this.inboxKey = null;
    }
    await this.refile(crypto);
    if (!this.running) return;
    this.opener.resume(crypto);
    this.stopTelling();
    this.stopTelling = tellGroups(crypto, (wrap) => this.publish(wrap));
    // Relays ask only once, perhaps while the wallet was locked.
    for (const { relay } of this.lines) relay.answerChallenge();
    if (this.inboxKey !== ownKey) this.subscribeAll(ownKey);
    this.hooks.onOwner?.(ownKey);
  }

  /** The wallet was locked. */
  pause(): void {
    this.stopTelling();
    this.opener.pause();
  }

  /** Something has come for the user: the open lines bring it, unless they died without a word. */
  poll(): void {
    this.wake();
    void this.subscribeOnce();
  }

  /** Replaces connections that died while the phone slept or changed its network. */
  wake(): void {
    this.sender.takeNewChance();
    for (const { relay } of this.lines) relay.wake();
  }

  /** Takes a wrap that came from another phone; true once it was filed. */
  async ingestExternal(wrap: NostrEvent): Promise<boolean> {
    if (!this.running || !eventHashValid(wrap)) return false;
    return (await this.opener.open(wrap, 'phone', true)) === 'filed';
  }

  /** Sends a gift wrap, and keeps it until a relay has accepted it. */
  publish(wrap: NostrEvent): 'sent' | 'offline' {
    meshOutboxPush(wrap, Date.now());
    enqueueEvent(wrap, settings.relays);
    for (const { relay } of this.lines) relay.connect();
    void this.sendSaved(wrap.id);
    return this.lines.some(({ relay }) => relay.getStatus() === 'open') ? 'sent' : 'offline';
  }

  /** Sends a wrap that is worth something only now, to whoever is connected. */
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
      isItsDay: () =>
        settings.relays[Math.floor(Date.now() / DAY_MS) % settings.relays.length] === url,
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

  /** A phone without a wallet has no key to ask for, and connects to nobody. */
  private async subscribeOnce(): Promise<void> {
    const ownKey = await this.crypto?.myPubkey().catch(() => null);
    if (ownKey && this.running && this.inboxKey !== ownKey) this.subscribeAll(ownKey);
  }

  private subscribeAll(ownKey: string): void {
    this.inboxKey = ownKey;
    for (const { inbox } of this.lines) inbox.listen(ownKey);
  }

  /** One at a time: two relays may be ready at once. */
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

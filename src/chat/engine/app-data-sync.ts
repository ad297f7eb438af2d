import { msSince } from '../../core/ms-since.ts';
import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { RelayClient } from '../../core/nostr/relay-client.ts';
import { signRelayAuth } from '../../core/nostr/sign.ts';
import { nowSec } from '../../core/now-sec.ts';
import { settings } from '../../settings.ts';
import { getChatState, mergeReadAt, subscribeChat } from '../chat-store.ts';
import { getContactsState, replaceAllContacts, subscribeContacts } from '../contacts.ts';
import {
  blobText,
  contactsBlobFrom,
  fitsRelays,
  mergeContactsBlob,
  parseContactsBlob,
  parseReadAtBlob,
  readAtBlobFrom,
} from './app-data-blobs.ts';
import {
  APP_DATA_KIND,
  appDataName,
  buildAppDataEvent,
  openAppDataEvent,
} from './app-data-event.ts';

/** A kind of data that is synchronized between the user's phones. */
type Subject = {
  readonly getText: () => string;
  /** The text for empty data. It is never published, because a relay may have hidden newer data from us. */
  readonly emptyText: string;
  /**
   * Merges another phone's data. Returns that data in the form in which this phone would publish it, or
   * null if it is unreadable.
   */
  readonly merge: (text: string) => string | null;
};

/** The state of one request to the relay. */
type Reading = {
  hasAll: boolean;
  pending: number;
  isOver: boolean;
  readonly unreadable: Set<string>;
};

const SUBSCRIPTION = 'appdata';
const WINDOW_MS = 12_000;
const ANSWER_MS = 5000;
const NUDGE_MS = 5000;
const PAUSE_MS = 600_000;

export const D_CONTACTS = 'dadu:contacts:v1';
export const D_READAT = 'dadu:readat:v1';

const getContactsText = () => blobText(contactsBlobFrom(getContactsState()));

const SUBJECTS: ReadonlyMap<string, Subject> = new Map([
  [
    D_CONTACTS,
    {
      getText: getContactsText,
      emptyText: blobText(contactsBlobFrom({ contacts: {} })),
      merge(text) {
        const blob = parseContactsBlob(text);
        const merged = blob && mergeContactsBlob(getContactsState(), blob);
        if (merged) replaceAllContacts(merged);
        return blob && blobText(blob);
      },
    },
  ],
  [
    D_READAT,
    {
      getText: () => blobText(readAtBlobFrom(getChatState().readAt)),
      emptyText: blobText(readAtBlobFrom({})),
      merge(text) {
        const blob = parseReadAtBlob(text);
        if (blob) mergeReadAt(blob.readAt);
        return blob && blobText(blob);
      },
    },
  ],
]);

/**
 * Synchronizes contacts and read marks between all phones with the same recovery phrase. It connects to the
 * relay only for a short time (a "window"), reads the other phones' changes and publishes its own. It
 * connects at once when the contacts change, so that a new contact isn't lost with this phone.
 */
export class AppDataSync {
  private crypto: ChatCrypto | null = null;
  private ownKey = '';
  private relay: RelayClient | null = null;
  private closing: ReturnType<typeof setTimeout> | undefined;
  private nudgeTimer: ReturnType<typeof setTimeout> | undefined;
  private offContacts: (() => void) | null = null;
  private offChat: (() => void) | null = null;
  /** Relays that the app no longer uses. Data that earlier versions stored there is still read. */
  private former: readonly RelayClient[] = [];
  private hasReadFormer = false;
  private lastCycleAt = 0;
  /** The last connection ended too early: the wallet was locked, or the relay wasn't reachable. */
  private wasCutShort = false;
  private reading: Reading = startReading();
  private publishing: Promise<void> | null = null;
  private isStale = false;
  /**
   * By subject: the text that the relay has, as far as we know, and the date of its newest event in
   * seconds.
   */
  private readonly lastPublished = new Map<string, string>();
  private readonly newestAt = new Map<string, number>();
  /** By event id: published texts that the relay hasn't answered yet. */
  private readonly sent = new Map<string, { readonly name: string; readonly text: string }>();

  /** Called with the owner's signer at every unlock, and with null to stop. */
  async syncGate(crypto: ChatCrypto | null): Promise<void> {
    if (!crypto) {
      this.stop();
      return;
    }
    this.crypto = crypto;
    const ownKey = await crypto.myPubkey().catch(() => '');
    if (!ownKey || this.crypto !== crypto) return;
    if (ownKey !== this.ownKey) {
      this.stop();
      this.crypto = crypto;
      this.ownKey = ownKey;
      this.offContacts = subscribeContacts(() => this.nudge());
      this.openWindow();
    } else if (this.wasCutShort) this.openWindow();
    else this.relay?.answerChallenge();
  }

  stop(): void {
    this.crypto = null;
    this.ownKey = '';
    this.wasCutShort = false;
    this.hasReadFormer = false;
    this.lastPublished.clear();
    this.newestAt.clear();
    this.offContacts?.();
    this.offContacts = null;
    clearTimeout(this.nudgeTimer);
    this.closeWindow();
  }

  /** Called when the app returns to the foreground or the network changes. */
  poke(): void {
    const isDue = this.wasCutShort || msSince(this.lastCycleAt) >= PAUSE_MS;
    if (this.relay) this.relay.wake();
    else if (this.ownKey && isDue) this.openWindow();
  }

  private openWindow(): void {
    this.lastCycleAt = Date.now();
    this.wasCutShort = false;
    if (!this.relay) {
      this.reading = startReading();
      this.relay = this.createRelay();
      this.offChat = subscribeChat(() => this.nudge());
    }
    this.ask(this.relay);
    if (!this.hasReadFormer && this.former.length === 0) {
      this.former = settings.formerRelays.map((url) => this.createFormer(url));
      for (const relay of this.former) this.ask(relay);
    }
    clearTimeout(this.closing);
    this.closing = setTimeout(() => void this.finishWindow(), WINDOW_MS);
  }

  private ask(relay: RelayClient): void {
    // Request our data by name. Otherwise other apps' data could fill the limit.
    const names = [...SUBJECTS.keys()];
    relay.subscribeNamed(SUBSCRIPTION, [
      { kinds: [APP_DATA_KIND], authors: [this.ownKey], '#d': names, limit: 8 },
    ]);
  }

  /** Connects to a relay that the app no longer uses. Data there is only read. */
  private createFormer(url: string): RelayClient {
    const readings: Promise<string | null>[] = [];
    const relay: RelayClient = new RelayClient(url, {
      onEvent: (event) => void readings.push(this.readEvent(event, false)),
      onEose: async () => {
        if (relay.mayHide()) return;
        relay.close();
        const unreadable = await Promise.all(readings);
        this.hasReadFormer ||= unreadable.every((name) => name === null);
      },
      signAuth: async (challenge) => this.crypto && signRelayAuth(this.crypto, challenge, url),
    });
    return relay;
  }

  private async finishWindow(): Promise<void> {
    const { lastCycleAt } = this;
    this.wasCutShort ||= !this.reading.isOver;
    await this.publishDivergent();
    if (!this.relay || this.lastCycleAt !== lastCycleAt) return;
    this.closing = setTimeout(() => this.closeWindow(), this.sent.size > 0 ? ANSWER_MS : 0);
  }

  private closeWindow(): void {
    clearTimeout(this.closing);
    this.offChat?.();
    this.offChat = null;
    for (const relay of [this.relay, ...this.former]) relay?.close();
    this.relay = null;
    this.former = [];
    this.sent.clear();
  }

  private createRelay(): RelayClient {
    const [url = ''] = settings.relays;
    const relay: RelayClient = new RelayClient(url, {
      onRequest: () => {
        this.reading = startReading();
      },
      onEvent: (event) => void this.takeEvent(event),
      onEose: () => {
        this.reading.hasAll = true;
        this.endReading(this.reading);
      },
      onPublished: (id) => {
        const sent = this.sent.get(id);
        if (sent) this.lastPublished.set(sent.name, sent.text);
        this.sent.delete(id);
      },
      onRejected: (id) => void this.sent.delete(id),
      signAuth: async (challenge) => this.crypto && signRelayAuth(this.crypto, challenge, url),
    });
    return relay;
  }

  private async takeEvent(event: NostrEvent): Promise<void> {
    const { reading } = this;
    reading.pending += 1;
    const unreadable = await this.readEvent(event);
    if (unreadable) reading.unreadable.add(unreadable);
    reading.pending -= 1;
    this.endReading(reading);
  }

  private endReading(reading: Reading): void {
    if (!reading.hasAll || reading.pending > 0 || reading.isOver) return;
    reading.isOver = true;
    void this.publishDivergent();
  }

  /** Merges an event's data. Returns the subject's name if the data couldn't be read. */
  private async readEvent(event: NostrEvent, isCurrent = true): Promise<string | null> {
    const { crypto, ownKey } = this;
    const name = crypto && (await appDataName(crypto, ownKey, event));
    const subject = SUBJECTS.get(name ?? '');
    if (!crypto || !name || !subject) return null;
    const text = await openAppDataEvent(crypto, event).catch(() => null);
    if (this.ownKey !== ownKey) return null;
    this.wasCutShort ||= text === null;
    const merged = text && subject.merge(text);
    if (!merged) return name;
    if (!isCurrent || event.created_at < (this.newestAt.get(name) ?? 0)) return null;
    this.newestAt.set(name, event.created_at);
    this.lastPublished.set(name, merged);
    return null;
  }

  private nudge(): void {
    clearTimeout(this.nudgeTimer);
    this.nudgeTimer = setTimeout(() => {
      if (this.relay) void this.publishDivergent();
      else if (this.hasNewContacts()) this.openWindow();
    }, NUDGE_MS);
  }

  private hasNewContacts(): boolean {
    const text = getContactsText();
    return text !== this.lastPublished.get(D_CONTACTS) && fitsRelays(text);
  }

  private publishDivergent(): Promise<void> {
    this.isStale = true;
    this.publishing ??= this.publishWhileStale();
    return this.publishing;
  }

  private async publishWhileStale(): Promise<void> {
    await null;
    while (this.isStale) {
      this.isStale = false;
      // Nothing can be signed while the wallet is locked. The changes are then published at the next
      // connection.
      await this.publishAll().catch(() => {
        this.wasCutShort = true;
      });
    }
    this.publishing = null;
  }

  /**
   * Publishes changed data, but only after everything on the relay was read. Otherwise a new phone would
   * overwrite it.
   */
  private async publishAll(): Promise<void> {
    const { relay, crypto, reading } = this;
    if (!relay || !crypto || !reading.isOver) return;
    for (const [name, { getText, emptyText }] of SUBJECTS) {
      const text = getText();
      const known = this.lastPublished.get(name) ?? emptyText;
      const isSent = [...this.sent.values()].some(
        (sent) => sent.name === name && sent.text === text,
      );
      // The relay may hide an existing event from us, which this one would replace.
      const isHidden = relay.mayHide() && !this.newestAt.has(name);
      const isBarred = isHidden || reading.unreadable.has(name) || !fitsRelays(text);
      if (text === known || isSent || isBarred) continue;
      const at = Math.max(nowSec(), (this.newestAt.get(name) ?? 0) + 1);
      const event = await buildAppDataEvent(crypto, name, text, at);
      if (this.relay !== relay) return;
      this.newestAt.set(name, at);
      this.sent.set(event.id, { name, text });
      relay.publish(event);
    }
  }
}

export const appDataSync = new AppDataSync();

function startReading(): Reading {
  return { hasAll: false, pending: 0, isOver: false, unreadable: new Set() };
}

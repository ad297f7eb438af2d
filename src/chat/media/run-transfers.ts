import { msSince } from '../../core/ms-since.ts';
import { onNewChance } from '../../core/new-chance.ts';
import { type ChatCrypto, vaultChatCrypto } from '../../core/nostr/chat-signer.ts';
import { parseEvent } from '../../core/nostr/events.ts';
import { buildGiftWrappedDm, wrapSeal } from '../../core/nostr/gift-wrap.ts';
import { nowSec } from '../../core/now-sec.ts';
import { filesNative } from '../../platform/media/files.ts';
import { type IceServer, openPeerConnection } from '../../platform/media/peer-connection.ts';
import type { SessionToken } from '../../platform/wallet-core.ts';
import { renameWrap, subscribeChat } from '../chat-store.ts';
import { contactFor } from '../contacts.ts';
import { hasWritten } from '../conversations.ts';
import { chatEngine } from '../engine/chat-engine.ts';
import { isTooOld } from '../engine/renew-wraps.ts';
import { setRtcHandler } from '../incoming.ts';
import { rtcIceServersFor } from './ice-servers.ts';
import { findSender, listMissing, wasSentTo } from './missing-files.ts';
import {
  filesOnTheWay,
  newestFile,
  type P2pQueueEntry,
  p2pQueue,
  peersWaitingFor,
  peersWithQueuedFiles,
} from './p2p-queue.ts';
import { type BrokenCall, createRtc, type Rtc } from './rtc.ts';
import { digestFile } from './sealing.ts';
import { listNamed, tidyFiles } from './tidy-files.ts';
import { createTransfer, type Transfer } from './transfer.ts';

type Options = {
  readonly sessionToken: SessionToken;
  /** Resolves once the messages that wait for a relay are on the disk. */
  readonly savedMessages: () => Promise<unknown>;
};

/** Relays may delete WebRTC signals after a day. */
const SIGNAL_LIFE_SEC = 86_400;
/** The delay of the clean-up, so that it doesn't slow down the app's start. */
const TIDY_AFTER_MS = 20_000;
const GIVE_AGAIN_MS = 60_000;

/** The calls that the last lock has interrupted. */
let broken: readonly BrokenCall[] = [];
let running: { readonly rtc: Rtc; readonly transfer: Transfer } | null = null;

/**
 * Whether files can be sent directly to other phones. If not, photos and voice messages have to fit into a
 * message.
 */
export const canTransfer = (): boolean => running !== null;

/** Runs direct transfers while the wallet is open, because signaling needs its signature. */
export function runTransfers({ sessionToken, savedMessages }: Options): () => void {
  const openConnection = openPeerConnection;
  if (!filesNative || !openConnection) return () => {};
  const crypto = vaultChatCrypto(() => sessionToken);
  const rtc = createRtc({
    sendSignaling: async (peer, envelope) =>
      chatEngine.signal(
        await buildGiftWrappedDm(crypto, peer, envelope, nowSec(), SIGNAL_LIFE_SEC),
      ),
    random32: crypto.random32,
    getIceServers: () => rtcIceServersFor(crypto, nowSec()),
    openConnection: (peer, servers) =>
      openConnection(servers, contactFor(peer) === null && servers.some(isTurn)),
    onData: (peer, text) => transfer.handleFrame(peer, text),
    onOpen: (peer) => transfer.takeOpen(peer),
    onHello: (peer) => transfer.flushQueueFor(peer),
    onClose: (peer) => transfer.takeClose(peer),
  });
  /**
   * When each file was queued on a peer's request, by peer and name. He can request it again after a while,
   * because another of his phones may have received it. The pause doubles each time, so that he can't use up
   * the user's data.
   */
  const given = new Map<string, { readonly at: number; readonly pauseMs: number }>();
  const transfer = createTransfer({
    files: filesNative,
    queue: p2pQueue,
    onTheWay: filesOnTheWay,
    rtc,
    // The phones of people who don't know the user ignore his offers.
    canReach: hasWritten,
    onReceived: newestFile.set,
    listNamed,
    digest: digestFile,
    async announce(entry) {
      await announce(crypto, entry);
      await savedMessages();
    },
    listMissing,
    async onWanted(peer, f) {
      const request = `${peer} ${f}`;
      const last = given.get(request);
      const isGiven = last && msSince(last.at) < last.pauseMs;
      if (isGiven || peersWaitingFor(f).includes(peer) || !wasSentTo(peer, f)) return;
      given.set(request, { at: Date.now(), pauseMs: last ? 2 * last.pauseMs : GIVE_AGAIN_MS });
      if (await filesNative?.has(f)) enqueueP2pFile(await crypto.myPubkey(), [peer], f);
    },
  });
  running = { rtc, transfer };
  setRtcHandler(rtc.rtcOnEnvelope);
  void rtc.resume(broken);
  dropForeignFiles(crypto).then(transfer.flushAll, () => {});
  const tidying = setTimeout(() => void tidyFiles(), TIDY_AFTER_MS);

  const stopTrying = onNewChance(transfer.flushAll);
  const stopListening = flushWhenAnswered(transfer);
  return () => {
    stopTrying();
    stopListening();
    clearTimeout(tidying);
    if (running?.rtc === rtc) {
      running = null;
      setRtcHandler(null);
    }
    transfer.stop();
    broken = rtc.closeAll();
  };
}

/** A TURN server passes the data on, so that the phones don't learn each other's IP address. */
const isTurn = ({ urls }: IceServer): boolean =>
  [urls].flat().some((url) => url.startsWith('turn:'));

/**
 * Sends waiting files as soon as their recipient has written for the first time: from then on his phone
 * accepts offers.
 */
function flushWhenAnswered({ flushQueueFor }: Transfer): () => void {
  const listSilent = () => peersWithQueuedFiles().filter((peer) => !hasWritten(peer));
  let silent = listSilent();
  return subscribeChat(() => {
    const answered = silent.filter((peer) => hasWritten(peer));
    silent = listSilent();
    for (const peer of answered) flushQueueFor(peer);
  });
}

/** Queues a sealed file for some peers. The file is already stored on this phone, and a message names it. */
export function enqueueP2pFile(from: string, peers: readonly string[], f: string): void {
  const at = Date.now();
  p2pQueue.set([...p2pQueue.get(), ...peers.map((peer) => ({ peer, f, from, at }))]);
  for (const peer of peers) flushQueueFor(peer);
}

export const flushQueueFor = (peer: string): void => running?.transfer.flushQueueFor(peer);

/**
 * Called when the user opens the conversation with this peer: files that wait on either side are sent now.
 */
export function greet(peer: string): void {
  running?.rtc.rtcSendHello(peer);
  flushQueueFor(peer);
  void running?.transfer.fetchMissing(peer);
}

/** Called when the user taps a file that isn't on this phone: requests it from the sender. */
export function fetchFile(f: string): void {
  const peer = findSender(f);
  if (peer) void running?.transfer.fetchMissing(peer);
}

/** Removes the files that a former owner of this phone had queued. */
async function dropForeignFiles(crypto: ChatCrypto): Promise<void> {
  const ownKey = await crypto.myPubkey();
  p2pQueue.set(p2pQueue.get().filter(({ from }) => from === ownKey));
}

async function announce(crypto: ChatCrypto, { wrap, seal, peer }: P2pQueueEntry): Promise<void> {
  const event = wrap && parseEvent(wrap);
  if (!event) return;
  if (!seal || !isTooOld({ event, seal })) return void chatEngine.publish(event);
  // Recipients don't request wraps that are this old, so a new one is made.
  const renewed = await wrapSeal(crypto, seal, peer);
  renameWrap(event.id, renewed.id);
  chatEngine.publish(renewed);
}

import { meshRawKey } from '../carry.ts';
import type { IntakeCounts } from '../exchange.ts';
import { buildLoraFrames, loraSid } from './frames.ts';
import type { PairedNode } from './pairing.ts';
import {
  BROADCAST_ADDR,
  decodeFromRadio,
  encodeToRadioPacket,
  PORT_TEXT_MESSAGE,
} from './radio-messages.ts';
import { createLoraReceiver } from './receiver.ts';

/** Chooses the texts to send. `turn` grows with each sending, so that every waiting text gets its turn. */
type Plan = (now: number, turn: number) => readonly string[];

export type LoraWindowOptions = PairedNode & {
  /** Chooses the payments. */
  readonly plan: Plan;
  readonly chatPlan: Plan;
  /** A ping that tells other phones that messages are waiting here. */
  readonly chatBeacon: (now: number) => string | null;
  readonly intake: (texts: readonly string[], now: number) => Received;
  /** The time left; 0 after the user has closed the window. */
  readonly leftMs: () => number;
  readonly onCounts: (counts: LoraCounts) => void;
};

type Received = Pick<IntakeCounts, 'added' | 'chat' | 'pings'>;

/** What the window has sent and received so far. */
export type LoraCounts = Received & {
  readonly sentPayments: number;
  readonly sentChat: number;
  /** The node accepted no packets for a while, or refused one. */
  readonly stalled: boolean;
};

const LORA_HOP_LIMIT = 2;
const WATCHDOG_POLL_MS = 5000;
const RESEND_EVERY_MS = 60_000;
const BACKPRESSURE_STALL_MS = 30_000;
const QUEUE_POLL_MS = 2000;
/** Repeats are needed because one packet in twenty is lost, and a message may have twenty packets. */
const MOST_CHAT_TRIES = 3;

export const NO_COUNTS: LoraCounts = {
  ...{ sentPayments: 0, sentChat: 0, stalled: false },
  ...{ added: 0, chat: 0, pings: 0 },
};

/**
 * Keeps counting from one window to the next, so that texts that weren't sent in one get their turn later.
 */
let turnCount = 0;

/** Exchanges texts through a node until the window (ten minutes at most) closes or the connection is lost. */
export async function runLoraWindow(options: LoraWindowOptions): Promise<void> {
  const { link, channelIndex, leftMs, onCounts } = options;
  const readTexts = createLoraReceiver(options);
  /**
   * The packets of each text. A repeated text keeps its packets, so that receivers can join the parts of
   * several tries.
   */
  const packetsByText = new Map<string, readonly Uint8Array[]>();
  /** The first text of each payment. Each plan writes the same payment with a new random id. */
  const paymentTexts = new Map<string, string>();
  /** The payments that count as sent. They are repeated at every turn, but count once. */
  const sentPayments = new Set<string>();
  const heard = new Set<string>();
  const triesByChat = new Map<string, number>();
  let counts = NO_COUNTS;

  const isOpen = () => leftMs() > 0;
  function count(change: Partial<LoraCounts>): void {
    counts = { ...counts, ...change };
    onCounts(counts);
  }

  /** Handles all received packets. Returns the node's latest report about its queue. */
  async function listen() {
    const frames = await link.readFrames();
    const items = frames.flatMap((frame) => decodeFromRadio(frame) ?? []);
    for (const text of readTexts(items)) {
      const { added, chat, pings } = options.intake([text], Date.now());
      count({
        added: counts.added + added,
        chat: counts.chat + (heard.has(text) ? 0 : chat),
        pings: counts.pings + pings,
      });
      heard.add(text);
    }
    return items.findLast((item) => item.kind === 'queueStatus');
  }

  /** Waits until the node's queue has room. False if the time runs out or the node refused the packet. */
  async function waitForRoom(maxMs: number): Promise<boolean> {
    const limit = performance.now() + maxMs;
    for (;;) {
      const queue = await listen();
      if (!queue || (queue.res === 0 && queue.free > 0)) return true;
      if (queue.res !== 0 || performance.now() >= limit || !isOpen()) return false;
      await link.waitEdge(QUEUE_POLL_MS);
    }
  }

  async function sendPacket(packet: Uint8Array, isRepeated: boolean): Promise<boolean> {
    try {
      await link.sendFrame(packet);
      // A repeated text doesn't wait for room: when the frequency is busy, it is given up.
      const hasRoom = await waitForRoom(isRepeated ? 0 : BACKPRESSURE_STALL_MS);
      if (!hasRoom && !isRepeated) count({ stalled: true });
      return hasRoom;
    } catch {
      // If the connection is lost, the next `listen` ends the window.
      return false;
    }
  }

  /**
   * Sends the texts one after the other. False if the node accepts no more. Texts that can't go by radio
   * are skipped.
   */
  async function sendEach(
    texts: readonly string[],
    onSent: (text: string) => void,
    isRepeated = false,
  ): Promise<boolean> {
    for (const text of texts) {
      const packets = packetsByText.get(text) ?? toPackets(text, channelIndex);
      packetsByText.set(text, packets);
      for (const packet of packets) {
        if (!isOpen() || !(await sendPacket(packet, isRepeated))) return false;
      }
      if (packets.length > 0) onSent(text);
    }
    return true;
  }

  function findFirstText(text: string): string {
    const key = meshRawKey(text);
    const first = paymentTexts.get(key) ?? text;
    paymentTexts.set(key, first);
    return first;
  }

  async function sendAll(): Promise<void> {
    const turn = turnCount;
    turnCount += 1;
    const payments = options.plan(Date.now(), turn).map(findFirstText);
    const notePayment = (text: string) => {
      sentPayments.add(text);
      count({ sentPayments: sentPayments.size });
    };
    if (!(await sendEach(payments, notePayment))) return;

    const [again] = [...triesByChat].sort(([, first], [, second]) => first - second);
    const chats = options.chatPlan(Date.now(), turn).filter((text) => !triesByChat.has(text));
    const noteChat = (text: string) => {
      triesByChat.set(text, 1);
      count({ sentChat: counts.sentChat + 1 });
    };
    if (!(await sendEach(chats, noteChat))) return;

    const beacon = options.chatBeacon(Date.now());
    if (beacon && !(await sendEach([beacon], () => {}))) return;
    if (!again || again[1] === MOST_CHAT_TRIES) return;
    const [text, tries] = again;
    triesByChat.set(text, tries + 1);
    await sendEach([text], () => {}, true);
  }

  try {
    while (isOpen()) {
      await sendAll();
      const restsUntil = performance.now() + RESEND_EVERY_MS;
      while (isOpen() && performance.now() < restsUntil) {
        await link.waitEdge(Math.min(WATCHDOG_POLL_MS, leftMs()));
        await listen();
      }
    }
  } catch {
    // The connection is lost, or the user has closed the window.
  }
}

/** Returns no packets if the text is too long for the radio or isn't ASCII. */
function toPackets(text: string, channel: number): readonly Uint8Array[] {
  try {
    const packets = buildLoraFrames(text, loraSid(Date.now())).map((payload) =>
      encodeToRadioPacket({
        ...{ to: BROADCAST_ADDR, channel, hopLimit: LORA_HOP_LIMIT },
        ...{ portnum: PORT_TEXT_MESSAGE, payload },
      }),
    );
    return packets.every((packet) => packet !== null) ? packets : [];
  } catch {
    return [];
  }
}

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

/** What there is to send. Each time that the phone sends is a turn, so that nothing waits for ever. */
type Plan = (now: number, turn: number) => readonly string[];

export type LoraWindowOptions = PairedNode & {
  /** Payments, then messages. */
  readonly plan: Plan;
  readonly chatPlan: Plan;
  /** Tells others that messages wait here. */
  readonly chatBeacon: (now: number) => string | null;
  readonly intake: (texts: readonly string[], now: number) => Received;
  /** 0 once the user has closed it. */
  readonly leftMs: () => number;
  readonly onCounts: (counts: LoraCounts) => void;
};

type Received = Pick<IntakeCounts, 'added' | 'chat' | 'pings'>;

/** What came of a window so far. */
export type LoraCounts = Received & {
  readonly sentPayments: number;
  readonly sentChat: number;
  /** The node took nothing more for a while, or refused a packet. */
  readonly stalled: boolean;
};

const LORA_HOP_LIMIT = 2;
const WATCHDOG_POLL_MS = 5000;
const RESEND_EVERY_MS = 60_000;
const BACKPRESSURE_STALL_MS = 30_000;
const QUEUE_POLL_MS = 2000;
/** One packet in twenty is lost, and a message has up to twenty. */
const MOST_CHAT_TRIES = 3;

export const NO_COUNTS: LoraCounts = {
  ...{ sentPayments: 0, sentChat: 0, stalled: false },
  ...{ added: 0, chat: 0, pings: 0 },
};

/** What had no turn in one window has its turn in the next. */
let turnCount = 0;

/** Sends and listens through a node until the window closes or the node is lost. */
export async function runLoraWindow(options: LoraWindowOptions): Promise<void> {
  const { link, channelIndex, leftMs, onCounts } = options;
  const readTexts = createLoraReceiver(options);
  /** A text that goes out again has the same packets: receivers join those of several tries. */
  const packetsByText = new Map<string, readonly Uint8Array[]>();
  /** The first text of each payment. Every plan gives it another one, with a random id. */
  const paymentTexts = new Map<string, string>();
  /** Payments go out at every turn, but count once. */
  const sentPayments = new Set<string>();
  const heard = new Set<string>();
  const triesByChat = new Map<string, number>();
  let counts = NO_COUNTS;

  const isOpen = () => leftMs() > 0;
  function count(change: Partial<LoraCounts>): void {
    counts = { ...counts, ...change };
    onCounts(counts);
  }

  /** Takes what has come in, and gives the node's last word on its queue. */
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

  /** Waits until the node takes another packet; false when it doesn't. */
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
      // If others need the air, nothing is repeated.
      const hasRoom = await waitForRoom(isRepeated ? 0 : BACKPRESSURE_STALL_MS);
      if (!hasRoom && !isRepeated) count({ stalled: true });
      return hasRoom;
    } catch {
      // If the node is lost, listening ends the window.
      return false;
    }
  }

  /** False once the node takes no more. A text that can't go by radio doesn't hold up the others. */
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
    // The node is lost, or the user has closed the window.
  }
}

/** None for a text that is too long for the radio, or has other characters than ASCII. */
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

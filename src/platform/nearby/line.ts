import { isRecord, parseJson } from '../../core/parse.ts';
import { type NearbyCode, NearbyError } from './nearby-error.ts';

/** Control messages between phones. All other messages are frames in base64. */
const FINISHED = '.';
const CONFIRMED = '!';
/** Without a confirmation within this time, Bluetooth counts a connection as lost. */
const CONFIRMATION_MS = 30_000;
/** A limit that no honest exchange reaches. */
const MOST_FRAMES = 2000;

const REFUSALS: readonly NearbyCode[] = ['bluetooth_off', 'not_supported', 'no_permission'];

export type Line = ReturnType<typeof openLine>;

/**
 * A socket to the simulated Bluetooth. First the simulation itself answers on it, in JSON. Once two phones
 * are connected, it carries the other phone's messages, each of which is confirmed. The transfer is
 * complete when nothing has followed a finished batch for `quietMs`.
 */
export function openLine(socket: WebSocket, quietMs = 0) {
  const answers: Readonly<Record<string, unknown>>[] = [];
  const frames: string[] = [];
  const watchers = new Set<() => void>();
  let isOpened = false;
  let sentCount = 0;
  let confirmedCount = 0;
  let isFinished = false;
  /** The number of frames in finished batches. */
  let finishedCount = 0;
  let isWhole = false;
  let quiet: ReturnType<typeof setTimeout> | undefined;
  let lost: NearbyError | null = null;

  socket.onopen = () => {
    isOpened = true;
  };
  socket.onclose = ({ reason }) => {
    const refusal = REFUSALS.find((code) => code === reason);
    lose(refusal ?? (isOpened ? 'link_lost' : 'no_bluetooth'));
  };
  socket.onmessage = ({ data }) => {
    const text = String(data);
    const answer = text.startsWith('{') && parseJson(text);
    if (isRecord(answer)) answers.push(answer);
    else if (text === CONFIRMED) confirmedCount += 1;
    else hear(text);
    wake();
  };

  function hear(text: string): void {
    if (frames.length === MOST_FRAMES) return void close();
    clearTimeout(quiet);
    isFinished = text === FINISHED;
    if (isFinished) {
      finishedCount = frames.length;
      quiet = setTimeout(complete, quietMs);
    } else frames.push(text);
    socket.send(CONFIRMED);
  }

  function complete(): void {
    isWhole = true;
    wake();
  }

  function lose(code: NearbyCode): void {
    clearTimeout(quiet);
    lost ??= new NearbyError(code);
    isWhole ||= isFinished;
    wake();
  }

  function close(): void {
    lose('link_lost');
    socket.close();
  }

  const wake = () => {
    for (const look of watchers) look();
  };

  /** Waits until `find` returns a value. */
  function until<T>(ms: number, find: () => T | undefined): Promise<T> {
    return new Promise((resolve, reject) => {
      const end = (settle: () => void) => {
        clearTimeout(timer);
        watchers.delete(look);
        settle();
      };
      const look = () => {
        const found = find();
        if (found !== undefined) end(() => resolve(found));
        else if (lost) end(() => reject(lost));
      };
      const timer = setTimeout(() => end(() => reject(new NearbyError('timeout'))), ms);
      watchers.add(look);
      look();
    });
  }

  /** Receives all frames. If the connection fails, the frames of finished batches are returned. */
  async function receive(ms: number): Promise<readonly string[]> {
    try {
      return await until(ms, () => (isWhole ? frames.splice(0) : undefined));
    } catch (error) {
      if (finishedCount === 0) throw error;
      return frames.splice(0, finishedCount);
    }
  }

  async function send(text: string): Promise<void> {
    sentCount += 1;
    const place = sentCount;
    socket.send(text);
    await until(CONFIRMATION_MS, () => confirmedCount >= place || undefined);
  }

  return {
    close,
    get isOpen(): boolean {
      return lost === null;
    },
    /** The simulation's next answer. */
    answer: (ms: number) => until(ms, () => answers.shift()),
    sendFrame: send,
    finishBatch: () => send(FINISHED),
    /** The other phone's frames, once the transfer is complete. */
    receive,
  };
}

import { isRecord, parseJson } from '../../core/parse.ts';
import { type NearbyCode, NearbyError } from './nearby-error.ts';

/** What phones say to each other beside frames, which are base64. */
const FINISHED = '.';
const CONFIRMED = '!';
/** Without a confirmation for so long, Bluetooth takes a link for dead. */
const CONFIRMATION_MS = 30_000;
/** More than any exchange has. */
const MOST_FRAMES = 2000;

const REFUSALS: readonly NearbyCode[] = ['bluetooth_off', 'not_supported', 'no_permission'];

export type Line = ReturnType<typeof openLine>;

/**
 * A socket into the air. First the air itself answers on it, in JSON; once two phones are linked, the
 * other one is heard, and each of its messages is confirmed. All batches are there when nothing has
 * followed a finished one for `quietMs`.
 */
export function openLine(socket: WebSocket, quietMs = 0) {
  const answers: Readonly<Record<string, unknown>>[] = [];
  const frames: string[] = [];
  const watchers = new Set<() => void>();
  let isOpened = false;
  let sentCount = 0;
  let confirmedCount = 0;
  let isFinished = false;
  /** The frames of finished batches. */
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

  /** Waits until there is something to give. */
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

  /** If the link fails, the batches that came whole count. */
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
    /** The next answer of the air. */
    answer: (ms: number) => until(ms, () => answers.shift()),
    sendFrame: send,
    finishBatch: () => send(FINISHED),
    /** The other phone's frames, once all its batches are there. */
    receive,
  };
}

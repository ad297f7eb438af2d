import { isRecord, parseJson } from '../../core/parse.ts';
import { createFileReceiver, type ReceiverContext } from './file-receiver.ts';
import { createFileSender, type SenderContext } from './file-sender.ts';

type TransferContext = SenderContext &
  ReceiverContext & {
    /** Called when a peer requests a file that another of his phones has received. */
    readonly onWanted: (peer: string, f: string) => void;
  };

/** Sends sealed files directly to other phones, and stores those that it receives. */
export function createTransfer(context: TransferContext) {
  const sender = createFileSender(context);
  const receiver = createFileReceiver(context);

  /** Handles a frame from the channel. True if the text was one. */
  function handleFrame(peer: string, text: string): boolean {
    const frame = parseJson(text);
    if (!isRecord(frame) || frame.rt !== 1) return false;
    const { m, f, s, c, i, b } = frame;
    const hasName = typeof f === 'string';
    if (m === 'begin' && hasName && typeof s === 'number' && typeof c === 'number')
      receiver.begin(peer, f, s);
    else if (m === 'chunk' && typeof i === 'number' && typeof b === 'string')
      receiver.take(peer, i, b);
    else if (m === 'end' && hasName) void receiver.complete(peer, f);
    else if (m === 'want' && hasName) context.onWanted(peer, f);
    else if (m === 'ack' && typeof i === 'number') sender.takeAck(peer, i);
    else if ((m === 'ok' || m === 'err') && hasName) sender.takeResult(peer, f, m === 'ok');
    return true;
  }

  return {
    flushQueueFor: sender.flushQueueFor,
    flushAll: sender.flushAll,
    fetchMissing: receiver.fetchMissing,
    handleFrame,
    /** Called when the connection to the peer is open. */
    takeOpen(peer: string): void {
      sender.takeOpen(peer);
      void receiver.fetchMissing(peer);
    },
    /** Called when the connection was lost. Unfinished transfers start again later. */
    takeClose(peer: string): void {
      receiver.takeClose(peer);
      sender.takeClose(peer);
    },
    stop(): void {
      sender.stop();
      receiver.stop();
    },
  };
}

export type Transfer = ReturnType<typeof createTransfer>;

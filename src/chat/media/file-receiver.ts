import { b64decodeBytes, concatBytes } from '../../core/bytes.ts';
import type { DaduFiles } from '../../platform/media/files.ts';
import { isPubkey } from '../chat-state.ts';
import { P2P_FILE_MAX_BYTES } from './limits.ts';
import { sendFrame, type TransferRtc } from './transfer-frames.ts';

export type ReceiverContext = {
  readonly files: Pick<DaduFiles, 'put'>;
  readonly rtc: TransferRtc;
  /** Called when a file was received. */
  readonly onReceived: (f: string) => void;
  /** The names of the files in messages. */
  readonly listNamed: () => ReadonlySet<string>;
  readonly digest: (blob: Uint8Array) => Promise<string>;
  /** The files from this peer that this phone lacks, because they went to another phone of the user. */
  readonly listMissing: (peer: string) => Promise<readonly string[]>;
};

type Assembly = {
  readonly f: string;
  readonly size: number;
  readonly chunks: Uint8Array[];
  length: number;
};

/** The smallest chunk, except for the last one. Millions of tiny chunks would use up the memory. */
const LEAST_CHUNK_BYTES = 1024;
/**
 * The most files per peer that no message has named yet. Each can have 10 MB, so further ones are refused.
 */
const MOST_UNNAMED = 20;

/** Requests missing files from their senders, and stores the files that arrive. */
export function createFileReceiver(context: ReceiverContext) {
  const { files, rtc, onReceived, listNamed, digest, listMissing } = context;
  const assemblies = new Map<string, Assembly>();
  /** By peer: files that were received since the app's start and that no message has named yet. */
  const received = new Map<string, ReadonlySet<string>>();
  let isOver = false;

  /** Requests missing files from the peer, or connects to him first. */
  async function fetchMissing(peer: string): Promise<void> {
    const missing = await listMissing(peer);
    if (isOver || missing.length === 0) return;
    if (rtc.rtcChannelOpen(peer)) for (const f of missing) sendFrame(rtc, peer, { m: 'want', f });
    else await rtc.rtcConnect(peer).catch(() => {});
  }

  function begin(peer: string, f: string, size: number): void {
    if (!isPubkey(f) || !(size >= 1 && size <= P2P_FILE_MAX_BYTES)) return;
    const assembly = { f, size, chunks: [], length: 0 };
    assemblies.set(peer, assembly);
    if (!hasRoomFor(peer, f)) refuse(peer, assembly);
  }

  function hasRoomFor(peer: string, f: string): boolean {
    const names = new Set(received.get(peer)).add(f);
    if (names.size > MOST_UNNAMED) {
      for (const name of listNamed()) names.delete(name);
      if (names.size > MOST_UNNAMED) return false;
    }
    received.set(peer, names);
    return true;
  }

  function refuse(peer: string, assembly: Assembly): void {
    if (assemblies.get(peer) !== assembly) return;
    assemblies.delete(peer);
    sendFrame(rtc, peer, { m: 'err', f: assembly.f });
  }

  function take(peer: string, i: number, base64: string): void {
    const assembly = assemblies.get(peer);
    if (assembly?.chunks.length !== i) return;
    const chunk = decode(base64);
    assembly.length += chunk?.length ?? 0;
    const isLast = assembly.length === assembly.size;
    const isTooSmall = !chunk || chunk.length < (isLast ? 1 : LEAST_CHUNK_BYTES);
    if (isTooSmall || assembly.length > assembly.size) refuse(peer, assembly);
    else {
      assembly.chunks.push(chunk);
      sendFrame(rtc, peer, { m: 'ack', i });
    }
  }

  async function complete(peer: string, f: string): Promise<void> {
    const assembly = assemblies.get(peer);
    assemblies.delete(peer);
    if (assembly?.f !== f) return;
    try {
      const blob = concatBytes(...assembly.chunks);
      const isWhole = blob.length === assembly.size && (await digest(blob)) === f;
      if (isWhole) await files.put(f, blob);
      sendFrame(rtc, peer, { m: isWhole ? 'ok' : 'err', f });
      if (isWhole) onReceived(f);
    } catch {
      sendFrame(rtc, peer, { m: 'err', f });
    }
  }

  return {
    fetchMissing,
    begin,
    take,
    complete,
    takeClose: (peer: string) => void assemblies.delete(peer),
    stop(): void {
      isOver = true;
    },
  };
}

function decode(base64: string): Uint8Array | null {
  try {
    return b64decodeBytes(base64);
  } catch {
    return null;
  }
}

import { keyStore } from '../platform/key-store.ts';
import { setHandler } from '../platform/script-errors.ts';
import { isRecord, parseJson } from './parse.ts';

/** One line of the log that the user can read, copy and clear. */
export type DiagEntry = { readonly t: number; readonly msg: string };

const SERVICE = 'dadu-diag';
const MAX_ENTRIES = 200;
const WRITE_DELAY_MS = 200;

let ring: readonly DiagEntry[] = [];
/** True once `ring` contains the entries of earlier runs. Until then the stored log isn't overwritten. */
let isComplete = false;
let reading: Promise<void> | null = null;
let isWritePending = false;

export function diagMark(text: string): void {
  ring = [...ring, { t: Date.now(), msg: text }].slice(-MAX_ENTRIES);
  if (isWritePending) return;
  isWritePending = true;
  setTimeout(() => void writeRing(), WRITE_DELAY_MS);
}

/** The log, including entries of earlier runs. It is empty while the stored log can't be read. */
export async function loadDiag(): Promise<readonly DiagEntry[]> {
  await completeRing();
  return isComplete ? ring : [];
}

export function clearDiag(): void {
  forgetDiag();
  void store('[]');
}

/** Empties only the memory: the stored log is deleted together with the wallet. */
export function forgetDiag(): void {
  ring = [];
  isComplete = true;
}

/** Logs uncaught script errors from now on, and keeps the app running. */
export function installGlobalDiag(): void {
  setHandler((error, isFatal) => diagMark(`JS ${isFatal ? 'FATAL ' : ''}${describe(error)}`));
  diagMark('diag installed');
}

async function writeRing(): Promise<void> {
  isWritePending = false;
  await completeRing();
  // An empty ring means that the log was cleared meanwhile. Writing it would bring back an entry that was
  // deleted with the wallet.
  if (isComplete && ring.length > 0) await store(JSON.stringify(ring));
}

/**
 * Reads the stored entries and puts them before the entries of this run. After a failure the next call
 * tries again.
 */
function completeRing(): Promise<void> {
  if (isComplete) return Promise.resolve();
  reading ??= keyStore.read(SERVICE).then(
    (text) => {
      // The user has cleared the log during the read, so the entries just read are dropped.
      if (isComplete) return;
      ring = [...parseEntries(text), ...ring].slice(-MAX_ENTRIES);
      isComplete = true;
    },
    () => {
      reading = null;
    },
  );
  return reading;
}

function store(text: string): Promise<void> {
  return keyStore.write(SERVICE, 'dadu', text).catch(() => {});
}

/** Skips damaged entries and keeps the others. */
function parseEntries(text: string | null): DiagEntry[] {
  const saved = parseJson(text);
  if (!Array.isArray(saved)) return [];
  return saved.flatMap((entry: unknown) => {
    if (!isRecord(entry)) return [];
    const { t, msg } = entry;
    return typeof t === 'number' && typeof msg === 'string' ? [{ t, msg }] : [];
  });
}

function describe(error: unknown): string {
  if (!(error instanceof Error)) return `${String(error)} @ ?`;
  return `${error.message} @ ${error.stack?.split('\n')[1]?.trim() || '?'}`;
}

import { keyStore } from '../platform/key-store.ts';
import { setHandler } from '../platform/script-errors.ts';
import { isRecord, parseJson } from './parse.ts';

/** One line of the log that the user can look at, copy and clear. */
export type DiagEntry = { readonly t: number; readonly msg: string };

const SERVICE = 'dadu-diag';
const MAX_ENTRIES = 200;
const WRITE_DELAY_MS = 200;

let ring: readonly DiagEntry[] = [];
/** False until the entries of earlier runs stand in the ring; nothing may replace them before. */
let isComplete = false;
let reading: Promise<void> | null = null;
let isWritePending = false;

export function diagMark(text: string): void {
  ring = [...ring, { t: Date.now(), msg: text }].slice(-MAX_ENTRIES);
  if (isWritePending) return;
  isWritePending = true;
  setTimeout(() => void writeRing(), WRITE_DELAY_MS);
}

/** The log with what earlier runs left; empty when that can't be read now. */
export async function loadDiag(): Promise<readonly DiagEntry[]> {
  await completeRing();
  return isComplete ? ring : [];
}

export function clearDiag(): void {
  forgetDiag();
  void store('[]');
}

/** For an erased wallet, whose stored entries go by themselves: only the memory is emptied. */
export function forgetDiag(): void {
  ring = [];
  isComplete = true;
}

/** From now on uncaught script errors are logged, and the app goes on. */
export function installGlobalDiag(): void {
  setHandler((error, isFatal) => diagMark(`JS ${isFatal ? 'FATAL ' : ''}${describe(error)}`));
  diagMark('diag installed');
}

async function writeRing(): Promise<void> {
  isWritePending = false;
  await completeRing();
  // An empty ring was cleared meanwhile, and its entry with it.
  if (isComplete && ring.length > 0) await store(JSON.stringify(ring));
}

/** Puts the stored entries ahead of the marks made since the start; after a failure the next call tries again. */
function completeRing(): Promise<void> {
  if (isComplete) return Promise.resolve();
  reading ??= keyStore.read(SERVICE).then(
    (text) => {
      // Cleared meanwhile: what was read is gone.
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

/** Damaged entries go, the others stay. */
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

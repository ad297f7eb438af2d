import { type Connection, connectWorker } from '../../platform/media/connect-worker.ts';
import type { SealedFile, SealingWork } from './sealing-worker.ts';

let connection: Connection<SealingWork> | null = null;

/** The connection to the worker. It starts with the first file, and again after a crash. */
function work(): SealingWork {
  if (!connection?.isOpen()) {
    connection = connectWorker<SealingWork>(
      new Worker(new URL('./sealing-worker.ts', import.meta.url), { type: 'module' }),
    );
  }
  return connection.work;
}

/** Encrypts a file, given in base64, with a new key. */
export async function fileEncrypt(
  base64: string,
  random32: () => Promise<Uint8Array>,
): Promise<SealedFile> {
  const [key, nonce] = await Promise.all([random32(), random32()]);
  return work().seal(base64, key, nonce.subarray(0, 12));
}

export const openFile: SealingWork['open'] = (blob, key) => work().open(blob, key);
export const digestFile: SealingWork['digest'] = (blob) => work().digest(blob);

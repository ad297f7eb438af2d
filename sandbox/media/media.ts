import { createHash, randomBytes, randomUUID } from 'node:crypto';
import { schnorr } from '@noble/curves/secp256k1.js';
import { isRecord, parseJson } from '../../src/core/parse.ts';
import type { Settings } from '../../src/settings.ts';
import { createHost, createJsonHost, Refusal } from '../host.ts';
import type { Push } from '../push/push.ts';
import { type Exchange, type Handler, sendText, withCors } from '../server.ts';

/** The size limit and the first bytes of an uploaded file, by its extension. */
const UPLOADS: Readonly<Record<string, { readonly bytes: number; readonly start: Buffer }>> = {
  bin: { bytes: 1_300_000, start: Buffer.from('TFILE1') },
  jpeg: { bytes: 1_500_000, start: Buffer.from('ffd8ff', 'hex') },
};
const CREDENTIAL_SEC = 86_400;

/**
 * The chat service without its relay: encrypted files, credentials for the TURN server, and push
 * registration.
 */
export function createMedia({ chatHost }: Settings, push: Push) {
  const challenges = new Set<string>();
  const uploads = new Map<string, Buffer>();
  /** The sandbox has no TURN server. Tests can name some. */
  const turnServers: string[] = [];

  /** The API. It hands out a challenge, which the client must sign with its Nostr key for most calls. */
  function answer({ url, body }: Exchange): unknown {
    const call = parseJson(body);
    if (!isRecord(call)) throw new Refusal(400, { ok: false, error: 'no JSON' });
    if (call.op === 'challenge') {
      const challenge = randomBytes(24).toString('hex');
      challenges.add(challenge);
      return { ok: true, challenge };
    }
    if (url.pathname === '/push.php' && call.op === 'unregister') return push.unregister(call);
    if (!isSigned(call)) return { ok: false, error: 'signature refused' };
    if (url.pathname === '/turn.php' && call.op === 'creds') return credentialsFor(call.npub);
    if (url.pathname === '/upload.php' && call.op === 'upload') return keepUpload(call);
    if (url.pathname === '/push.php' && call.op === 'register') return push.register(call);
    return { ok: false, error: 'unknown op' };
  }

  function isSigned({ npub, challenge, sig }: Record<string, unknown>): boolean {
    if (typeof challenge !== 'string' || !challenges.delete(challenge)) return false;
    const digest = createHash('sha256').update(challenge, 'latin1').digest();
    try {
      return schnorr.verify(hexBytes(sig), digest, hexBytes(npub));
    } catch {
      return false;
    }
  }

  function credentialsFor(npub: unknown) {
    const expirySec = Math.floor(Date.now() / 1000) + CREDENTIAL_SEC;
    return {
      ok: true,
      username: `${expirySec}:${npub}`,
      credential: randomBytes(20).toString('base64'),
      uris: turnServers,
    };
  }

  function keepUpload({ image, ext }: Record<string, unknown>) {
    const bytes = Buffer.from(String(image), 'base64');
    const kind = UPLOADS[String(ext)];
    if (!kind || !bytes.subarray(0, kind.start.length).equals(kind.start)) {
      return { ok: false, error: 'neither a sealed file nor a photo' };
    }
    if (bytes.length > kind.bytes) return { ok: false, error: 'file too large' };
    const path = `/uploads/${randomUUID()}.${ext}`;
    uploads.set(path, bytes);
    return { ok: true, url: `https://${chatHost}${path}` };
  }

  const scripts = createJsonHost(answer);
  const files = createHost(
    withCors(({ url, response }) => {
      const bytes = uploads.get(url.pathname);
      if (!bytes) return sendText(response, 404, 'Not found');
      const isPhoto = url.pathname.endsWith('.jpeg');
      const type = isPhoto ? 'image/jpeg' : 'application/octet-stream';
      response.writeHead(200, { 'content-type': type }).end(bytes);
    }),
  );

  return {
    scripts,
    files,
    uploads,
    turnServers,
    /** The handler for a path of the chat host; undefined if the path belongs to another service. */
    handlerOf(path: string): Handler | undefined {
      if (path.startsWith('/uploads/')) return files.handler;
      return ['/turn.php', '/upload.php', '/push.php'].includes(path) ? scripts.handler : undefined;
    },
  };
}

const hexBytes = (hex: unknown): Uint8Array => new Uint8Array(Buffer.from(String(hex), 'hex'));

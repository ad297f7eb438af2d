import { fetchJson, HttpError } from '../../../core/http.ts';
import { isRecord } from '../../../core/parse.ts';
import { settings } from '../../../settings.ts';

/** "unknown" means that the service couldn't be reached. */
export type PosExitProbe =
  | { readonly status: 'ready'; readonly payload: string }
  | { readonly status: 'checkpoint-pending' | 'unknown' };

/** The topic of the ERC-20 event `Transfer`, by which the burn is found. */
const TRANSFER = '0xddf252ad1be2c89b69c2b068fc378daa952ba7f163c4a11628f55a4df523b3ef';

/** Requests the proof of a burn, which Ethereum needs to pay it out. It never rejects. */
export async function probePosExitPayload(burnTxHash: string): Promise<PosExitProbe> {
  const hash = encodeURIComponent(burnTxHash);
  try {
    const answer = await fetchJson({
      hosts: [settings.exitProofApi],
      path: `/api/v1/matic/exit-payload/${hash}?eventSignature=${TRANSFER}&tokenIndex=0`,
      timeoutMs: 15_000,
    });
    const payload = isRecord(answer) ? answer.result : null;
    const isHex = typeof payload === 'string' && /^0x([\da-f]{2})+$/i.test(payload);
    return isHex ? { status: 'ready', payload } : { status: 'unknown' };
  } catch (error) {
    const isEarly = error instanceof HttpError && error.status === 404;
    return { status: isEarly ? 'checkpoint-pending' : 'unknown' };
  }
}

/** Asks for every hash of a burn, because the service knows only the one that has landed. */
export async function probeBurn(hashes: readonly string[]): Promise<PosExitProbe> {
  const probes = await Promise.all(hashes.map(probePosExitPayload));
  return (
    probes.find(({ status }) => status === 'ready') ??
    probes.find(({ status }) => status === 'unknown') ?? { status: 'checkpoint-pending' }
  );
}

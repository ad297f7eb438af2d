/**
 * Why a camera, microphone or speaker can't be used: the user refused it, there is none, or another app is
 * using it.
 */
export type DeviceErrorCode = 'refused' | 'missing' | 'busy';

export class DeviceError extends Error {
  override readonly name = 'DeviceError';
  readonly code: DeviceErrorCode;

  constructor(code: DeviceErrorCode, cause?: unknown) {
    super(`device: ${code}`, { cause });
    this.code = code;
  }
}

/** Opens a camera or a microphone, and asks for the permission if necessary. */
export async function openDevice(wishes: MediaStreamConstraints): Promise<MediaStream> {
  try {
    return await navigator.mediaDevices.getUserMedia(wishes);
  } catch (error) {
    throw new DeviceError(codeOf(error), error);
  }
}

/** Asks for the microphone if necessary, and rejects if it can't be used. */
export async function requestMicrophone(): Promise<void> {
  release(await openDevice({ audio: true }));
}

export function release(stream: MediaStream | null): void {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

/** A running audio context starts within milliseconds. */
const START_LIMIT_MS = 5000;

/**
 * Starts an audio context. Without a speaker some browsers never start it, not even for a recording, and
 * report no error.
 */
export async function startAudio(context: AudioContext): Promise<void> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const isSilent = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new DeviceError('missing')), START_LIMIT_MS);
  });
  await Promise.race([context.resume(), isSilent]).finally(() => clearTimeout(timer));
}

const CODES: Readonly<Record<string, DeviceErrorCode>> = {
  NotAllowedError: 'refused',
  SecurityError: 'refused',
  NotReadableError: 'busy',
  AbortError: 'busy',
};

const codeOf = (error: unknown): DeviceErrorCode =>
  (error instanceof Error && CODES[error.name]) || 'missing';

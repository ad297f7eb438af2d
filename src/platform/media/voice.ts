import { connectWorker } from './connect-worker.ts';
import { openDevice, release, startAudio } from './devices.ts';
import { SAMPLE_RATE } from './voice-codec.ts';
import type { VoiceWork } from './voice-worker.ts';

export type VoiceClip = {
  /** In AMR-WB format. */
  readonly base64: string;
  readonly durationMs: number;
};

/** The recorder and player for voice messages. */
export type DaduVoice = {
  /**
   * Resolves when the recording has started. The app must already have the microphone permission. `onLost`
   * is called if the system withdraws the microphone. This function and `play` reject with a `DeviceError`
   * if the microphone or the speaker can't be used.
   */
  startRecord(onLost: () => void): Promise<void>;
  /** Also cancels a recording that hasn't started yet. */
  stopRecord(): Promise<VoiceClip>;
  /** Resolves when the clip has ended or was stopped. */
  play(base64: string): Promise<void>;
  stopPlay(): Promise<void>;
};

type Recorder = { stop(): Promise<VoiceClip> };

/** Two seconds of sound, which are decoded while the previous two are played. */
const PIECE_FRAMES = 100;

let recording: Promise<Recorder> | null = null;
let playing: AbortController | null = null;

const isSupported = typeof AudioWorkletNode !== 'undefined' && navigator.mediaDevices !== undefined;

export const voiceNative: DaduVoice | null = isSupported
  ? {
      async startRecord(onLost) {
        if (recording) throw new Error('voice: already recording');
        const starting = startRecorder(onLost);
        recording = starting;
        try {
          await starting;
        } catch (error) {
          if (recording === starting) recording = null;
          throw error;
        }
      },
      async stopRecord() {
        const current = recording;
        recording = null;
        if (!current) throw new Error('voice: not recording');
        return (await current).stop();
      },
      async play(base64) {
        playing?.abort();
        const current = new AbortController();
        playing = current;
        await playClip(base64, current.signal);
      },
      stopPlay: async () => playing?.abort(),
    }
  : null;

const openVoiceWorker = () =>
  connectWorker<VoiceWork>(
    new Worker(new URL('./voice-worker.ts', import.meta.url), { type: 'module' }),
  );

async function startRecorder(onLost: () => void): Promise<Recorder> {
  const microphone = await openDevice({ audio: { channelCount: 1 } });
  const context = new AudioContext({ sampleRate: SAMPLE_RATE });
  const { work, close } = openVoiceWorker();

  async function end(): Promise<void> {
    release(microphone);
    close();
    await context.close();
  }

  try {
    await context.audioWorklet.addModule(new URL('./recorder-worklet.js', import.meta.url));
    const recorder = new AudioWorkletNode(context, 'recorder');
    const hasEnded = new Promise<void>((resolve) => {
      recorder.port.onmessage = ({ data }) => {
        if (data === null) resolve();
        // If the worker has crashed, the call at the end of the recording fails.
        else work.record(data).catch(() => {});
      };
    });
    for (const track of microphone.getTracks()) {
      track.onended = () => {
        // Without the microphone only silence would follow.
        recorder.port.postMessage('end');
        onLost();
      };
    }
    // The browser runs only audio nodes that are connected to the output. The recorder's own output is
    // silent.
    context.createMediaStreamSource(microphone).connect(recorder).connect(context.destination);
    await startAudio(context);
    return {
      async stop() {
        try {
          recorder.port.postMessage('end');
          await hasEnded;
          return await work.finish();
        } finally {
          await end();
        }
      },
    };
  } catch (error) {
    await end();
    throw error;
  }
}

async function playClip(base64: string, signal: AbortSignal): Promise<void> {
  const context = new AudioContext({ sampleRate: SAMPLE_RATE });
  const { work, close } = openVoiceWorker();
  const isStopped = new Promise<void>((resolve) => {
    signal.addEventListener('abort', () => resolve());
  });
  let endsAt = 0;
  let heard: Promise<unknown> = Promise.resolve();

  function schedule(sound: Float32Array<ArrayBuffer>): Promise<unknown> {
    const source = context.createBufferSource();
    source.buffer = context.createBuffer(1, sound.length, SAMPLE_RATE);
    source.buffer.copyToChannel(sound, 0);
    source.connect(context.destination);
    endsAt = Math.max(endsAt, context.currentTime);
    source.start(endsAt);
    endsAt += source.buffer.duration;
    return new Promise((resolve) => source.addEventListener('ended', resolve));
  }

  try {
    await startAudio(context);
    await work.open(base64);
    for (;;) {
      const sound = await work.next(PIECE_FRAMES);
      if (!sound || signal.aborted) break;
      const before = heard;
      heard = schedule(sound);
      await Promise.race([before, isStopped]);
    }
    await Promise.race([heard, isStopped]);
  } finally {
    close();
    await context.close();
  }
}

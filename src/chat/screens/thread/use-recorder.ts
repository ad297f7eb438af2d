import { useEffect, useRef, useState } from 'react';
import { pokeIdle } from '../../../core/idle-clock.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { getAppState } from '../../../platform/app-state.ts';
import {
  DeviceError,
  type DeviceErrorCode,
  requestMicrophone,
} from '../../../platform/media/devices.ts';
import { type VoiceClip, voiceNative } from '../../../platform/media/voice.ts';
import { toast } from '../../../ui/toast.tsx';
import { VOICE_MIN_MS } from '../../media/limits.ts';
import { stopPlaying } from '../../media/play-voice.ts';
import { isRecording } from '../../media/recording.ts';

/** How long the user has recorded, and how long he may. */
export type Speaking = { readonly elapsedMs: number; readonly limitMs: number };
type Take = { timer?: ReturnType<typeof setInterval> };

const TICK_MS = 250;

/** Records a voice message. Leaving the conversation discards the recording. */
export function useRecorder(getLimitMs: () => number, onClip: (clip: VoiceClip) => Promise<void>) {
  const [speaking, setSpeaking] = useState<Speaking | null>(null);
  /** The current recording. It is set as soon as the button is pressed, before the microphone is ready. */
  const take = useRef<Take | null>(null);

  async function start(): Promise<void> {
    if (take.current) return;
    if (!voiceNative) return toast(t('Voice messages need the latest build.'), 'error');
    const current: Take = {};
    take.current = current;
    isRecording.set(true);
    stopPlaying();
    try {
      await requestMicrophone();
      if (take.current !== current) return;
      await voiceNative.startRecord(() => {
        if (take.current !== current) return;
        clearInterval(current.timer);
        toast(t('The microphone is gone. What was said until now can be sent.'), 'error');
      });
    } catch (error) {
      if (take.current !== current) return;
      take.current = null;
      isRecording.set(false);
      return toast(t(reasonOf(error)), 'error');
    }
    if (take.current !== current) return;
    const startedAt = Date.now();
    const limitMs = getLimitMs();
    setSpeaking({ elapsedMs: 0, limitMs });
    current.timer = setInterval(() => {
      const elapsedMs = Date.now() - startedAt;
      // The user doesn't touch the screen while he speaks. Without this the wallet would lock, and the
      // recording would be lost.
      if (getAppState() === 'active') pokeIdle();
      setSpeaking({ elapsedMs, limitMs });
      if (elapsedMs >= limitMs) void finish(true);
    }, TICK_MS);
  }

  async function finish(isSent: boolean): Promise<void> {
    if (!take.current) return;
    clearInterval(take.current.timer);
    take.current = null;
    isRecording.set(false);
    setSpeaking(null);
    try {
      const clip = await voiceNative?.stopRecord();
      if (isSent && clip && clip.durationMs >= VOICE_MIN_MS) await onClip(clip);
    } catch {
      if (isSent) toast(t('Could not record.'), 'error');
    }
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when the component unmounts
  useEffect(() => () => void finish(false), []);

  return { speaking, start, finish };
}

const REASONS: Readonly<Record<DeviceErrorCode, string>> = en({
  refused: 'Voice messages need the microphone permission.',
  missing: 'No sound device was found.',
  busy: 'Another app is using the microphone.',
});

const reasonOf = (error: unknown): string =>
  error instanceof DeviceError ? REASONS[error.code] : en('Could not record.');

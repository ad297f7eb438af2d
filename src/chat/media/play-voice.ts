/*
 * Plays one voice clip at a time through the native voice module and publishes which message is
 * playing, so that components can follow it. Starting a clip first stops the current one, then
 * loads the new clip and waits until its playback ends. Another tap can come in during either
 * wait, so the code compares the stored object by identity before it goes on.
 */
import { useSyncExternalStore } from 'react';
import { b64encode } from '../../core/bytes.ts';
import { createStore } from '../../core/store.ts';
import { t } from '../../i18n/translate.ts';
import { DeviceError } from '../../platform/media/devices.ts';
import { voiceNative } from '../../platform/media/voice.ts';
import { toast } from '../../ui/toast.tsx';
import type { MediaSource, Voice } from './media.ts';
import { loadFile } from './media-cache.ts';
import { fetchFile } from './run-transfers.ts';

/** The message that is being played. Each playback has its own object. */
type Playing = { readonly wrapId: string };

const playing = createStore<Playing | null>(null);

export const useIsPlaying = (wrapId: string): boolean =>
  useSyncExternalStore(playing.subscribe, () => playing.get()?.wrapId === wrapId);

/** Plays a voice message, or stops it if it is playing. Only one is played at a time. */
export async function togglePlay(wrapId: string, { source }: Voice): Promise<void> {
  if (!voiceNative) return toast(t('Voice messages need the latest build.'), 'error');
  const before = playing.get();
  stopPlaying();
  if (before?.wrapId === wrapId) return;
  // Start, stop and start again on one message during a slow load gives two objects with the same
  // wrapId. Identity tells them apart, so the first call gives up.
  const current = { wrapId };
  playing.set(current);
  try {
    const clip = await loadClip(source);
    if (playing.get() !== current) return;
    if (clip === null) {
      // The fetch isn't awaited. The throw follows at once and shows the load error, and nothing
      // here plays the file once it arrives.
      if (source.in === 'phone') fetchFile(source.name);
      throw new Error('voice: not here');
    }
    await voiceNative.play(clip);
  } catch (error) {
    const text =
      error instanceof DeviceError
        ? t('No sound device was found.')
        : t('Could not load that voice message.');
    if (playing.get() === current) toast(text, 'error');
  }
  if (playing.get() === current) playing.set(null);
}

/** The recording in base64; null if it isn't available. */
async function loadClip(source: MediaSource): Promise<string | null> {
  if (source.in === 'message') return source.base64;
  const file = await loadFile(source);
  return file && b64encode(new Uint8Array(await file.blob.arrayBuffer()));
}

export function stopPlaying(): void {
  if (!playing.get()) return;
  // Cleared before the native stop, so that a pending togglePlay no longer finds its own object
  // and stays silent if its play call fails.
  playing.set(null);
  void voiceNative?.stopPlay();
}

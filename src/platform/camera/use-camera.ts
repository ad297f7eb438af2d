import { useEffect, useState, useSyncExternalStore } from 'react';
import { getAppState, subscribeAppState } from '../app-state.ts';

export type CameraState =
  | { readonly kind: 'checking' | 'denied' }
  | { readonly kind: 'granted'; readonly stream: MediaStream };

/** A signed payment's code has up to 153 modules a side: with fewer pixels a slight blur hides them. */
const WISHES: MediaTrackConstraints = {
  facingMode: 'environment',
  width: { ideal: 1920 },
  height: { ideal: 1080 },
};

/**
 * Opens the camera for as long as the component lives, and asks the user where the system hasn't asked
 * yet. "denied" also stands for a phone without a camera. In the background the camera rests.
 */
export function useCamera(): CameraState {
  const [stream, setStream] = useState<MediaStream | null>(null);
  const [isDenied, setIsDenied] = useState(false);
  const isInBackground = useSyncExternalStore(subscribeAppState, getAppState) === 'background';
  const isOn = !isDenied && !isInBackground;

  useEffect(() => {
    if (!isOn) return;
    let opened: MediaStream | null = null;
    let isWanted = true;
    const open = async () => {
      try {
        opened = await navigator.mediaDevices.getUserMedia({ video: WISHES });
      } catch {
        if (isWanted) setIsDenied(true);
        return;
      }
      if (!isWanted) {
        release(opened);
        return;
      }
      // The user can take the permission back, or unplug the camera.
      opened.getVideoTracks()[0]?.addEventListener('ended', () => setIsDenied(true));
      setStream(opened);
    };
    void open();
    return () => {
      isWanted = false;
      release(opened);
      setStream(null);
    };
  }, [isOn]);

  if (isDenied) return { kind: 'denied' };
  return stream ? { kind: 'granted', stream } : { kind: 'checking' };
}

function release(stream: MediaStream | null): void {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

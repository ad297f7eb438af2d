import { useEffect, useState, useSyncExternalStore } from 'react';
import { getAppState, subscribeAppState } from '../app-state.ts';

type CameraState =
  | { readonly kind: 'checking' | 'denied' }
  | { readonly kind: 'granted'; readonly stream: MediaStream };

/**
 * A high resolution, because the QR code of a signed payment has up to 153 modules a side and would blur
 * otherwise.
 */
const WISHES: MediaTrackConstraints = {
  facingMode: 'environment',
  width: { ideal: 1920 },
  height: { ideal: 1080 },
};

/**
 * Opens the camera while the component is mounted, and asks for the permission if necessary. "denied" also
 * stands for a phone without a camera. The camera is off while the app is in the background.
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
      // The user has withdrawn the permission or unplugged the camera.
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

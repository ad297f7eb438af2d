import { useEffect, useState, useSyncExternalStore } from 'react';
import { getAppState, subscribeAppState } from '../app-state.ts';

export type CameraState =
  | { readonly kind: 'checking' | 'denied' }
  | { readonly kind: 'granted'; readonly stream: MediaStream };

/** Large enough for a dense code at arm's length, small enough to stay smooth. */
const WISHES: MediaTrackConstraints = {
  facingMode: 'environment',
  width: { ideal: 1280 },
  height: { ideal: 720 },
};

/**
 * Opens the camera for as long as the component lives, and asks the user where the system hasn't asked
 * yet. "denied" also stands for a phone without a camera. In the background the camera rests.
 */
export function useCamera(): CameraState {
  const [state, setState] = useState<CameraState>({ kind: 'checking' });
  const isInBackground = useSyncExternalStore(subscribeAppState, getAppState) === 'background';

  useEffect(() => {
    if (isInBackground) return;
    let stream: MediaStream | null = null;
    let isWanted = true;
    const open = async () => {
      try {
        stream = await navigator.mediaDevices.getUserMedia({ video: WISHES });
      } catch {
        if (isWanted) setState({ kind: 'denied' });
        return;
      }
      if (!isWanted) {
        release(stream);
        return;
      }
      // The user can take the permission back, or unplug the camera.
      stream.getVideoTracks()[0]?.addEventListener('ended', () => setState({ kind: 'denied' }));
      setState({ kind: 'granted', stream });
    };
    void open();
    return () => {
      isWanted = false;
      release(stream);
    };
  }, [isInBackground]);
  return state;
}

function release(stream: MediaStream | null): void {
  for (const track of stream?.getTracks() ?? []) track.stop();
}

import { useEffect, useState, useSyncExternalStore } from 'react';
import { getAppState, subscribeAppState } from '../app-state.ts';
import { DeviceError, type DeviceErrorCode, openDevice, release } from '../media/devices.ts';

type CameraState =
  | { readonly kind: 'checking' }
  | { readonly kind: 'denied'; readonly reason: DeviceErrorCode }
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
 * Opens the camera while the component is mounted, and asks for the permission if necessary. The camera is
 * off while the app is in the background.
 */
export function useCamera(): CameraState {
  const [stream, setStream] = useState<MediaStream | null>(null);
  const [fault, setFault] = useState<DeviceErrorCode | null>(null);
  const isInBackground = useSyncExternalStore(subscribeAppState, getAppState) === 'background';
  const isOn = !fault && !isInBackground;

  useEffect(() => {
    if (!isOn) return;
    let opened: MediaStream | null = null;
    let isWanted = true;
    const open = async () => {
      try {
        opened = await openDevice({ video: WISHES });
      } catch (error) {
        if (isWanted) setFault(error instanceof DeviceError ? error.code : 'missing');
        return;
      }
      if (!isWanted) {
        release(opened);
        return;
      }
      // The user has withdrawn the permission or unplugged the camera.
      opened.getVideoTracks()[0]?.addEventListener('ended', () => setFault('refused'));
      setStream(opened);
    };
    void open();
    return () => {
      isWanted = false;
      release(opened);
      setStream(null);
    };
  }, [isOn]);

  if (fault) return { kind: 'denied', reason: fault };
  return stream ? { kind: 'granted', stream } : { kind: 'checking' };
}

export type Permission = 'camera' | 'microphone' | 'notifications';

/** Asks the user if necessary. True if the app has the permission. */
export async function requestPermission(permission: Permission): Promise<boolean> {
  if (permission === 'notifications') {
    return (
      typeof Notification !== 'undefined' && (await Notification.requestPermission()) === 'granted'
    );
  }
  try {
    const stream = await navigator.mediaDevices.getUserMedia(
      permission === 'camera' ? { video: true } : { audio: true },
    );
    for (const track of stream.getTracks()) track.stop();
    return true;
  } catch {
    return false;
  }
}

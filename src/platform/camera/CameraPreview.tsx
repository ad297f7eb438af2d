import { type CSSProperties, useEffect, useRef } from 'react';
import { openCodeReader } from './code-reader.ts';

type Props = {
  readonly stream: MediaStream;
  /** Called with the text of each recognised QR code, again and again while the code is visible. */
  readonly onRead: (text: string) => void;
  readonly accessibilityLabel: string;
};

const PAUSE_MS = 120;

/** Shows the camera's picture in its parent's full size, and reads QR codes in it. */
export function CameraPreview({ stream, onRead, accessibilityLabel }: Props) {
  const video = useRef<HTMLVideoElement>(null);
  const latestOnRead = useRef(onRead);
  latestOnRead.current = onRead;

  useEffect(() => {
    const element = video.current;
    if (!element) return;
    element.srcObject = stream;
    return readCodes(element, (text) => latestOnRead.current(text));
  }, [stream]);

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      aria-label={accessibilityLabel}
      style={FILL_PARENT}
    />
  );
}

/** Checks a few frames each second until the returned function is called. */
function readCodes(video: HTMLVideoElement, onRead: (text: string) => void): () => void {
  const reader = openCodeReader();
  let timer: ReturnType<typeof setTimeout>;
  let isOpen = true;

  async function readNext(): Promise<void> {
    // `createImageBitmap` fails until the video has its first frame.
    const frame = await createImageBitmap(video).catch(() => null);
    const text = frame && isOpen ? await reader.read(frame) : null;
    if (!isOpen) return;
    timer = setTimeout(readNext, PAUSE_MS);
    if (text) onRead(text);
  }
  void readNext();

  return () => {
    isOpen = false;
    clearTimeout(timer);
    reader.close();
  };
}

const FILL_PARENT: CSSProperties = {
  position: 'absolute',
  inset: 0,
  width: '100%',
  height: '100%',
  objectFit: 'cover',
};

import { useEffect, useRef, useState } from 'react';
import { reachable } from './http.ts';
import { loadLimitMs, noteArrival, onSilence } from './picture-progress.ts';
import {
  isTooLarge,
  knownPicture,
  loadPicture,
  MOST_BYTES,
  MOST_PIXELS,
  refusePicture,
} from './safe-picture.ts';

type Props = {
  readonly uri: string;
  /** Cropped to fill the box, or shown whole. */
  readonly fit: 'cover' | 'contain';
  /** The largest file that is loaded, in bytes. */
  readonly mostBytes?: number;
  readonly onError: () => void;
};

/**
 * A picture from a stranger's address, loaded in such a way that neither the address nor the file can harm
 * the app.
 */
export const FramedImage = (props: Props) => <Picture key={props.uri} {...props} />;

function Picture(props: Props) {
  const { uri, fit, mostBytes = MOST_BYTES, onError } = props;
  const [address, setAddress] = useState(() => knownPicture(uri, mostBytes));
  const [isUnreadable, setIsUnreadable] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads once, even if `onError` changes
  useEffect(() => {
    if (address !== undefined) return;
    let isGone = false;
    loadPicture(uri, mostBytes).then(
      (found) => isGone || setAddress(found),
      (error) => isGone || (error instanceof TypeError ? setIsUnreadable(true) : onError()),
    );
    return () => {
      isGone = true;
    };
  }, []);
  if (isUnreadable) return <ApartPicture {...props} />;
  if (address === undefined) return null;
  return (
    <img
      alt=""
      src={address}
      decoding="async"
      referrerPolicy="no-referrer"
      draggable={false}
      onLoad={({ currentTarget }) => {
        if (isTooLarge(currentTarget)) onError();
        else currentTarget.style.visibility = 'visible';
      }}
      onError={onError}
      // The browser decodes only visible pictures, so this one stays hidden until its size has been checked.
      style={{ ...FULL, objectFit: fit, visibility: 'hidden' }}
    />
  );
}

/** A frame that is silent for this time has failed. Even on a busy phone, a frame starts sooner. */
const SILENCE_MS = 10_000;

/** Shows a picture that the app can't check first, in a sandboxed frame with a process of its own. */
function ApartPicture({ uri, fit, mostBytes = MOST_BYTES, onError }: Props) {
  const frame = useRef<HTMLIFrameElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: listens once, even if `onError` changes
  useEffect(() => {
    let silence = setTimeout(onError, SILENCE_MS);
    const stopWaiting = onSilence(onError);
    const refuse = () => {
      refusePicture(uri, mostBytes);
      onError();
    };
    const limit = setTimeout(refuse, loadLimitMs(mostBytes));
    const end = () => {
      clearTimeout(silence);
      clearTimeout(limit);
      stopWaiting();
    };
    const listen = ({ source, data }: MessageEvent) => {
      if (!source || source !== frame.current?.contentWindow) return;
      clearTimeout(silence);
      if (data === 'waiting' || data === 'arriving') {
        if (data === 'arriving') noteArrival();
        silence = setTimeout(onError, SILENCE_MS);
        return;
      }
      end();
      if (data === 'too large') refuse();
      else if (data === 'failed') onError();
    };
    window.addEventListener('message', listen);
    return () => {
      end();
      window.removeEventListener('message', listen);
    };
  }, []);
  return (
    // biome-ignore lint/a11y/useIframeTitle: the content around the picture describes it
    <iframe
      ref={frame}
      title=""
      aria-hidden
      tabIndex={-1}
      sandbox="allow-scripts"
      name={JSON.stringify({ uri: reachable(uri), fit, mostPixels: MOST_PIXELS })}
      srcDoc={'<body><script src="/framed-picture.js"></script>'}
      style={{ ...FULL, border: 0, pointerEvents: 'none', colorScheme: 'light' }}
    />
  );
}

const FULL = { width: '100%', height: '100%' } as const;

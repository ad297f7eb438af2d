import { useEffect, useMemo, useState } from 'react';
import { isSafeJpeg } from '../../media/jpeg.ts';
import type { MediaSource } from '../../media/media.ts';
import { cachedMediaBase64, loadMedia } from '../../media/media-cache.ts';

/** The address of a message's picture; null until it is there. */
export function usePicture(source: MediaSource) {
  const [base64, setBase64] = useState(() => cachedMediaBase64(source));
  const [hasFailed, setHasFailed] = useState(false);
  const fail = () => setHasFailed(true);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a message's picture stays the same
  useEffect(() => {
    if (base64 !== null) return;
    let isGone = false;
    void loadMedia(source).then((loaded) => {
      if (isGone) return;
      setBase64(loaded);
      setHasFailed(loaded === null);
    });
    return () => {
      isGone = true;
    };
  }, [source]);

  const uri = useMemo(() => {
    if (base64 === null) return null;
    return isSafeJpeg(base64) ? `data:image/jpeg;base64,${base64}` : null;
  }, [base64]);
  return { uri, hasFailed: hasFailed || (base64 !== null && uri === null), fail };
}

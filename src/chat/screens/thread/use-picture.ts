import { useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import { isSafeJpeg } from '../../media/jpeg.ts';
import type { Photo } from '../../media/media.ts';
import { cachedMediaBase64, loadMedia } from '../../media/media-cache.ts';
import { newestFile } from '../../media/p2p-queue.ts';

/** The URL of a message's picture: the small preview until the file has arrived. Null if there is neither. */
export function usePicture({ source, small }: Photo) {
  const [base64, setBase64] = useState(() => cachedMediaBase64(source));
  const [isMissing, setIsMissing] = useState(false);
  const [failed, setFailed] = useState<string | null>(null);
  const hasCome = useSyncExternalStore(
    newestFile.subscribe,
    () => source.in === 'phone' && newestFile.get() === source.name,
  );
  const reconnects = useReconnects();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a missing file is looked for again
  useEffect(() => {
    if (base64 !== null) return;
    let isGone = false;
    void loadMedia(source).then((loaded) => {
      if (isGone) return;
      setBase64(loaded);
      setIsMissing(loaded === null);
    });
    return () => {
      isGone = true;
    };
  }, [source, hasCome, reconnects]);

  const large = useMemo(() => addressOf(base64), [base64]);
  const uri = [large, addressOf(small)].find((one) => one !== null && one !== failed) ?? null;
  const hasFailed = uri === null && (isMissing || base64 !== null || failed !== null);
  return { uri, hasFailed, fail: () => setFailed(uri) };
}

function addressOf(base64: string | null = null): string | null {
  return base64 !== null && isSafeJpeg(base64) ? `data:image/jpeg;base64,${base64}` : null;
}

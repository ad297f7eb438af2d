import { useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { useReconnects } from '../../../ui/use-reconnects.ts';
import { isSafeJpegText } from '../../media/jpeg.ts';
import type { Photo } from '../../media/media.ts';
import { cachedFile, loadFile } from '../../media/media-cache.ts';
import { newestFile } from '../../media/p2p-queue.ts';

/** The URL of a message's picture: the small preview until the file has arrived. Null if there is neither. */
export function usePicture({ source, small }: Photo) {
  const [file, setFile] = useState(() => (source.in === 'message' ? null : cachedFile(source)));
  const [isMissing, setIsMissing] = useState(false);
  const [failed, setFailed] = useState<readonly (string | null)[]>([]);
  const hasCome = useSyncExternalStore(
    newestFile.subscribe,
    () => source.in === 'phone' && newestFile.get() === source.name,
  );
  const reconnects = useReconnects();

  // biome-ignore lint/correctness/useExhaustiveDependencies: a missing file is looked for again
  useEffect(() => {
    if (source.in === 'message' || file) return;
    let isGone = false;
    void loadFile(source).then((loaded) => {
      if (isGone) return;
      setFile(loaded);
      setIsMissing(loaded === null);
    });
    return () => {
      isGone = true;
    };
  }, [source, hasCome, reconnects]);

  const large = useBlobUrl(file?.isSafeJpeg ? file.blob : null);
  const inline = source.in === 'message' ? source.base64 : small;
  const preview = useMemo(() => toDataUrl(inline), [inline]);
  const uri = [large, preview].find((one) => one !== null && !failed.includes(one)) ?? null;
  const isLoading = source.in !== 'message' && !file && !isMissing;
  return {
    uri,
    preview,
    hasFailed: uri === null && !isLoading,
    fail: () => setFailed([...failed, uri]),
  };
}

/**
 * A URL for the file. It is valid until the component unmounts. A data URL would hold the whole file as
 * text, and a conversation can have 200 photos.
 */
function useBlobUrl(blob: Blob | null): string | null {
  const url = useMemo(() => blob && URL.createObjectURL(blob), [blob]);
  useEffect(() => () => void (url && URL.revokeObjectURL(url)), [url]);
  return url;
}

const toDataUrl = (base64 = ''): string | null =>
  isSafeJpegText(base64) ? `data:image/jpeg;base64,${base64}` : null;

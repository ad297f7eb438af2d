export type CodeReader = {
  /** The text of the first QR code in the picture, null without one. One picture at a time. */
  read(picture: ImageBitmap): Promise<string | null>;
  close(): void;
};

/** Looks for codes beside the app's scripts; the decoder is loaded now, not with the app. */
export function openCodeReader(): CodeReader {
  const worker = new Worker(new URL('./code-worker.ts', import.meta.url), { type: 'module' });
  let answer = (_text: string | null): void => {};
  worker.onmessage = ({ data }) => answer(typeof data === 'string' ? data : null);
  worker.onerror = () => answer(null);
  return {
    read(picture) {
      return new Promise((resolve) => {
        answer = resolve;
        worker.postMessage(picture, [picture]);
      });
    },
    close: () => worker.terminate(),
  };
}

type CodeReader = {
  /** The text of the first QR code in the picture, or null. It takes one picture at a time. */
  read(picture: ImageBitmap): Promise<string | null>;
  close(): void;
};

/** Decodes QR codes in a worker, so that the app stays responsive. The decoder is loaded only now. */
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

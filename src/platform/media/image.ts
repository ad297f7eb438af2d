import { b64decodeBytes } from '../../core/bytes.ts';
import { pickPicture } from '../camera/picture.ts';
import { connectWorker } from './connect-worker.ts';
import type { ImageWork } from './image-worker.ts';

export type PickedImage = {
  /** A JPEG file without metadata such as location and camera. */
  readonly base64: string;
  /** The size of the JPEG file. */
  readonly bytes: number;
  readonly width: number;
  readonly height: number;
};

export class ImagePickError extends Error {
  override readonly name = 'ImagePickError';
  readonly code: 'cancelled' | 'busy';

  constructor(code: ImagePickError['code']) {
    super(`image: ${code}`);
    this.code = code;
  }
}

/** The phone's photo picker. */
export type DaduImage = {
  /** Lets the user select a photo, and scales it down to these limits. */
  pick(maxBytes: number, maxDim: number): Promise<PickedImage>;
  /** Scales a photo down further. */
  shrink(image: PickedImage, maxBytes: number, maxDim: number): Promise<PickedImage>;
};

let isPicking = false;

export const imageNative: DaduImage | null =
  typeof OffscreenCanvas === 'undefined'
    ? null
    : {
        async pick(maxBytes, maxDim) {
          if (isPicking) throw new ImagePickError('busy');
          isPicking = true;
          const file = await pickPicture().finally(() => {
            isPicking = false;
          });
          if (!file) throw new ImagePickError('cancelled');
          return shrinkFile(file, maxBytes, maxDim);
        },
        shrink: ({ base64 }, maxBytes, maxDim) =>
          shrinkFile(new Blob([b64decodeBytes(base64)]), maxBytes, maxDim),
      };

async function shrinkFile(file: Blob, maxBytes: number, maxDim: number): Promise<PickedImage> {
  const { work, close } = connectWorker<ImageWork>(
    new Worker(new URL('./image-worker.ts', import.meta.url), { type: 'module' }),
  );
  try {
    return await work.shrink(file, maxBytes, maxDim);
  } finally {
    close();
  }
}

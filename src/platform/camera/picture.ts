import { onErrand } from '../app-state.ts';
import { openCodeReader } from './code-reader.ts';

/** Lets the user choose one of the phone's pictures; null when nothing was chosen. */
export function pickPicture(): Promise<File | null> {
  const choice = new Promise<File | null>((resolve) => {
    const input = document.createElement('input');
    input.type = 'file';
    input.accept = 'image/*';
    input.onchange = () => resolve(input.files?.[0] ?? null);
    input.oncancel = () => resolve(null);
    input.click();
  });
  return onErrand(choice);
}

/** The text of the QR code in a picture; null also for a file that is no picture. */
export async function readCodeIn(file: Blob): Promise<string | null> {
  const picture = await createImageBitmap(file).catch(() => null);
  if (!picture) return null;
  const reader = openCodeReader();
  try {
    return await reader.read(picture);
  } finally {
    reader.close();
  }
}

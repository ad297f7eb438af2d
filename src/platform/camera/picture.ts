import { onErrand } from '../app-state.ts';
import { openCodeReader } from './code-reader.ts';

/** Opens the system's photo picker. Null if the user selects nothing. */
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

/** The text of the QR code in a picture. Null if there is none, or if the file isn't a picture. */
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

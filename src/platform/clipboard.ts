let emptyOnFocus: (() => void) | null = null;

/** Rejects where the browser has no clipboard or refuses it. */
export async function writeClipboard(text: string): Promise<void> {
  forgetEmptying();
  await navigator.clipboard.writeText(text);
}

/** A window without the focus may not touch the clipboard: emptying is repeated when the focus returns. */
export async function emptyClipboard(): Promise<void> {
  forgetEmptying();
  try {
    await navigator.clipboard.writeText('');
  } catch {
    emptyOnFocus = () => void emptyClipboard();
    window.addEventListener('focus', emptyOnFocus, { once: true });
  }
}

function forgetEmptying(): void {
  if (emptyOnFocus) window.removeEventListener('focus', emptyOnFocus);
  emptyOnFocus = null;
}

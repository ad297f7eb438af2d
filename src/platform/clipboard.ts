let emptying: ReturnType<typeof setTimeout> | undefined;
let emptyOnFocus: (() => void) | null = null;

/** Rejects where the browser has no clipboard or refuses it. */
export async function writeClipboard(text: string): Promise<void> {
  await navigator.clipboard.writeText(text);
  // What was to go is gone by now.
  forgetEmptying();
}

/** For a secret. What the app copies in the meantime stays. */
export function emptyClipboardIn(delayMs: number): void {
  forgetEmptying();
  emptying = setTimeout(() => void emptyClipboard(), delayMs);
}

/** A window without the focus may not touch the clipboard: emptying is repeated when the focus returns. */
async function emptyClipboard(): Promise<void> {
  forgetEmptying();
  try {
    await navigator.clipboard.writeText('');
  } catch {
    emptyOnFocus = () => void emptyClipboard();
    window.addEventListener('focus', emptyOnFocus, { once: true });
  }
}

function forgetEmptying(): void {
  clearTimeout(emptying);
  if (emptyOnFocus) window.removeEventListener('focus', emptyOnFocus);
  emptyOnFocus = null;
}

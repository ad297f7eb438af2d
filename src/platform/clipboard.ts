let emptying: ReturnType<typeof setTimeout> | undefined;
let emptyOnFocus: (() => void) | null = null;

/** Rejects if the browser has no clipboard or refuses access. */
export async function writeClipboard(text: string): Promise<void> {
  await navigator.clipboard.writeText(text);
  // The copied text has replaced the secret, so the clipboard needn't be cleared any more.
  forgetEmptying();
}

/** Clears the clipboard after a secret was copied. Anything that the app copies in the meantime stays. */
export function emptyClipboardIn(delayMs: number): void {
  forgetEmptying();
  emptying = setTimeout(() => void emptyClipboard(), delayMs);
}

/** A window without the focus can't change the clipboard, so this is repeated when the focus returns. */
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

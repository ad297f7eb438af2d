/*
 * Turns the outcome of the browser's share call into one of three results, so a missing, cancelled
 * or failed share never rejects.
 */
import { onErrand } from './app-state.ts';

type ShareResult = 'shared' | 'dismissed' | 'unavailable';

/** Opens the system's share sheet. */
export async function shareText(text: string, title?: string): Promise<ShareResult> {
  if (typeof navigator.share !== 'function') return 'unavailable';
  try {
    await onErrand(navigator.share({ text, title }));
    return 'shared';
  } catch (error) {
    return error instanceof DOMException && error.name === 'AbortError'
      ? 'dismissed'
      : 'unavailable';
  }
}

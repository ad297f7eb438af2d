import { t } from '../i18n/translate.ts';
import { writeClipboard } from '../platform/clipboard.ts';
import { toast } from './toast.tsx';

/** Copies a text and shows `told`, a translated message. Nothing happens if the clipboard isn't available. */
export async function copyText(text: string, told = t('Copied')): Promise<void> {
  try {
    await writeClipboard(text);
    toast(told, 'ok');
  } catch {
    // The user can still copy the visible text by hand.
  }
}

import { t } from '../i18n/translate.ts';
import { writeClipboard } from '../platform/clipboard.ts';
import { shareText } from '../platform/share.ts';
import { toast } from './toast.tsx';

/** Opens the system's share sheet with a text. If there is none, the text is copied and a toast says so. */
export async function shareOrCopy(text: string): Promise<void> {
  if ((await shareText(text)) !== 'unavailable') return;
  try {
    await writeClipboard(text);
    toast(t('Nothing here can share this, so it was copied'), 'ok');
  } catch {
    // The user can still copy the visible text by hand.
  }
}

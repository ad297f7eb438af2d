import { t } from '../i18n/translate.ts';
import { writeClipboard } from '../platform/clipboard.ts';
import { shareText } from '../platform/share.ts';
import { toast } from './toast.tsx';

/** Hands a text to the system's share sheet. Where there is none it is copied, and the user told. */
export async function shareOrCopy(text: string): Promise<void> {
  if ((await shareText(text)) !== 'unavailable') return;
  try {
    await writeClipboard(text);
    toast(t('Nothing here can share this, so it was copied'), 'ok');
  } catch {
    // The text is on the screen and can be copied by hand.
  }
}

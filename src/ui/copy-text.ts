import { t } from '../i18n/translate.ts';
import { writeClipboard } from '../platform/clipboard.ts';
import { toast } from './toast.tsx';

/** Says so when it is done; without a clipboard nothing happens. `told` is translated. */
export async function copyText(text: string, told = t('Copied')): Promise<void> {
  try {
    await writeClipboard(text);
    toast(told, 'ok');
  } catch {
    // The text is on the screen and can be copied by hand.
  }
}

/*
 * Copies a public key in its npub form, with a translated confirmation text.
 */
import { t } from '../../i18n/translate.ts';
import { copyText } from '../../ui/copy-text.ts';
import { npubOf } from '../npub.ts';

export const copyNpub = (pubkey: string): Promise<void> =>
  copyText(npubOf(pubkey), t('Public key copied'));

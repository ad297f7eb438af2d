import { useState } from 'react';
import { parseJson } from '../../../core/parse.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { t } from '../../../i18n/translate.ts';
import { toast } from '../../../ui/toast.tsx';
import { type EtransferPrefs, parseEtransferPrefs } from '../answers.ts';
import { buildEtransferPrefsGet, buildEtransferPrefsSet } from '../requests.ts';

/** Whether senders may pay the user's saved wallet. */
export function useReceiving(signal: AbortSignal) {
  /** Null until the service has answered. */
  const [prefs, setPrefs] = useState<EtransferPrefs | 'failed' | null>(null);
  const [isSaving, setIsSaving] = useState(false);

  async function ask(body: string): Promise<void> {
    const { text } = await askPay(body, { signal });
    if (signal.aborted) return;
    const answer = parseEtransferPrefs(parseJson(text));
    if (answer.ok) return setPrefs(answer.value);
    setPrefs((now) => now ?? 'failed');
    toast(t('Could not load your receiving settings.'), 'error');
  }

  return {
    prefs,
    isSaving,
    load: () => ask(buildEtransferPrefsGet()),
    async setVisible(isVisible: boolean): Promise<void> {
      setIsSaving(true);
      await ask(buildEtransferPrefsSet(isVisible));
      setIsSaving(false);
    },
  };
}

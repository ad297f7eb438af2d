import { useState } from 'react';
import { parseJson } from '../../../core/parse.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { t } from '../../../i18n/translate.ts';
import { toast } from '../../../ui/toast.tsx';
import { type EtransferPrefs, parseEtransferPrefs } from '../answers.ts';
import { buildEtransferPrefsGet, buildEtransferPrefsSet } from '../requests.ts';

/** The user's setting whether senders may pay his saved wallet. */
export function useReceiving(signal: AbortSignal) {
  /** Null until the service has answered. */
  const [prefs, setPrefs] = useState<EtransferPrefs | 'failed' | null>(null);
  const [isSaving, setIsSaving] = useState(false);

  async function ask(body: string): Promise<void> {
    const answer = parseJson((await askPay(body, { signal })).text);
    // Without an answer the old setting stays, and no error is shown: the app asks again every 20 seconds.
    if (answer === null || signal.aborted) return;
    const next = parseEtransferPrefs(answer);
    if (next.ok) return setPrefs(next.value);
    if (prefs !== 'failed') toast(t('Could not load your receiving settings.'), 'error');
    if (prefs === null) setPrefs('failed');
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

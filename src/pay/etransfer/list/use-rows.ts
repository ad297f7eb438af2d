import { useState } from 'react';
import { isRecord, parseJson } from '../../../core/parse.ts';
import { askPay } from '../../../core/web-views/ask-pay.tsx';
import { t } from '../../../i18n/translate.ts';
import { errorText } from '../../../outbox/engine/exec-result.ts';
import { toast } from '../../../ui/toast.tsx';
import { type EtransferRow, readServiceRefusal } from '../answers.ts';
import { forgetIntent } from '../etransfer-store.ts';
import { readRows } from '../read-rows.ts';
import { takeBack } from '../release/transfer-payment.ts';
import { buildEtransferAction, buildEtransferList, type EtransferAction } from '../requests.ts';

/** The user's transfers, from the pay service's list. */
export function useRows(signal: AbortSignal) {
  /** Null until the service has answered. */
  const [rows, setRows] = useState<readonly EtransferRow[] | null>(null);
  /** Why the last answer had no list. */
  const [trouble, setTrouble] = useState<string | null>(null);
  /** The claim token of the transfer for which an action is running. */
  const [acting, setActing] = useState<string | null>(null);

  async function load(): Promise<void> {
    const { text } = await askPay(buildEtransferList(), { signal });
    const next = await readRows(text, (report) => askPay(report, { signal }));
    // After a failure the old list stays on the screen.
    if (next === null) return setTrouble(refusalOf(text));
    if (!signal.aborted) setRows(keepSame<readonly EtransferRow[] | null>(next));
  }

  async function act(action: EtransferAction, row: EtransferRow): Promise<void> {
    const { claim_token: token, app_ref: ref } = row;
    const ask = async () => {
      const { ok, text } = await askPay(buildEtransferAction(action, token), { signal });
      if (!ok) throw new Error(refusalOf(text));
      if (action === 'etransfer-cancel') forgetIntent(ref);
    };
    setActing(token);
    try {
      await (action === 'etransfer-cancel' ? takeBack(ref, ask) : ask());
    } catch (error) {
      if (!signal.aborted) toast(t(errorText(error)), 'error');
    }
    await load();
    setActing(null);
  }

  return { rows, trouble, acting, load, act };
}

/** Keeps the old state object if the new one has the same content, so that React doesn't draw it again. */
export const keepSame =
  <T>(next: T) =>
  (now: T): T =>
    JSON.stringify(now) === JSON.stringify(next) ? now : next;

/** The error text in an answer, or the reason why there is no answer. */
function refusalOf(text: string): string {
  const answer = parseJson(text);
  return (isRecord(answer) && readServiceRefusal(answer.response)) || text;
}

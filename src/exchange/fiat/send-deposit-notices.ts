import { registerForwarderWatch } from './client.ts';
import { type DepositNotice, depositNotices, forgetDeposit } from './deposit-notices.ts';

const PAUSE_MS = 30_000;
/** After this time a notice that is still refused is dropped. */
const LIFETIME_MS = 7 * 24 * 3_600_000;

/** Sends each notice until the swap proxy has accepted it, also after a restart of the app. */
export function sendDepositNotices(): () => void {
  const underWay = new Set<DepositNotice>();

  async function send(notice: DepositNotice): Promise<void> {
    underWay.add(notice);
    const isTaken = await registerForwarderWatch(notice.eoa, notice.deposit, notice.eth);
    underWay.delete(notice);
    if (isTaken || Date.now() - notice.notedAtMs > LIFETIME_MS) forgetDeposit(notice);
  }
  function sendAll(): void {
    for (const notice of depositNotices.get()) if (!underWay.has(notice)) void send(notice);
  }

  sendAll();
  const timer = setInterval(sendAll, PAUSE_MS);
  const stop = depositNotices.subscribe(sendAll);
  return () => {
    clearInterval(timer);
    stop();
  };
}

import type { EvmChain } from '../../../../sandbox/evm/evm.ts';
import type { Services } from '../../../../sandbox/services.ts';
import { claimMac } from '../../../core/claims.ts';
import { parseJson } from '../../../core/parse.ts';
import { owner, startApp } from '../../../outbox/engine/test-app.ts';

export const EMAIL = 'ann@example.com';
export const ADDRESS = owner.address.toLowerCase();
export const BASE = 8453;

export type Disk = { outbox: string | null; transfers: string | null };

type Options = {
  readonly services: Services;
  readonly disk: Disk;
  readonly stepsLeft?: () => number;
  /** Whether a message gets through. Called for each report to the pay service, and again for its answer. */
  readonly isHeard?: () => boolean;
};

export type Sender = Awaited<ReturnType<typeof startSender>>;

/** Starts the sender's phone, with an open wallet, the stored records and the pay service. */
export async function startSender({ services, disk, stepsLeft, isHeard = () => true }: Options) {
  const app = await startApp({ disk, ...(stepsLeft && { stepsLeft }) });
  const [
    store,
    { planReleases },
    payment,
    release,
    answers,
    requests,
    { refuseTakenBack },
    { askBeforeSending },
  ] = await Promise.all([
    import('../etransfer-store.ts'),
    import('./plan-releases.ts'),
    import('./transfer-payment.ts'),
    import('./release.ts'),
    import('../answers.ts'),
    import('../requests.ts'),
    import('./last-look.ts'),
    import('../../../outbox/engine/still-wanted.ts'),
  ]);
  const isAlive = () => !stepsLeft || stepsLeft() > 0;
  store.hydrateEtransferStore(disk.transfers);
  store.subscribeEtransferStore(() => {
    if (isAlive()) disk.transfers = store.etransferStoreToJson();
  });
  await app.unlock();

  const ask = (body: string) => services.etransfers.ask(EMAIL, body);
  async function post(body: string): Promise<boolean> {
    if (!isAlive()) return new Promise(() => {});
    if (!isHeard()) return false;
    const { success } = ask(body);
    return success && isHeard();
  }
  const effects = { pay: app.payNow, post };
  askBeforeSending((purpose) =>
    refuseTakenBack(purpose, async (body) => {
      const answer = ask(body);
      const isAnswered = isAlive() && isHeard();
      return { ok: isAnswered, text: isAnswered ? JSON.stringify(answer) : '' };
    }),
  );

  return {
    ...app,
    /** Runs the open app without any input. The returned function stops it. */
    async lieOpen(lose: (body: string) => boolean): Promise<() => void> {
      const [{ runEtransferWake }, { hearClaims }, { hasOpenTransfers }] = await Promise.all([
        import('./wake.ts'),
        import('./heard-claims.ts'),
        import('../open-transfers.ts'),
      ]);
      const lossyAsk = async (body: string) => {
        if (!isAlive() || lose(body)) return { ok: false, text: 'Timed out reaching Pay.' };
        const answer = ask(body);
        if (lose(body)) return { ok: false, text: 'Timed out reaching Pay.' };
        return { ok: answer.success, text: JSON.stringify(answer) };
      };
      const end = runEtransferWake({
        address: ADDRESS,
        user: { get: () => EMAIL, subscribe: () => () => {} },
        saved: async () => true,
        ask: lossyAsk,
      });
      // The hidden page that updates the credit also asks for claims while any transfer is open.
      let timer: ReturnType<typeof setTimeout>;
      async function beat(): Promise<void> {
        timer = setTimeout(beat, 20_000);
        if (!hasOpenTransfers()) return;
        const { text } = await lossyAsk(requests.buildEtransferCompletionsPoll());
        const claims = answers.parseEtransferCompletions(parseJson(text));
        if (claims.ok) hearClaims(claims.value.completions);
      }
      void beat();
      return () => {
        clearTimeout(timer);
        end();
      };
    },
    /** Creates a transfer, by default in ether on Base, and returns its token. */
    send(name: string, amount: string, asset = 'eth_base'): string {
      const token = `st_${Buffer.from(name).toString('hex').padStart(40, '0')}`;
      const order = { email: 'bob@example.com', amount, asset, token };
      const body = requests.buildEtransferCreate({ ...order, coded: '1', sender_address: ADDRESS });
      const created = answers.parseEtransferCreate(ask(body));
      if (!created.ok) throw new Error(created.error);
      const record = { ...order, code: 'ABCDEFGH', recipient: order.email, createdAt: Date.now() };
      store.saveIntent({ ...record, ref: created.value.ref });
      return token;
    },
    /**
     * Gives a transfer to another recipient and returns the new token; null if a payment may still arrive.
     */
    async sendOn(token: string): Promise<string | null> {
      const { ref = '' } = services.etransfers.find(token) ?? {};
      const next = `st_${token.slice(4)}1`;
      const request = async () => {
        const answer = ask(requests.buildEtransferReissue(token, 'cyd@example.com', next));
        if (!answer.success) return null;
        const record = { ref, asset: 'eth_base', amount: '0.001', recipient: 'cyd', token: next };
        store.saveIntent({ ...record, code: 'ABCDEFGH', createdAt: Date.now() });
        return next;
      };
      return payment.takeBack(ref, request).catch(() => null);
    },
    /** Whether this phone has created the transfer, or was the last to reissue it. */
    hasMade: (token: string) =>
      store.getEtransferStore().intents.some((intent) => intent.token === token),
    isBusy: (token: string) => payment.isBusy(services.etransfers.find(token)?.ref ?? ''),
    /** True once the pay service has cancelled the transfer. */
    async cancel(token: string): Promise<boolean> {
      const { ref = '' } = services.etransfers.find(token) ?? {};
      const request = async () => {
        const { success } = ask(requests.buildEtransferAction('etransfer-cancel', token));
        if (success) store.forgetIntent(ref);
        return success;
      };
      return payment.takeBack(ref, request).catch(() => false);
    },
    /** Does what the app does when it is opened. With `isApproved` the user approves everything. */
    async wake(isApproved = false) {
      const answer = answers.parseEtransferCompletions(
        ask(requests.buildEtransferCompletionsPoll()),
      );
      if (!answer.ok) throw new Error(answer.error);
      const plan = await planReleases(answer.value);
      const result = await release.executeAutoActions(plan, ADDRESS, effects);
      for (const item of isApproved ? plan : []) {
        const { ref } = item.completion;
        const draft = release.releaseTx(ADDRESS, item.completion);
        if (item.action !== 'tap' || !draft || !release.canBePaidNow(item)) continue;
        const token = release.claimTokenFor(item);
        await release.release({ ref, token, draft }, effects).catch(() => {});
      }
      return { ...result, plan };
    },
  };
}

/** Claims a transfer, like the claim page does. False if it can't be claimed. */
export function claim(services: Services, token: string, to: string, code = 'ABCDEFGH'): boolean {
  const transfer = services.etransfers.find(token);
  if (!transfer || !['open', 'code_mismatch'].includes(transfer.status)) return false;
  Object.assign(transfer, { destination: to, mac: claimMac(token, code, to) });
  transfer.status = 'awaiting_release';
  return true;
}

export const baseChain = (services: Services): EvmChain => services.evm.chain(BASE);

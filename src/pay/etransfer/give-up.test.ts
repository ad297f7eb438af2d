import { expect, test } from 'vitest';
import type { Reaction } from '../../../sandbox/evm/node.ts';
import { hurry, passTime } from '../../wallet/test-time.ts';
import { startTestWorld } from '../../wallet/test-world.ts';
import { parseEtransferCreate } from './answers.ts';
import { buildEtransferCreate } from './requests.ts';
import { ADDRESS, BASE, baseChain, EMAIL, startSender } from './test-sender.ts';

const world = startTestWorld();
const DESTINATION = `0x${'d1'.repeat(20)}`;

test.each<[string, Reaction | 'declined' | 'refused' | 'ended', boolean]>([
  ['the user declined', 'declined', true],
  ['the node refused', 'refused', true],
  ['the app ended before he had decided', 'ended', true],
  ['nobody has answered', 'silence', false],
])(
  'where %s, a transfer holds nothing, and is taken back unless it may be paid',
  async (_, way, isOver) => {
    const { services } = world;
    const chain = baseChain(services);
    const sender = await startSender({ services, disk: { outbox: null, transfers: null } });
    const [{ giveUp, reportGivenUp }, holds, release] = await Promise.all([
      import('./give-up.ts'),
      import('../../wallet/holds.ts'),
      import('./release.ts'),
    ]);
    const order = { email: 'bob@example.com', amount: '0.4', asset: 'eth_base' };
    const body = buildEtransferCreate({
      ...{ ...order, mode: 'direct', destination: DESTINATION, sender_address: ADDRESS },
    });
    const created = parseEtransferCreate(services.etransfers.ask(EMAIL, body));
    if (!created.ok) throw new Error(created.error);
    const { ref, token } = created.value;
    holds.setEtrHolds([{ ...order, app_ref: ref, status: 'awaiting_release' }]);
    const held = () => holds.heldBaseFor(holds.getEtrHolds(), BASE, undefined);
    expect(held()).toBe(4n * 10n ** 17n);

    if (way === 'refused') chain.refuse('eth_sendRawTransaction', 'not today');
    else if (way !== 'declined' && way !== 'ended') chain.onNextSend(way);
    const draft = release.releaseTx(ADDRESS, {
      ...{ ref, asset: order.asset, amount: '0.4', amount_base: '400000000000000000', usd: 1 },
      ...{ destination: DESTINATION, claim_mac: '', claim_variant: '', symbol: 'ETH' },
      recipient_email: '',
    });
    const { saveUnpaid } = await import('./etransfer-store.ts');
    saveUnpaid({ ref, token }, 'asked');
    const pay = way === 'declined' ? () => Promise.reject(new Error('no')) : sender.payNow;
    if (!draft) throw new Error('no draft');
    if (way !== 'ended') {
      const paying = release.release({ ref, token, draft }, { pay, post: async () => true });
      await hurry(paying.catch(() => {}));
      await hurry(giveUp({ ref, token }).catch(() => {}));
      // What is on its way is off the balance already.
      expect(held()).toBe(0n);
    }

    let tries = 0;
    const end = reportGivenUp(async (request) => {
      if (request.includes('etransfer-cancel')) tries += 1;
      if (tries === 1) return { ok: false, text: 'Timed out reaching Pay.' };
      const isBroken = tries === 2 && request.includes('etransfer-cancel');
      const answer = isBroken
        ? { success: false, response: 'Out of order.' }
        : services.etransfers.ask(EMAIL, request);
      return { ok: answer.success, text: JSON.stringify(answer) };
    });
    await passTime(70_000);
    const isCancelled = services.etransfers.find(token)?.status === 'cancelled';
    expect([isCancelled, held()]).toEqual([isOver, 0n]);
    end();
    chain.refuse('eth_sendRawTransaction', null);
    sender.end();
  },
);

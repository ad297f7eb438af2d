/*
 * Runs claims through `planDrain` and then `holdBack`, and checks the resulting decision. The
 * helpers `intent` and `claim` build two sides that match: 50 USDC, with a proof made from the
 * same token and code. A row then changes one side or the circumstances. `plan` shortens the
 * result to one word per claim, the reason for a tap and otherwise the action. Earlier payments of
 * a transfer play no part, because `askAboutFormer` isn't called. The last test covers the saved
 * policy.
 */
import { expect, test } from 'vitest';
import { claimMac } from '../../../core/claims.ts';
import type { EtransferCompletion } from '../answers.ts';
import { type EtransferIntent, emptyStore, upsertIntent } from '../etransfer-store.ts';
import { defaultUsdOf, holdBack, planDrain } from './plan-releases.ts';
import { type ReleasePolicy, releasePolicy } from './release-policy.ts';

const TO = `0x${'aB'.repeat(20)}`;
/**
 * Equal to the defaults of the release policy, which the last test relies on. A claim of 50
 * dollars reaches the cap exactly if 200 were spent before.
 */
const POLICY: ReleasePolicy = { autoRelease: true, dailyCapUsd: 250, tapAboveUsd: 0 };

const intent = (ref = 'a', changes: Partial<EtransferIntent> = {}): EtransferIntent => ({
  ...{ token: `st_${ref}`, code: 'ABCDEFGH', ref, asset: 'usdc_base', amount: '50.00000000' },
  ...{ recipient: 'ann@example.com', createdAt: 1 },
  ...changes,
});

const claim = (changes: Partial<EtransferCompletion> = {}): EtransferCompletion => {
  // The proof is made from the token, which contains the ref. With a fixed ref, the claims for b
  // and c would be rejected for a wrong code.
  const { ref = 'a' } = changes;
  return {
    ...{ ref, asset: 'usdc_base', amount: '50', amount_base: '50000000', usd: 50, destination: TO },
    ...{ claim_mac: claimMac(`st_${ref}`, 'ABCDEFGH', TO), claim_variant: '', symbol: 'USDC' },
    recipient_email: 'ann@example.com',
    ...changes,
  };
};

type Circumstances = {
  readonly policy?: Partial<ReleasePolicy>;
  readonly spentTodayUsd?: number;
  readonly sent?: Readonly<Record<string, string>>;
  /** Values from the phone's own prices and payments. */
  readonly ownUsd?: number;
  readonly paidTodayUsd?: number;
};

function plan(
  claims: readonly EtransferCompletion[],
  { policy, spentTodayUsd = 0, sent = {}, ownUsd = 0, paidTodayUsd = 0 }: Circumstances = {},
): readonly string[] {
  // In wei this is 50000000, the same number as the default `amount_base` of a claim. So a row has
  // to change only the ref, the asset and the rate.
  const ether = intent('ether', { asset: 'eth_base', amount: '0.00000000005' });
  const intents = [intent('a'), intent('b'), intent('c'), ether];
  const store = intents.reduce(upsertIntent, emptyStore);
  const options = { policy: { ...POLICY, ...policy }, spentTodayUsd, usdOf: defaultUsdOf };
  // With the default of 0 the phone knows no value of its own, and the service's values decide
  // alone.
  const own = { worthUsd: () => ownUsd, paidTodayUsd };
  return holdBack(planDrain(claims, { ...store, sent }, options), { ...options, ...own }).map(
    (item) => (item.action === 'tap' ? item.reason : item.action),
  );
}

// The cap is 250 and a claim is worth 50, so 200 spent still passes and 200.01 doesn't. A claim
// may fall short by a thousandth of the amount sent: 49999999 lacks 1 of 50000000 and passes,
// while 50 lacks nearly everything. The ref `constructor` is also a property that plain objects
// inherit, so a careless lookup would find something for it.
test.each<[string, Partial<EtransferCompletion>, Circumstances, string]>([
  ['the transfer as the user has sent it', {}, {}, 'auto-sign'],
  ['a transfer of another phone', { ref: 'constructor' }, {}, 'wait'],
  ['a wrong code', { claim_mac: 'f'.repeat(64) }, {}, 'reject'],
  ['a proof in capitals', { claim_mac: claim().claim_mac.toUpperCase() }, {}, 'reject'],
  ['no proof', { claim_mac: '' }, { policy: { autoRelease: false } }, 'codeless'],
  ['a payment that was already made', { claim_mac: 'f' }, { sent: { a: '0x1' } }, 'report'],
  ['automatic release switched off', {}, { policy: { autoRelease: false } }, 'auto-off'],
  ['no rate', { ref: 'ether', asset: 'eth_base', usd: 0 }, {}, 'unknown-rate'],
  [
    'no rate, and no limit that needs one',
    { ref: 'ether', asset: 'eth_base', usd: 0 },
    { policy: { dailyCapUsd: 0 } },
    'auto-sign',
  ],
  ['a dollar coin without a rate from the service', { usd: Number.NaN }, {}, 'auto-sign'],
  ['exactly the daily cap', {}, { spentTodayUsd: 200 }, 'auto-sign'],
  ['a cent more than the daily cap', {}, { spentTodayUsd: 200.01 }, 'over-cap'],
  ['an unknown sum for today', {}, { spentTodayUsd: Number.NaN }, 'over-cap'],
  [
    'an unknown sum for today, but no daily cap',
    {},
    { spentTodayUsd: Number.NaN, policy: { dailyCapUsd: 0 } },
    'auto-sign',
  ],
  ['more than the tap threshold', {}, { policy: { tapAboveUsd: 49 } }, 'tap-threshold'],
  // The asset and the amount come from the service, and could be wrong.
  ['another asset', { asset: 'eth_base' }, {}, 'not-as-sent'],
  ['more than was sent', { amount_base: '50000001' }, {}, 'not-as-sent'],
  ['a rounded amount', { amount_base: '49999999' }, {}, 'auto-sign'],
  ['much less than was sent', { amount_base: '50' }, {}, 'not-as-sent'],
  ['more than the service says it is worth', { usd: 0.01 }, { ownUsd: 251 }, 'over-cap'],
  [
    'a day on which the phone has paid more than the service says',
    {},
    { paidTodayUsd: 201 },
    'over-cap',
  ],
])('decides whether a claim is paid: %s', (_, changes, circumstances, action) => {
  expect(plan([claim(changes)], circumstances)).toEqual([action]);
});

test('the daily cap applies to all claims together, including payments that the service doesn’t know yet', () => {
  const claims = ['a', 'b', 'c'].map((ref) => claim({ ref }));
  // The sum grows from 120 to 170 and 220; the third claim would make it 270.
  expect(plan(claims, { spentTodayUsd: 120 })).toEqual(['auto-sign', 'auto-sign', 'over-cap']);
  const sent = { a: '0x1' };
  // The reported payment of a raises 151 to 201, so b would reach 251. As b isn't paid, it adds
  // nothing, and c fails at the same sum.
  expect(plan(claims, { spentTodayUsd: 151, sent })).toEqual(['report', 'over-cap', 'over-cap']);
});

test.each<[string, ReleasePolicy]>([
  ['{"autoRelease":false,"dailyCapUsd":100}', { ...POLICY, autoRelease: false, dailyCapUsd: 100 }],
  ['{"autoRelease":"no","dailyCapUsd":100}', POLICY],
])('the release policy is restored after a restart: %s', (saved, policy) => {
  // Both rows use the same store. The second one is unreadable as a policy and expects the
  // defaults, not what the first row has loaded.
  releasePolicy.reset();
  releasePolicy.load(saved);
  expect(releasePolicy.get()).toEqual(policy);
});

import type { AccountState } from '../../../chains/state/accounts/account-states.ts';
import { type XtzFacts, xtzStates } from '../../../chains/state/accounts/xtz-state.ts';
import { msSince } from '../../../core/ms-since.ts';
import { en } from '../../../core/text.ts';
import { t } from '../../../i18n/translate.ts';
import { LEAST_REST, STEP_FEE, signXtzPayment } from '../../families/tezos.ts';
import { createAccountHandOff } from './account-hand-off.ts';

const MINUTE_MS = 60_000;
const TOO_OLD = en(
  'Tezos ties every payment to a recent block, and the last one that this phone knows is too old. It queues instead and sends the moment you are back online.',
);

type State = AccountState<XtzFacts>;

/** A payment refers to the newest block that this phone knows, and stays valid for some minutes after it. */
export const tezosHandOff = createAccountHandOff({
  family: 'tezos',
  states: xtzStates,
  feeBase: (place) => BigInt(isFirst(place) ? 2 * STEP_FEE : STEP_FEE),
  leastRest: LEAST_REST,
  blockedReason: (state) => (leftMs(state) < MINUTE_MS ? TOO_OLD : null),

  expiresNote(from) {
    const state = xtzStates.get(from);
    const minutes = state ? Math.floor(leftMs(state) / MINUTE_MS) : 0;
    return t('Valid for about {minutes} minutes. Hand it over soon.', { minutes });
  },

  async sign(payment) {
    const { state, nonce } = payment;
    if (!state.facts) throw new Error(TOO_OLD);
    const { branch } = state.facts;
    const revealed = !isFirst(payment);
    const { txid, raw } = await signXtzPayment({ ...payment, state: { branch, revealed } });
    return {
      ...{ txid, raw, expiresAt: Date.now() + leftMs(state) },
      ...(revealed
        ? { nonce: String(nonce) }
        : { nonce: String(nonce + 1n), sequence: Number(nonce) }),
    };
  },
});

/** Whether the payment has to reveal the account's key. If it waits for earlier payments, they do so. */
const isFirst = ({ state, nonce }: { readonly state: State; readonly nonce: bigint }): boolean =>
  state.facts?.revealed === false && nonce === BigInt(state.next);

/** With a safety margin, because the age of the block was unknown when it was read. */
const lifeMs = ({ facts }: State): number =>
  facts ? Math.floor(0.8 * facts.ttlBlocks * facts.blockDelayMs) : 0;

const leftMs = (state: State): number => lifeMs(state) - msSince(state.at);

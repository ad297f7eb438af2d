import { fetchJson } from '../../../core/http.ts';
import { fieldsOf } from '../../../core/parse.ts';
import { en } from '../../../core/text.ts';
import { settings } from '../../../settings.ts';
import { readTexts } from '../answers.ts';

/** The details of a transfer that its recipient may see. The field names are the pay service's. */
export type ClaimAnswer = {
  readonly status: string;
  /** The sender has set a security code. The details are sent only to a recipient who enters it. */
  readonly need_passphrase: boolean;
  /** The claim must prove that the claimer knows the claim code. */
  readonly needs_code: boolean;
  readonly amount: string;
  readonly symbol: string;
  readonly sender: string;
  readonly expiry: string;
  readonly memo: string;
  readonly destination: string;
  readonly release_hash: string;
  readonly error: string;
};

export type DoorAnswer = { readonly success: boolean; readonly response: ClaimAnswer };

/** The state of a transfer on the recipient's screen. */
export type ClaimPhase =
  | { readonly kind: 'dead'; readonly text: string }
  | { readonly kind: 'card' | 'waiting' | 'delivered'; readonly answer: ClaimAnswer };

const INVALID_LINK = en('This transfer link is not valid.');

const OVER: Readonly<Record<string, string>> = en({
  expired: 'This transfer expired. Ask the sender to send it again.',
  cancelled: 'The sender cancelled this transfer.',
  declined: 'This transfer was declined and closed.',
  failed: 'This transfer failed. Ask the sender to reissue it.',
  locked:
    'This transfer was locked after too many incorrect attempts. Ask the sender to unlock it.',
});

/**
 * Posts to the transfer's own page, which needs the link but no sign-in. It rejects if there is no answer.
 */
export async function doorPost(
  token: string,
  fields: Readonly<Record<string, string>>,
): Promise<DoorAnswer> {
  const answer = await fetchJson({
    hosts: [settings.payOrigin],
    path: `/transfer/${token}`,
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded' },
    body: String(new URLSearchParams(fields)),
  });
  const { success, response } = fieldsOf(answer);
  return { success: !!success, response: readAnswer(fieldsOf(response)) };
}

/** Whether the transfer was claimed, paid or not. */
export const isClaimed = (answer: ClaimAnswer): boolean =>
  ['waiting', 'delivered'].includes(phaseOf(answer).kind);

/** Whether the service refuses because of too many attempts. The transfer may then be open or claimed. */
export const isTooOften = (refusal: string): boolean => refusal.includes('Too many attempts');

/** Opens a transfer with the link alone. It rejects if there is no answer. */
export async function openTransfer(token: string): Promise<ClaimPhase> {
  const { success, response } = await doorPost(token, { action: 'open' });
  return success ? phaseOf(response) : { kind: 'dead', text: response.error || INVALID_LINK };
}

export function phaseOf(answer: ClaimAnswer): ClaimPhase {
  const { status, need_passphrase, error } = answer;
  if (need_passphrase || status === 'open' || status === 'code_mismatch') {
    return { kind: 'card', answer };
  }
  if (['releasing', 'awaiting_release', 'insufficient'].includes(status)) {
    return { kind: 'waiting', answer };
  }
  if (status === 'delivered') return { kind: 'delivered', answer };
  const text = Object.hasOwn(OVER, status) ? OVER[status] : error;
  return { kind: 'dead', text: text || INVALID_LINK };
}

const readAnswer = (response: Readonly<Record<string, unknown>>): ClaimAnswer => ({
  ...readTexts(response, [
    'status',
    'amount',
    'symbol',
    'sender',
    'expiry',
    'memo',
    'destination',
    'release_hash',
    'error',
  ]),
  need_passphrase: !!response.need_passphrase,
  needs_code: !!response.needs_code,
});

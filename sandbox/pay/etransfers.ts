/*
 * Answers the sender's requests about e-transfers at the pay site and leaves the pages under
 * /transfer/ to the claim door. Both work on the same store of transfers, so a status that one
 * side sets is what the other reads. Claim links go out as e-mails, which are just collected in a
 * list and shown at /mail. Each request is also kept in a map by name, so that ask can run it
 * without a browser.
 */
import type { Settings } from '../../src/settings.ts';
import type { Person } from '../accounts/people.ts';
import type { Evm } from '../evm/evm.ts';
import { Refusal } from '../host.ts';
import { type Service, sendText } from '../server.ts';
import { createClaimDoor } from './etransfers/claim-door.ts';
import { type Email, mailPage } from './etransfers/pages.ts';
import {
  amountOf,
  createTransfers,
  newToken,
  refuse,
  type Transfer,
  usdOf,
} from './etransfers/transfers.ts';
import type { createPay } from './site.ts';
import type { createPayWallets } from './wallets.ts';

type Answer = (fields: URLSearchParams, person: Person) => unknown;

const DAY_MS = 24 * 60 * 60_000;

/** E-transfers: money for an e-mail address. The service keeps the record, and the sender's phone pays. */
export function createEtransfers(
  settings: Settings,
  {
    pay,
    wallets,
    evm,
  }: {
    readonly pay: ReturnType<typeof createPay>;
    readonly wallets: ReturnType<typeof createPayWallets>;
    readonly evm: Evm;
  },
) {
  const transfers = createTransfers(evm);
  const emails: Email[] = [];
  // Lower-case e-mail addresses of people who hid their wallet. Whoever isn't in here is visible,
  // which is the default.
  const hidden = new Set<string>();
  const answers = new Map<string, Answer>();

  const urlOf = ({ token }: Transfer) => `${settings.payOrigin}/transfer/${token}`;

  function notify(transfer: Transfer): void {
    // Only an intent waits for a claim by link. Other transfers get no e-mail, also when a resend
    // is requested.
    if (transfer.mode !== 'intent') return;
    emails.push({
      to: transfer.recipient,
      subject: `${transfer.sender} sent you ${amountOf(transfer)} ${transfer.asset.symbol}`,
      text: 'Open the link to claim it. The sender will give you the claim code.',
      link: urlOf(transfer),
    });
  }

  /** Defines a request for signed-in users. The pay site refuses all others before it calls `answer`. */
  function define(name: string, answer: Answer): void {
    answers.set(name, answer);
    pay.define(name, { answer: (fields, person) => answer(fields, person as Person) });
  }

  function own(fields: URLSearchParams, { email }: Person): Transfer {
    const transfer = transfers.find(fields.get('token'));
    // An unknown token and another sender's token get the same refusal, so the answer doesn't
    // reveal which tokens exist.
    if (transfer?.sender !== email) refuse('There is no such transfer.');
    return transfer;
  }

  /** The newest EVM address that the person has published. */
  function walletsOf(email: string) {
    const addresses = wallets.accountOf(email).addresses.list();
    // Accepts only lower-case hex, and skips the person's addresses of other forms.
    const address = addresses.findLast((text) => /^0x[0-9a-f]{40}$/.test(text));
    return address ? [{ address, label: 'Dadu wallet' }] : [];
  }

  define('etransfer-quote', (fields) => {
    const email = fields.get('email') ?? '';
    // A hidden person looks just like one without an address: both give an empty list and the mode
    // "intent".
    const wallets = hidden.has(email.toLowerCase()) ? [] : walletsOf(email);
    return { mode: wallets.length > 0 ? 'direct' : 'intent', wallets };
  });
  define('etransfer-create', (fields, { email }) => {
    // Has to be looked up before create stores the transfer. A repeated request with a known token
    // then sends no second e-mail.
    const isNew = !transfers.find(fields.get('token'));
    const transfer = transfers.create(fields, email);
    if (isNew) notify(transfer);
    const { token, ref, mode, asset } = transfer;
    const amount = fields.get('amount');
    return {
      token,
      ref,
      mode,
      asset: asset.key,
      amount,
      symbol: asset.symbol,
      url: urlOf(transfer),
    };
  });
  define('etransfer-reissue', (fields, person) => {
    const token = fields.get('new_token') || newToken();
    // If the new token already has a transfer, this is a repeat: it gets the link again, but
    // nothing is reissued or mailed.
    const done = transfers.find(token);
    const transfer = done ?? own(fields, person);
    if (!done) {
      transfers.reissue(transfer, fields.get('email') ?? '', token);
      notify(transfer);
    }
    return { token, url: urlOf(transfer) };
  });
  // The expiry is UTC in whole seconds, with a space for the T and no zone mark. An empty
  // destination or hash becomes null.
  define('etransfer-list', (_, { email }) =>
    transfers
      .ofSender(email)
      .toReversed()
      .map((transfer) => ({
        claim_token: transfer.token,
        app_ref: transfer.ref,
        // With trailing zeros, like a decimal column of a database.
        amount: withPlaces(amountOf(transfer), 8),
        asset: transfer.asset.key,
        status: transfer.status,
        recipient_email: transfer.recipient,
        expiry: new Date(transfer.expiresAt).toISOString().replace('T', ' ').slice(0, 19),
        destination: transfer.destination || null,
        release_hash: transfer.hash || null,
      })),
  );
  // Changes nothing, so a claimed transfer is in every answer until its status moves on. One
  // marked insufficient stays listed too, so the phone can try again.
  define('etransfer-completions-poll', (_, { email }) => {
    const all = transfers.ofSender(email);
    const isClaimed = ({ mode, status }: Transfer) =>
      mode !== 'direct' && ['awaiting_release', 'insufficient'].includes(status);
    // A sliding window of 24 hours, not a calendar day. Unlike the completions, the sum includes
    // direct transfers.
    const isPaidToday = ({ hash, paidAt }: Transfer) => hash && Date.now() - paidAt < DAY_MS;
    return {
      completions: all.filter(isClaimed).map((transfer) => ({
        ref: transfer.ref,
        asset: transfer.asset.key,
        amount: Number(amountOf(transfer)),
        amount_base: String(transfer.amountBase),
        usd: usdOf(transfer),
        destination: transfer.destination,
        claim_mac: transfer.mac,
        symbol: transfer.asset.symbol,
        recipient_email: transfer.recipient,
      })),
      spent_today_usd: all.filter(isPaidToday).reduce((sum, transfer) => sum + usdOf(transfer), 0),
    };
  });
  define('etransfer-release-report', (fields, person) => {
    const transfer = own(fields, person);
    const hash = fields.get('hash');
    const outcome = fields.get('outcome');
    const isClaimed = ['awaiting_release', 'insufficient'].includes(transfer.status);
    // A hash comes first, whatever the status or outcome says. The other outcomes count only while
    // a claimed transfer waits for its payment.
    if (hash) transfers.takePayment(transfer, hash);
    else if (!isClaimed) refuse('Nobody waits for this payment.');
    else if (outcome === 'insufficient') transfer.status = outcome;
    else if (outcome === 'code_mismatch') {
      // Set before the try is counted, so that a status set by countWrongTry would not be
      // overwritten.
      transfer.status = outcome;
      transfers.countWrongTry(transfer);
    } else refuse('The report says nothing.');
    return { status: transfer.status };
  });
  define('etransfer-cancel', (fields, person) => {
    const transfer = own(fields, person);
    // Once payment has begun, cancelling is too late. Every other status can be cancelled, even a
    // second time.
    if (['releasing', 'delivered'].includes(transfer.status)) refuse('This transfer was paid.');
    transfer.status = 'cancelled';
    return { status: transfer.status };
  });
  define('etransfer-unlock', (fields, person) => {
    const transfer = own(fields, person);
    if (transfer.status !== 'locked') refuse('This transfer is not locked.');
    // The count restarts together with the status, so earlier wrong tries don't weigh on the
    // reopened transfer.
    Object.assign(transfer, { status: 'open', wrongTries: 0 });
    return { status: transfer.status };
  });
  define('etransfer-resend-email', (fields, person) => {
    const transfer = own(fields, person);
    notify(transfer);
    return { status: transfer.status };
  });
  // The person's own view lists the wallets even while they are hidden from senders.
  const prefsOf = ({ email }: Person) => ({
    visible: hidden.has(email.toLowerCase()) ? 0 : 1,
    wallets: walletsOf(email),
  });
  define('etransfer-prefs-get', (_, person) => prefsOf(person));
  define('etransfer-prefs-set', (fields, person) => {
    const email = person.email.toLowerCase();
    // Only "1" and "0" are accepted. A missing field is refused rather than read as a choice.
    if (fields.get('visible') === '1') hidden.delete(email);
    else if (fields.get('visible') === '0') hidden.add(email);
    else refuse('Say whether senders may see your wallet.');
    return prefsOf(person);
  });

  pay.serve('/transfer/', createClaimDoor(settings, transfers));
  pay.serve('/mail', ({ response }) =>
    sendText(response, 200, mailPage(emails.toReversed()), 'text/html; charset=utf-8'),
  );

  return {
    handlers: {},
    /** Every e-mail so far. */
    emails: emails as readonly Email[],
    find: transfers.find,
    /** Answers a request of this person directly, without a browser. */
    ask(email: string, body: string): { readonly success: boolean; readonly response: unknown } {
      const fields = new URLSearchParams(body);
      try {
        const answer = answers.get(fields.get('function') ?? '');
        // The person has nothing but an e-mail address here, so an answer can't rely on other
        // fields. An unknown function name gives success with an undefined response.
        return { success: true, response: answer?.(fields, { email } as Person) };
      } catch (error) {
        // Only refusals become a failed result. Other errors reach the caller.
        if (!(error instanceof Refusal)) throw error;
        return { success: false, response: error.value };
      }
    },
  } satisfies Service & Record<string, unknown>;
}

/**
 * Pads the fraction with zeros: with 8 places, "1.5" becomes "1.50000000" and "2" becomes
 * "2.00000000". A longer fraction is kept, not cut.
 */
function withPlaces(amount: string, places: number): string {
  const [whole = '', fraction = ''] = amount.split('.');
  return `${whole}.${fraction.padEnd(places, '0')}`;
}

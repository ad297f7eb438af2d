/*
 * Answers the two kinds of request that reach a transfer's link. A GET gets a page of links that
 * hand the URL to an app, and a form POST from an app's origin runs one action on the transfer.
 * The transfer is looked up anew for each request, which also brings its status up to date before
 * the action judges it. The actions report failure by throwing a `Refusal`, which the handler
 * turns into a JSON answer with `success: false`.
 */
import { isAddress } from 'viem';
import { APP_HOSTS_SANDBOX, type Settings } from '../../../src/settings.ts';
import { Refusal } from '../../host.ts';
import { type Exchange, type Handler, sendJson, sendText } from '../../server.ts';
import { claimPage } from './pages.ts';
import { amountOf, refuse, type Transfer, type Transfers } from './transfers.ts';

const PATH = /^\/transfer\/(st_[A-Za-z0-9]+)\/?$/;
const HTML = 'text/html; charset=utf-8';
/**
 * In these statuses a destination is already fixed. The security code is no longer asked for, and
 * a claim with other values is refused.
 */
const CLAIMED = ['awaiting_release', 'insufficient', 'releasing', 'delivered'];

/** Serves a transfer's link: a page for browsers, and the claim requests of the app. */
export function createClaimDoor(settings: Settings, transfers: Transfers): Handler {
  const { port } = new URL(settings.payOrigin);
  const apps = APP_HOSTS_SANDBOX.map((host) => `http://${host}:${port}`);

  return (exchange: Exchange) => {
    const { request, response, url, body } = exchange;
    // A path that doesn't match gives null, which no record's token equals, so it ends like an
    // unknown token.
    const transfer = transfers.find(PATH.exec(url.pathname)?.[1] ?? null);
    // This comes before the transfer is checked, so an unknown token gets the page too. The app
    // learns of it from its first POST.
    if (request.method === 'GET') return sendText(response, 200, claimPage(apps, url), HTML);
    const { origin = '' } = request.headers;
    const isForm = request.headers['content-type'] === 'application/x-www-form-urlencoded';
    // A request without an Origin header counts as '', which is not in the list, and gets 400.
    if (request.method !== 'POST' || !isForm || !apps.includes(origin)) {
      return sendText(response, 400, 'Bad request');
    }
    // Set before the `try`, so the app's page, which has another origin, can read refusals as well
    // as successes.
    response.setHeader('access-control-allow-origin', origin);
    try {
      if (!transfer) refuse('This transfer link is not valid.');
      const answer = run(transfer, new URLSearchParams(body));
      sendJson(response, { success: true, response: answer });
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      sendJson(response, { success: false, response: error.value });
    }
  };

  function run(transfer: Transfer, fields: URLSearchParams) {
    const passphrase = fields.get('passphrase');
    const isLocked = transfer.passphrase !== '' && !CLAIMED.includes(transfer.status);
    switch (fields.get('action')) {
      case 'open':
        // Opening without a code is how the app finds out that one is needed, so it doesn't count
        // as a wrong try.
        if (isLocked && passphrase === null) return closed(transfer);
        checkPassphrase(transfer, passphrase);
        return describe(transfer);
      case 'status':
        return isLocked ? closed(transfer) : describe(transfer);
      case 'submit':
        // Here a missing code is null, differs from the stored one and counts as a wrong try.
        checkPassphrase(transfer, passphrase);
        return submit(transfer, fields.get('destination') ?? '', fields.get('mac') ?? '');
      default:
        return refuse('Unknown action.');
    }
  }

  function submit(transfer: Transfer, destination: string, mac: string) {
    // Browsers may post a form twice, so the same claim again is a success (idempotent).
    const isSame = transfer.destination === destination && transfer.mac === mac;
    if (isSame && CLAIMED.includes(transfer.status)) return { status: transfer.status };
    if (CLAIMED.includes(transfer.status)) refuse('This transfer has already been claimed.');
    // After "code_mismatch" the recipient may claim again with another code.
    if (!['open', 'code_mismatch'].includes(transfer.status)) refuse('This transfer is closed.');
    if (!isAddress(destination, { strict: false })) refuse('Enter a valid wallet address.');
    if (transfer.isCoded && !/^[0-9a-f]{64}$/.test(mac)) refuse('Enter the claim code.');
    // All refusals come before this write, so a failed claim leaves the record as it was.
    Object.assign(transfer, { destination, mac, status: 'awaiting_release' });
    return { status: transfer.status };
  }

  function checkPassphrase(transfer: Transfer, passphrase: string | null): void {
    if (transfer.passphrase === '' || CLAIMED.includes(transfer.status)) return;
    if (transfer.status === 'locked' || transfer.passphrase === passphrase) return;
    // Count first, because `refuse` throws and nothing after it runs.
    transfers.countWrongTry(transfer);
    refuse('That security code is not correct.');
  }
}

/** The part of a transfer that is visible without its security code. */
const closed = ({ status }: Transfer) =>
  ['open', 'code_mismatch'].includes(status) ? { status, need_passphrase: true } : { status };

const describe = (transfer: Transfer) => ({
  status: transfer.status,
  needs_code: transfer.isCoded,
  amount: amountOf(transfer),
  symbol: transfer.asset.symbol,
  sender: transfer.sender,
  expiry: new Date(transfer.expiresAt).toISOString(),
  memo: transfer.memo,
  destination: transfer.destination,
  release_hash: transfer.hash,
});

/*
 * Checks how a pasted link yields a token, how a service answer becomes a screen phase, and when a
 * transfer counts as the user's own. The claim tests replace the HTTP client with stubs that tell
 * requests apart by form body or URL. Claim records matter as much as the answers, because
 * `submitClaim` stores one before it posts.
 */
import { expect, test } from 'vitest';
import { replaceHttpClient } from '../../../platform/http.ts';
import { settings } from '../../../settings.ts';
import { type ClaimAnswer, phaseOf } from './claim-door.ts';
import { readClaimLink } from './claim-link.ts';
import { findShare } from './find-share.ts';
import { submitClaim } from './submit-claim.ts';

const LINK = `${settings.payOrigin}/transfer/st_Ab9`;

// One trailing slash and outer spaces are tolerated, but a query or second slash is not. The
// `.example` row fails because the prefix includes the slash after the origin.
test.each([
  [LINK, 'st_Ab9'],
  [` ${LINK}/ `, 'st_Ab9'],
  [`${LINK}?from=mail`, null],
  [`${LINK}//`, null],
  [`${settings.payOrigin}/transfer/`, null],
  [`${settings.payOrigin}.example/transfer/st_Ab9`, null],
  [`${settings.accountsOrigin}/transfer/st_Ab9`, null],
])('the claim token in the link %j is %j', (link, token) => {
  expect(readClaimLink(link)).toBe(token);
});

const answer: ClaimAnswer = {
  ...{ status: '', need_passphrase: false, needs_code: true, amount: '20', symbol: 'USDC' },
  ...{ sender: '', expiry: '', memo: '', destination: '', release_hash: '', error: '' },
};

// `constructor` is a name that every plain object inherits, so a status lookup must not mistake it
// for a known status.
test.each<[Partial<ClaimAnswer>, string]>([
  [{ status: 'open' }, 'card'],
  [{ status: 'code_mismatch' }, 'card'],
  [{ status: 'expired', need_passphrase: true }, 'card'],
  [{ status: 'insufficient' }, 'waiting'],
  [{ status: 'delivered' }, 'delivered'],
  [{ status: 'cancelled' }, 'The sender cancelled this transfer.'],
  [{ status: 'constructor', error: 'Gone.' }, 'Gone.'],
  [{}, 'This transfer link is not valid.'],
])('a transfer with %o is shown as %j', (changes, shown) => {
  const phase = phaseOf({ ...answer, ...changes });
  expect(phase.kind === 'dead' ? phase.text : phase.kind).toBe(shown);
});

// The user's own address is 0xef here, so the first row succeeds only through the stored claim for
// 0xab, compared without regard to case.
test.each([
  ['the user’s own earlier claim', { status: 'awaiting_release', destination: '0xAB' }, true],
  ["another person's claim", { status: 'awaiting_release', destination: '0xcd' }, false],
  ['an earlier claim with a wrong code', { status: 'code_mismatch', destination: '0xab' }, false],
])('only the user’s own earlier claim counts as success: %s', async (_, seen, isClaimed) => {
  replaceHttpClient(async (_url, init) => {
    const isStatus = String(init?.body).startsWith('action=status');
    const error = 'This transfer has already been claimed.';
    // The submit request is refused in each row, so a success can only come from the status
    // request that follows.
    return Response.json({ success: isStatus, response: isStatus ? seen : { error } });
  });
  const { success } = await submitClaim('st_1', { destination: '0xab' }, '0xef');
  expect(success).toBe(isClaimed);
});

test('after a lost answer, "Too many attempts" is no refusal: the first claim may have succeeded', async () => {
  const claim = () => submitClaim('st_3', { destination: '0xab' }, '0xab');
  // This try fails after its claim was stored, which is why the next one knows of an earlier
  // attempt.
  replaceHttpClient(() => Promise.reject(new TypeError('Failed to fetch')));
  await expect(claim()).rejects.toThrow();
  replaceHttpClient(async (_url, init) => {
    const isStatus = String(init?.body).startsWith('action=status');
    const error = isStatus ? 'Too many attempts.' : 'This transfer has already been claimed.';
    return Response.json({ success: false, response: { error } });
  });
  await expect(claim()).rejects.toThrow('nobody can tell');
});

test('a share that the user’s other phone has claimed for another address is still his', async () => {
  replaceHttpClient(async (url) => {
    const isFree = url.endsWith('st_2');
    const response = isFree ? { status: 'open' } : { status: 'delivered', destination: '0xcd' };
    return Response.json({ success: true, response });
  });
  const shares = ['st_1', 'st_2'].map((token) => [token, 'ABCDEFGH'] as const);
  const open = (...tokens: string[]) =>
    findShare(shares, { address: '0xef', ownClaims: () => new Set(tokens) });
  // Neither share goes to 0xef, so only the reported token puts st_1 before the free st_2.
  expect((await open('st_1')).token).toBe('st_1');
  expect((await open()).token).toBe('st_2');
});

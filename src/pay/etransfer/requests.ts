import { cutText } from '../../core/format/cut-text.ts';

/** The values of a new transfer for the pay service. */
export type EtransferOrder = {
  /** Missing if the transfer can only be opened by its link. */
  readonly email?: string;
  /** In whole units, as text. */
  readonly amount: string;
  /** A key of `ETRANSFER_ASSETS`. */
  readonly asset: string;
  /** "1h", "24h", "7d" or "30d"; a week by default. */
  readonly expiry?: string;
  readonly memo?: string;
  /** An optional security code, which the recipient must enter to see the transfer. */
  readonly passphrase?: string;
  /**
   * "intent": sent by e-mail and claimed with a code. "code": sent in a chat and claimed with a code.
   * "direct": paid at once.
   */
  readonly mode?: 'intent' | 'code' | 'direct';
  /** The recipient's address, only for the mode "direct". */
  readonly destination?: string;
  /** The claim token of a transfer with a claim code. The code itself is never sent to the service. */
  readonly token?: string;
  /** The user's own address. */
  readonly sender_address?: string;
  readonly coded?: '1';
};

const HOUR_MS = 60 * 60_000;
const LIVES_MS: Readonly<Record<string, number>> = {
  '1h': HOUR_MS,
  '24h': 24 * HOUR_MS,
  '7d': 7 * 24 * HOUR_MS,
  '30d': 30 * 24 * HOUR_MS,
};
const USUAL_EXPIRY = '7d';

/** For how long a transfer can be claimed. */
export const lifeMsOf = ({ expiry }: Pick<EtransferOrder, 'expiry'>): number =>
  LIVES_MS[expiry || USUAL_EXPIRY] ?? 30 * 24 * HOUR_MS;

const MOST_MEMO = 191;
const MOST_DETAIL = 180;

export function buildEtransferCreate(order: EtransferOrder): string {
  const { email, amount, asset, expiry, memo, passphrase, mode, destination } = order;
  return buildBody('etransfer-create', {
    email: email?.trim(),
    amount: amount.trim(),
    asset,
    expiry: expiry || USUAL_EXPIRY,
    memo: memo && cutText(memo, MOST_MEMO),
    // Trimmed like the recipient's input. Otherwise a space that a keyboard has added would lock him out.
    passphrase: passphrase?.trim(),
    mode: mode || 'intent',
    destination: mode === 'direct' ? destination : undefined,
    token: order.token,
    sender_address: order.sender_address,
    coded: order.coded,
  });
}

export const buildEtransferQuote = (email: string, asset: string, amount?: string): string =>
  buildBody('etransfer-quote', { email: email.trim(), asset, amount });

export const buildEtransferReissue = (token: string, email: string, newToken: string): string =>
  buildBody('etransfer-reissue', { token, email: email.trim(), new_token: newToken });

export const buildEtransferReleaseReport = (token: string, hash: string): string =>
  buildBody('etransfer-release-report', { token, hash });

export type Outcome = 'code_mismatch' | 'insufficient';

export const buildEtransferOutcomeReport = (token: string, outcome: Outcome, detail = ''): string =>
  buildBody('etransfer-release-report', { token, outcome, detail: cutText(detail, MOST_DETAIL) });

export const buildEtransferPrefsGet = (): string => buildBody('etransfer-prefs-get');
export const buildEtransferPrefsSet = (isVisible: boolean): string =>
  buildBody('etransfer-prefs-set', { visible: isVisible ? '1' : '0' });

export const buildEtransferList = (): string => buildBody('etransfer-list');
export const buildEtransferCompletionsPoll = (): string => buildBody('etransfer-completions-poll');

export type EtransferAction = 'etransfer-cancel' | 'etransfer-unlock' | 'etransfer-resend-email';

export const buildEtransferAction = (action: EtransferAction, token: string): string =>
  `function=${action}&token=${encodeURIComponent(token)}`;

/** Builds URL-encoded form text. Empty fields are left out. */
function buildBody(
  request: string,
  fields: Readonly<Record<string, string | undefined>> = {},
): string {
  return Object.entries({ function: request, ...fields })
    .flatMap(([name, value]) => (value ? [`${name}=${encodeURIComponent(value)}`] : []))
    .join('&');
}

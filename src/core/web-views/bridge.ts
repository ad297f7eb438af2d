import { hostOf } from '../../platform/web-view/hosts.ts';
import { settings } from '../../settings.ts';
import { bytesToHex } from '../bytes.ts';
import { isRecord, parseJson } from '../parse.ts';

/** The message that a hidden page posts to the app after its request. */
export type PayBridgeMessage = {
  readonly ok: boolean;
  /** The service's answer; missing if the request failed. */
  readonly text?: string;
  readonly err?: string;
  readonly origin: string;
  /** The nonce of the web view that made the request. */
  readonly n: string;
};

/** A random value that marks the messages of one web view. */
export const newBridgeNonce = (): string => bytesToHex(crypto.getRandomValues(new Uint8Array(16)));

/**
 * Whether a message is an answer from a page of the expected site. `currentUrl` is the last URL that the
 * web view reported, so messages from a page that it has left are refused.
 */
export function acceptBridgeMessage(
  message: Readonly<Record<string, unknown>>,
  currentUrl: string,
  host = hostOf(settings.payOrigin),
  origin = settings.payOrigin,
): message is PayBridgeMessage & { readonly text: string } {
  return (
    hostOf(currentUrl) === host &&
    message.origin === origin &&
    typeof message.text === 'string' &&
    typeof message.ok === 'boolean'
  );
}

/** The answer in a message from the web view with this nonce; null for any other message. */
export function readBridgeText(
  message: string,
  nonce: string,
  currentUrl: string,
  siteOrigin: string,
): string | null {
  const posted = parseJson(message);
  if (!isRecord(posted) || posted.n !== nonce) return null;
  const isAnswer = acceptBridgeMessage(posted, currentUrl, hostOf(siteOrigin), siteOrigin);
  return isAnswer ? posted.text : null;
}

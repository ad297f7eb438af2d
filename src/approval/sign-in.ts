import { parseUrl } from '../platform/parse-url.ts';
import type { EvmMessageSubject } from './approval-request.ts';

type SignIn = {
  /** The site that the user signs in to, with its port. */
  readonly host: string;
  /** True if another site asks for the signature. */
  readonly isForeign: boolean;
};

/**
 * Sign-in with Ethereum (EIP-4361), line by line. Texts that delegate the user's rights are refused: they
 * name another key as the URI (did:key:…), or list ReCap resources (EIP-5573).
 */
const SIGN_IN = new RegExp(
  [
    /^(?:https?:\/\/)?(?<host>[^\s/?#@]+) wants you to sign in with your Ethereum account:\n/,
    /(?<address>0x[\da-fA-F]{40})\n\n(?:[^\n]+\n\n|\n)?/,
    /URI: https?:\/\/\S+\nVersion: 1\nChain ID: \d+\nNonce: [\da-zA-Z]{8,}\nIssued At: \S+/,
    /(?:\nExpiration Time: \S+)?(?:\nNot Before: \S+)?(?:\nRequest ID: \S*)?/,
    /(?:\nResources:(?:\n- (?![uU][rR][nN]:)\S+)*)?$/,
  ]
    .map(({ source }) => source)
    .join(''),
);

/** Null for any other text, and for a sign-in with another address. */
export function readSignIn({
  message,
  from,
  origin = '',
}: EvmMessageSubject & { readonly origin?: string | undefined }): SignIn | null {
  const { host, address } = SIGN_IN.exec(message)?.groups ?? {};
  if (!host || !address || address.toLowerCase() !== from?.toLowerCase()) return null;
  const asking = parseUrl(origin)?.host ?? origin;
  return { host, isForeign: host.toLowerCase() !== asking };
}

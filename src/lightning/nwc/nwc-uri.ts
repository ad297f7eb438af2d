import { isHexId } from '../../core/nostr/events.ts';

/** A connection to a wallet, read from the wallet's code (NIP-47). */
export type NwcConnection = {
  /** The wallet's public key. Its answers are signed with it. */
  readonly walletPub: string;
  readonly relay: string;
  /** The app's secret key for this wallet. Everybody who has it can spend the money. */
  readonly secret: string;
  /** The wallet's Lightning address. */
  readonly lud16: string | null;
};

const CODE = /^nostr\+walletconnect:\/\/([0-9a-f]{64})\?(.*)$/is;
const LONGEST_ADDRESS = 96;

/** Reads a wallet's connection code; null for any other text. */
export function parseNwcUri(text: string): NwcConnection | null {
  const [, walletPub = '', query] = CODE.exec(text.trim()) ?? [];
  const fields = new URLSearchParams(query);
  const relay = fields.get('relay') ?? '';
  const secret = (fields.get('secret') ?? '').toLowerCase();
  if (!walletPub || !isRelayUrl(relay) || !isHexId(secret)) return null;
  const lud16 = fields.get('lud16') ?? '';
  return {
    walletPub: walletPub.toLowerCase(),
    relay,
    secret,
    lud16: lud16 !== '' && lud16.length <= LONGEST_ADDRESS ? lud16 : null,
  };
}

export const isRelayUrl = (text: string): boolean => /^wss:\/\/./.test(text);

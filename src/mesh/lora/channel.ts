import { asciiBytes, b64encode, b64urlEncode, equalBytes, hexToBytes } from '../../core/bytes.ts';
import { settings } from '../../settings.ts';
import { PbWriter } from './protobuf.ts';
import { CHANNEL_ROLE_DISABLED, type NodeChannel } from './radio-messages.ts';

/** The channel that all phones with this app share. */
export const REVIV_CHANNEL_NAME = 'REVIV';
export const REVIV_CHANNEL_PSK = hexToBytes(settings.loraChannelKey);

type ChannelCheck =
  | { readonly status: 'ok' | 'psk_mismatch'; readonly index: number }
  | { readonly status: 'absent' };

/**
 * Checks whether a node has the app's channel. A channel of the same name may belong to somebody else, so
 * the key counts too.
 */
export function findRevivChannel(channels: readonly NodeChannel[]): ChannelCheck {
  const named = channels.filter(
    ({ role, name }) => role !== CHANNEL_ROLE_DISABLED && name === REVIV_CHANNEL_NAME,
  );
  const own = named.find(({ psk }) => psk && equalBytes(psk, REVIV_CHANNEL_PSK));
  if (own) return { status: 'ok', index: own.index };
  return named[0] ? { status: 'psk_mismatch', index: named[0].index } : { status: 'absent' };
}

/** The channel's key in base64, for a user who adds the channel by hand. */
export const revivManualPskB64 = (): string => b64encode(REVIV_CHANNEL_PSK);

/** A link that adds the channel in Meshtastic's own apps. They expect a bare ChannelSet after "/e/#". */
export function revivShareUrl(): string {
  const channel = new PbWriter()
    .bytesField(2, REVIV_CHANNEL_PSK)
    .bytesField(3, asciiBytes(REVIV_CHANNEL_NAME))
    .finish();
  const channelSet = new PbWriter().bytesField(1, channel).finish();
  return `${settings.meshtasticSite}/e/#${b64urlEncode(channelSet)}`;
}

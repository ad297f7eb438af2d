import { asciiBytes, b64encode, b64urlEncode, equalBytes, hexToBytes } from '../../core/bytes.ts';
import { settings } from '../../settings.ts';
import { PbWriter } from './protobuf.ts';
import { CHANNEL_ROLE_DISABLED, type NodeChannel } from './radio-messages.ts';

/** The channel on which all phones with this app meet. */
export const REVIV_CHANNEL_NAME = 'REVIV';
export const REVIV_CHANNEL_PSK = hexToBytes(settings.loraChannelKey);

export type ChannelCheck =
  | { readonly status: 'ok' | 'psk_mismatch'; readonly index: number }
  | { readonly status: 'absent' };

/** Whether a node has the app's channel; somebody else's may have the same name. */
export function findRevivChannel(channels: readonly NodeChannel[]): ChannelCheck {
  const named = channels.filter(
    ({ role, name }) => role !== CHANNEL_ROLE_DISABLED && name === REVIV_CHANNEL_NAME,
  );
  const own = named.find(({ psk }) => psk && equalBytes(psk, REVIV_CHANNEL_PSK));
  if (own) return { status: 'ok', index: own.index };
  return named[0] ? { status: 'psk_mismatch', index: named[0].index } : { status: 'absent' };
}

/** For whoever adds the channel by hand. */
export const revivManualPskB64 = (): string => b64encode(REVIV_CHANNEL_PSK);

/** Adds the channel in Meshtastic's own apps, which read a bare ChannelSet behind "/e/#". */
export function revivShareUrl(): string {
  const channel = new PbWriter()
    .bytesField(2, REVIV_CHANNEL_PSK)
    .bytesField(3, asciiBytes(REVIV_CHANNEL_NAME))
    .finish();
  const channelSet = new PbWriter().bytesField(1, channel).finish();
  return `${settings.meshtasticSite}/e/#${b64urlEncode(channelSet)}`;
}

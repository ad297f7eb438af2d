import type { Rtc } from './rtc.ts';

/** The frames on the channel between two phones. They are sent as JSON with `rt` 1. */
export type TransferFrame =
  | { readonly m: 'begin'; readonly f: string; readonly s: number; readonly c: number }
  | { readonly m: 'chunk'; readonly i: number; readonly b: string }
  | { readonly m: 'ack'; readonly i: number }
  | { readonly m: 'end' | 'ok' | 'err' | 'want'; readonly f: string };

export type TransferRtc = Pick<Rtc, 'rtcChannelOpen' | 'rtcConnect' | 'rtcSendOnChannel'>;

/** False if the channel to the peer isn't open. */
export const sendFrame = (rtc: TransferRtc, peer: string, frame: TransferFrame): boolean =>
  rtc.rtcSendOnChannel(peer, JSON.stringify({ rt: 1, ...frame }));

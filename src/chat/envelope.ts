/**
 * What a message holds unless it is plain text: compact JSON, marked with `dadu` 1, whose `t` names the
 * kind. Whatever breaks a kind's rules is plain text.
 */
export type ChatEnvelope =
  | ReplyEnvelope
  | ReactionEnvelope
  | GroupMessage
  | JoinedNote
  | RedPacketEnvelope
  | RedPacketV2Envelope
  | ClaimedNote
  | TransferEnvelope
  | VoiceEnvelope
  | ImageEnvelope
  | FileEnvelope
  | P2pFileEnvelope
  | RtcEnvelope;

type Marked<Kind extends string> = { readonly dadu: 1; readonly t: Kind };
/** The group that a note belongs to. */
type InGroup = { readonly gid?: string };

/** The message that a reply quotes: its author's key, its text and its time in seconds. */
export type Quote = { readonly s: string; readonly x: string; readonly a: number };

export type ReplyEnvelope = Marked<'msg'> & { readonly q?: Quote; readonly x: string };

/** `w` names the message: its wrap's id, or in groups the `id` of its envelope. */
export type ReactionEnvelope = Marked<'react'> &
  InGroup & { readonly w: string; readonly e: string };

/** Stands around every message to a group: who is in it, and the message itself in `x`. */
export type GroupMessage = Marked<'grp'> & {
  readonly gid: string;
  readonly n: string;
  readonly ms: readonly string[];
  readonly c: string;
  readonly x: string;
  /** Every member gets a wrap of his own; this id is the same for all. Older apps don't send it. */
  readonly id?: string;
  /** When the creator gave the group its name; 0 from whoever only repeats it. Older apps don't send it. */
  readonly na?: number;
  /**
   * When each of `ms` joined, in seconds, and 0 for whoever has long been in; empty when all have. Older apps
   * don't send it.
   */
  readonly js?: readonly number[];
  /** The message is sent again, to somebody who joined before its sender knew of him. */
  readonly ag?: 1;
};

/** Without `pk` the sender joined. */
export type JoinedNote = Marked<'joined'> & InGroup & { readonly pk?: string };

/** One packet: where and with which code it is claimed, the asset's key and a greeting. Has no `pid`. */
export type RedPacketEnvelope = Marked<'redpacket'> &
  InGroup & {
    readonly url: string;
    readonly c: string;
    readonly a: string;
    readonly g: string;
    readonly pid?: undefined;
  };

/** A lucky draw: `n` shares, each a claim token and its code. */
export type RedPacketV2Envelope = Marked<'redpacket'> &
  InGroup & {
    readonly pid: string;
    readonly n: number;
    readonly ks: readonly (readonly [token: string, code: string])[];
    readonly a: string;
    readonly g: string;
    readonly url?: undefined;
  };

export type ClaimedNote = Marked<'claimed'> &
  InGroup & { readonly tk: string; readonly pid?: string };

export type TransferEnvelope = Marked<'transfer'> &
  InGroup & { readonly url: string; readonly c: string; readonly a: string; readonly g?: string };

/** Inline sound in base64; `d` is its length in ms. */
export type VoiceEnvelope = Marked<'voice'> & {
  readonly a: 'amrwb';
  readonly d: number;
  readonly x: string;
};

/** An inline photo in base64, `w` by `h` pixels. */
export type ImageEnvelope = Marked<'image'> & {
  readonly a: 'jpeg';
  readonly w: number;
  readonly h: number;
  readonly x: string;
};

export type VoiceFile = { readonly k: 'voice'; readonly a: 'amrwb'; readonly d: number };
export type ImageFile = {
  readonly k: 'image';
  readonly a: 'jpeg';
  readonly w: number;
  readonly h: number;
};

/** A sealed file on the chat service, and the key that opens it. */
export type FileEnvelope = Marked<'file'> & { readonly r: string; readonly y: string } & (
    | VoiceFile
    | ImageFile
  );

/** What stands for a photo until it has come, as JPEG in base64. Older apps don't send it. */
export type SmallPhoto = { readonly x?: string };

/** A sealed file that goes from phone to phone: its digest, its size in bytes and its key. */
export type P2pFileEnvelope = Marked<'p2pfile'> & {
  readonly f: string;
  readonly s: number;
  readonly y: string;
} & (VoiceFile | (ImageFile & SmallPhoto));

/** How two phones find a direct connection. Never filed as a message. */
export type RtcEnvelope = RtcHello | RtcSdp | RtcIce | RtcBye;

export type RtcHello = Marked<'rtc-hello'>;
/** `i` names the session in all that follow the hello. */
export type RtcSdp = Marked<'rtc-offer' | 'rtc-answer'> & {
  readonly i: string;
  readonly x: string;
};
export type RtcIce = Marked<'rtc-ice'> & { readonly i: string; readonly c: string };
export type RtcBye = Marked<'rtc-bye'> & { readonly i: string };

/** Thumbs up, red heart, tears of joy, open mouth, crying, folded hands. */
export const REACTION_EMOJI: readonly string[] = [
  '\u{1F44D}',
  '\u{2764}\u{FE0F}',
  '\u{1F602}',
  '\u{1F62E}',
  '\u{1F622}',
  '\u{1F64F}',
];

export const envelopeJson = (envelope: ChatEnvelope): string => JSON.stringify(envelope);

export const isRtcEnvelope = (envelope: ChatEnvelope): envelope is RtcEnvelope =>
  envelope.t.startsWith('rtc-');

/**
 * The content of every message that isn't plain text: compact JSON with `dadu` 1, whose `t` names the kind.
 * JSON that breaks the rules of its kind is shown as plain text.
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
/** The group to which a note belongs. */
type InGroup = { readonly gid?: string };

/** The message that a reply quotes: its author's key, its text and its date in seconds. */
export type Quote = { readonly s: string; readonly x: string; readonly a: number };

export type ReplyEnvelope = Marked<'msg'> & { readonly q?: Quote; readonly x: string };

/** `w` identifies the message: the id of its wrap, or in groups the `id` of its envelope. */
export type ReactionEnvelope = Marked<'react'> &
  InGroup & { readonly w: string; readonly e: string };

/** The wrapper around every group message: it lists the members and holds the message itself in `x`. */
export type GroupMessage = Marked<'grp'> & {
  readonly gid: string;
  readonly n: string;
  readonly ms: readonly string[];
  readonly c: string;
  readonly x: string;
  /** The message's id, the same for all members although each gets his own wrap. Older apps don't send it. */
  readonly id?: string;
  /**
   * When the creator gave the group its name; 0 from a sender who only repeats the name. Older apps don't
   * send it.
   */
  readonly na?: number;
  /**
   * When each member in `ms` joined, in seconds; 0 for members who joined long ago. Empty if that is true of
   * all. Older apps don't send it.
   */
  readonly js?: readonly number[];
  /** This message is a copy for a new member whom the sender didn't know at first. */
  readonly ag?: 1;
};

/** Says that `pk` has joined the group, or the sender if `pk` is absent. */
export type JoinedNote = Marked<'joined'> & InGroup & { readonly pk?: string };

/**
 * A red packet for one person: the address and the code for claiming it, the asset's key and a greeting. It
 * has no `pid`.
 */
export type RedPacketEnvelope = Marked<'redpacket'> &
  InGroup & {
    readonly url: string;
    readonly c: string;
    readonly a: string;
    readonly g: string;
    readonly pid?: undefined;
  };

/** A lucky draw: a red packet with `n` shares, each with its own claim token and code. */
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

/** A voice message inside the envelope, in base64. `d` is its length in ms. */
export type VoiceEnvelope = Marked<'voice'> & {
  readonly a: 'amrwb';
  readonly d: number;
  readonly x: string;
};

/** A photo inside the envelope, in base64, with `w` by `h` pixels. */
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

/** An encrypted file on the chat service, and the key that opens it. */
export type FileEnvelope = Marked<'file'> & { readonly r: string; readonly y: string } & (
    | VoiceFile
    | ImageFile
  );

/** A small preview (JPEG in base64) that is shown until the photo has loaded. Older apps don't send it. */
export type SmallPhoto = { readonly x?: string };

/** An encrypted file that is sent directly from phone to phone: its digest, its size in bytes and its key. */
export type P2pFileEnvelope = Marked<'p2pfile'> & {
  readonly f: string;
  readonly s: number;
  readonly y: string;
} & (VoiceFile | (ImageFile & SmallPhoto));

/** WebRTC signaling, by which two phones establish a direct connection. It is never filed as a message. */
export type RtcEnvelope = RtcHello | RtcSdp | RtcIce | RtcBye;

export type RtcHello = Marked<'rtc-hello'>;
/** `i` is the session's id, which all signals after the hello carry. */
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

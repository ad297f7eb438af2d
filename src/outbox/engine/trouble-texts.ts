import { en, isOwnText } from '../../core/text.ts';
import type { Loss } from './entry.ts';
import type { Delay, Payment } from './payment.ts';
import { openSignatures } from './signatures.ts';

/**
 * The fact that the user has to read first when a payment is in trouble, so that he doesn't pay twice. Each
 * text about trouble begins with one of these facts, or gets one from `describeTrouble`.
 */
export type Fact = keyof typeof FACTS;

const FACTS = en({
  unsent: 'Nothing was sent.',
  open: 'It may still go through.',
  /** The network has forgotten the payment, or its record is lost. */
  doubtful: 'It may have gone through.',
  undone: 'It was undone; only its fee was taken.',
});

export const LOCKED = en(
  'Nothing was sent: the wallet is locked. The send will go out after the next unlock.',
);
export const WALLET_LOCKED = en('Nothing was sent: the wallet is locked. Unlock it and try again.');
/** Doesn't say that nothing was sent, because the payment may have earlier transactions. */
export const LOCKED_MEANWHILE = en('The wallet was locked meanwhile.');
export const WALLET_REMOVED = en('Nothing was sent: the sending wallet was removed from this app.');
export const NOT_SAVED = en('Nothing was sent: the payment could not be stored on this phone.');
export const NOT_READ = en(
  'Nothing was sent: the payments on this phone could not be read. Try again.',
);
export const UNREACHED = en('Nothing was sent: the network did not answer. Try again.');
const TOO_LITTLE = en('Nothing was sent: there is too little for the amount and the network fee.');
const REFUSED = en('Nothing was sent: the network refused this payment.');
/** The app was closed before the payment was signed. */
export const INTERRUPTED = en(
  'Nothing was sent: the app closed before this payment was signed. Retry or discard it.',
);
const OUTDATED = en(
  'Nothing was sent: this waited too long, and its price is out of date. Make a new one.',
);
/** For a call that the network has, or that some node may bring back. */
const OUTDATED_SIGNED = en(
  'It may still go through, but its price is out of date: cancel or discard it before you make a new one.',
);
/** For a payment that the app didn't sign, because it would wait forever behind an earlier one. */
export const BEHIND_REFUSED = en(
  "Nothing was sent: this payment waits for an earlier one that the network doesn't have. Retry that one, or discard it and make another payment.",
);
export const EXPIRED = en('Nothing was sent: this payment window has closed (the packet expired).');
export const OVERTAKEN = en(
  'Nothing was sent: this payment can no longer be delivered, as another transaction used its slot.',
);
const TOO_OLD = en('Nothing was sent: no block took this payment in time. You can send it again.');

/** For a payment that was broadcast and that the chain doesn't show yet. */
export const UNANSWERED_TEXT = en(
  'It may still go through, though the network did not answer: check it before you send again.',
);
/** For a payment that was broadcast while no node answered. A locked wallet sends nothing. */
export const GOES_OUT_TEXT = en(
  'It may still go through: the network did not answer. The app sends it again once the network is back and your wallet is unlocked.',
);
/** The app was closed while a form waited for the network. */
export const CLOSED_WHILE_SENDING = en(
  'It may still go through: the app closed while this payment was being sent. Retry sends the same one, never a second.',
);
/** For a payment that the network has but no block takes. */
export const DELAY_TEXTS: Readonly<Record<Delay, string>> = en({
  stuck:
    'It may still go through: network fees have risen above the fee of this payment, and it waits until they fall.',
  behind:
    'It may still go through: an earlier payment from the same wallet comes first, and waits for lower network fees. If you made that one in another app, raise its fee there.',
});
/** For a signed payment, which another phone or a node may still deliver. */
export const ABOVE_GAP = en(
  "It may still go through: this payment waits for an earlier one that the network doesn't have. Retry that one, or make any other payment from this wallet: then this one goes through, too.",
);
/** The user has given the earlier payment up, so he can't retry it. */
export const AFTER_STOPPED = en(
  'It may still go through: this payment waits for an earlier one that you stopped. Make any other payment from this wallet: then this one goes through, too.',
);
export const MAY_STILL_LAND = en(
  'It may still go through: an earlier transaction of this payment is on its way.',
);

export const FORGOTTEN = en(
  'It may have gone through: the network no longer knows this payment. Check your account on the explorer before you discard it.',
);
/** The record of a signature was damaged. */
export const DAMAGED_MESSAGE = en(
  'It may have gone through: the record of this payment is damaged. Check your account on the explorer, then discard it.',
);
/** Stored by a later version of the app. Only that version knows the meaning of the status. */
export const UNKNOWN_STATUS_MESSAGE = en(
  'It may have gone through: another version of the app stored this payment. Check your account on the explorer, then retry or discard.',
);

/** For a payment that has landed but was reverted. */
export const UNDONE_TEXT = FACTS.undone;

/** Used before and after a signature, so the text states no fact about the payment itself. */
export const OTHER_WAITS = en('Another payment from this wallet is still waiting in the network.');

/** For a contract call that the network doesn't have. */
export const outdatedText = (payment: Payment): string =>
  openSignatures(payment).length > 0 ? OUTDATED_SIGNED : OUTDATED;

/** Why a signed payment didn't reach its recipient. Hand-offs also say until when they were valid. */
export function lossText(end: Loss, expiresAt = Number.POSITIVE_INFINITY): string {
  if (end === 'failed') return UNDONE_TEXT;
  if (expiresAt < Date.now()) return EXPIRED;
  return end === 'expired' ? TOO_OLD : OVERTAKEN;
}

export const factOf = (payment: Payment): Fact => {
  if (payment.end === 'failed') return 'undone';
  return openSignatures(payment).length > 0 ? 'open' : 'unsent';
};

export type Trouble = {
  /** Sentences in English, the fact first. */
  readonly texts: readonly string[];
  /** The original words of a node or a contract; null if there are none. */
  readonly details: string | null;
};

/** Puts the fact first. Nodes' own words help few users, so they are kept apart as details. */
export function describeTrouble(fact: Fact, reason: string): Trouble {
  if (statesFact(reason)) return { texts: [reason], details: null };
  if (isSentence(reason)) return { texts: [FACTS[fact], reason], details: null };
  const text = fact === 'unsent' && reason ? explainWords(reason) : FACTS[fact];
  return { texts: [text], details: reason.replace(QUOTED, '$1') || null };
}

/** The trouble of a payment that this phone carries for another person, and that any phone may deliver. */
export const describeCarried = (reason: string): Trouble =>
  isSentence(reason) ? { texts: [reason], details: null } : describeTrouble('open', reason);

const statesFact = (reason: string): boolean =>
  Object.values(FACTS).some((known) => reason.startsWith(known.slice(0, -1)));

const QUOTED = /^“(.*)”$/s;

/**
 * Puts a node's own words in quotation marks, in which they are also stored. Some nodes answer with whole
 * sentences, which would otherwise look like texts of the app.
 */
export const quoteNode = (reason: string): string =>
  isOwnText(reason) || QUOTED.test(reason) ? reason : `“${reason}”`;

/** Whether a text is a whole sentence of the app, not a fragment or a quotation. */
export const isSentence = (text: string): boolean => /^[A-Z].*[.)]$/s.test(text);

const FUNDS_MARKERS = ['insufficient funds', 'not enough', 'underfunded', 'overdraft'];

/** Whether a node or a contract says that the balance is too low. */
export const saysTooLittle = (words: string): boolean =>
  FUNDS_MARKERS.some((marker) => words.toLowerCase().includes(marker));

/** Explains the words with which a node or a contract refuses a payment. */
export const explainWords = (words: string): string =>
  saysTooLittle(words) ? TOO_LITTLE : REFUSED;

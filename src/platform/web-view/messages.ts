import type { Left, Move } from './steps.ts';

/**
 * The messages between a web view and the gate in front of the maker's sites. A page opens in these steps:
 *
 * 1. The gate answers a request with a document that only asks the app whether the address may load: "ask".
 * 2. If it may, the app answers with a `LoadOrder`. The document stores it for the next one and requests the
 *    address again.
 * 3. The page begins with the gate's script, which sends "open" with the order's pass, and a message channel.
 * 4. All further messages use this channel, to which the page's own scripts have no access. A page that wants
 *    to leave sends "go" and waits. After its "left", the next document may ask.
 *
 * "ask" and "open" are window messages, which any page could send.
 */
export type WindowMessage =
  | { readonly kind: 'ask'; readonly url: string }
  | {
      readonly kind: 'open';
      readonly url: string;
      /**
       * The pass from the order that allowed this page. It proves that no other page has sent the message.
       */
      readonly pass: string;
      readonly status: number;
    };

/**
 * The answer to "ask" if the page may load. It is delivered only to this address's origin, because any page
 * could have asked.
 */
export type LoadOrder = { readonly url: string; readonly pass: string; readonly script: string };

export type PageMessage =
  | { readonly kind: 'message'; readonly text: string }
  | ({ readonly kind: 'go' } & Wish)
  /** The address or the history state has changed within the page. */
  | ({ readonly kind: 'moved' } & Move)
  /** The page, or a swipe from its edge, wants to go this many steps back or forward. */
  | { readonly kind: 'travel' | 'swiped'; readonly by: number }
  /** How far the user pulls the page down at its top; 0 when he lets go. */
  | { readonly kind: 'pulled'; readonly px: number }
  /** The user has touched the page or typed in it. Sent at most once a second. */
  | { readonly kind: 'touched' }
  | ({ readonly kind: 'left' } & Left)
  | { readonly kind: 'refresh' | 'ready' | 'loaded' | 'alive' };

/** A navigation that the page requests. The page waits for the answer. */
export type Wish = {
  readonly url: string;
  readonly isPush: boolean;
  /** Where a form sends its fields; null for a link. */
  readonly fields: 'address' | 'body' | null;
};

export type PageOrder =
  | { readonly kind: 'run'; readonly script: string }
  | { readonly kind: 'go'; readonly url: string }
  /** Goes to one of the page's own history steps, without loading anything. */
  | ({ readonly kind: 'step'; readonly to: number } & Pick<Move, 'url' | 'state'> & {
        readonly top: number | null;
      })
  /** Restores form fields and the scroll position in a page to which the user returns. */
  | ({ readonly kind: 'restore' } & Left)
  | { readonly kind: 'ping' };

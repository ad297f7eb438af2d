import type { Left, Move } from './steps.ts';

/**
 * What a web view and the gate of the maker's sites say to each other. A page comes in these steps:
 *
 * 1. The gate answers the request for an address with a document that only asks: "ask".
 * 2. If the address may load, the app answers with a `LoadOrder`. That document keeps it for the next one and
 *    requests the address again.
 * 3. The page begins with the gate's script, which says "open" with the order's pass and sends a channel along.
 * 4. All else goes through this channel, which nothing of the page's own holds. A page that wants to leave asks by
 *    "go" and waits; once it has "left", the next document may ask.
 *
 * "ask" and "open" are window messages, which any page could send.
 */
export type WindowMessage =
  | { readonly kind: 'ask'; readonly url: string }
  | {
      readonly kind: 'open';
      readonly url: string;
      /** The pass of the order that let this page load: no other page can say that it is open. */
      readonly pass: string;
      readonly status: number;
    };

/** The answer to "ask" when the page may load. No other address takes it: any page could have asked. */
export type LoadOrder = { readonly url: string; readonly pass: string; readonly script: string };

export type PageMessage =
  | { readonly kind: 'message'; readonly text: string }
  | ({ readonly kind: 'go' } & Wish)
  /** Address or state changed within the page. */
  | ({ readonly kind: 'moved' } & Move)
  /** The page, or a finger from its edge, wants to go so many steps back or forth. */
  | { readonly kind: 'travel' | 'swiped'; readonly by: number }
  /** How far a finger pulls the page down at its top; 0 when it lets go. */
  | { readonly kind: 'pulled'; readonly px: number }
  /** The user has touched the page or typed in it; told once a second at most. */
  | { readonly kind: 'touched' }
  | ({ readonly kind: 'left' } & Left)
  | { readonly kind: 'refresh' | 'ready' | 'loaded' | 'alive' };

/** Where the page is about to go. It waits for the answer. */
export type Wish = {
  readonly url: string;
  readonly isPush: boolean;
  /** Where a form has put its fields; null for a link. */
  readonly fields: 'address' | 'body' | null;
};

export type PageOrder =
  | { readonly kind: 'run'; readonly script: string }
  | { readonly kind: 'go'; readonly url: string }
  /** One of the page's own steps, which it takes without loading anything. */
  | ({ readonly kind: 'step'; readonly to: number } & Pick<Move, 'url' | 'state'> & {
        readonly top: number | null;
      })
  /** Gives a page back what the user left in it. */
  | ({ readonly kind: 'restore' } & Left)
  | { readonly kind: 'ping' };

/**
 * What a web view and the gate of the maker's sites say to each other. The first two come by the
 * window's own messages, which any page could send; the rest by a channel that only the gate's script
 * in the page holds.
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
  /** The page is about to go to this address and waits for the answer. */
  | {
      readonly kind: 'go';
      readonly url: string;
      readonly isPush: boolean;
      readonly isForm: boolean;
    }
  /** The address changed within the page. */
  | { readonly kind: 'moved'; readonly url: string; readonly isPush: boolean }
  /** The user has touched the page or typed in it; told once a second at most. */
  | { readonly kind: 'touched' }
  | { readonly kind: 'back' | 'ready' | 'loaded' | 'left' | 'alive' };

export type PageOrder =
  | { readonly kind: 'run'; readonly script: string }
  | { readonly kind: 'go'; readonly url: string }
  | { readonly kind: 'ping' };

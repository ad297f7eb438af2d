/** One place in a view's history. */
export type Step = {
  readonly url: string;
  /** The document that it belongs to: between the steps of one document nothing is loaded. */
  readonly page: number;
  /** What the page keeps with the address. */
  readonly state: unknown;
} & Partial<Left>;

/** How the user has left a page. */
export type Left = {
  /** How far it was scrolled. */
  readonly top: number;
  /** What stood in its fields, as its script keeps it. */
  readonly fields: unknown;
};

/** What a page says of a change of its address or state. */
export type Move = {
  readonly url: string;
  readonly state: unknown;
  readonly isPush: boolean;
  /** How far it was scrolled before. */
  readonly top: number;
  /** The place of the step that the view had it take; null for one of its own. */
  readonly to: number | null;
};

/** The history of one view, as a browser keeps it for a tab. */
export function createSteps() {
  let steps: readonly Step[] = [];
  let at = -1;
  /** The place that was left last. */
  let from = -1;
  let lastPage = 0;

  /** A new way leaves nothing ahead. */
  function put(step: Step, isPush: boolean): void {
    if (isPush || at < 0) at += 1;
    steps = [...steps.slice(0, at), step, ...(isPush ? [] : steps.slice(at + 1))];
  }

  return {
    now: (): Step | undefined => steps[at],
    /** The step so far from the current one; undefined beyond the ends. */
    find: (by: number): Step | undefined => steps[at + by],
    /** Gives the new place. */
    go(by: number): number {
      from = at;
      at += by;
      return at;
    },
    /** The open document ends here. */
    leave(left: Left): void {
      steps = steps.map((step, place) => (place === at ? { ...step, ...left } : step));
    },
    /** A document has opened. One that was loaded again takes over the steps that it had. */
    open(url: string, isPush: boolean): void {
      const page = ++lastPage;
      const old = steps[at];
      if (old?.url !== url) put({ url, page, state: null }, isPush);
      else steps = steps.map((step) => (step.page === old.page ? { ...step, page } : step));
    },
    /** The open document has moved within itself. */
    move({ url, state, isPush, top, to }: Move): void {
      if (to !== null && steps[to]) at = to;
      else if (isPush) from = at;
      steps = steps.map((step, place) => (place === from ? { ...step, top } : step));
      put({ url, state, page: lastPage }, isPush);
    },
  };
}

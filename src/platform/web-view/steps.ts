/** An entry in the history of a web view. */
export type Step = {
  readonly url: string;
  /** The number of the document. Steps with the same number need no load between them. */
  readonly page: number;
  /** The page's own history state for this entry. */
  readonly state: unknown;
} & Partial<Left>;

/** The state of a page when the user left it. */
export type Left = {
  /** The scroll position. */
  readonly top: number;
  /** The contents of the form fields, in the format of the gate's script. */
  readonly fields: unknown;
};

/** A change of address or history state within a page. */
export type Move = {
  readonly url: string;
  readonly state: unknown;
  readonly isPush: boolean;
  /** The scroll position before the change. */
  readonly top: number;
  /** The index of the step that the web view has requested; null if the page has moved by itself. */
  readonly to: number | null;
};

/** The history of one web view, with the behaviour of a browser tab. */
export function createSteps() {
  let steps: readonly Step[] = [];
  let at = -1;
  /** The index of the previous step. */
  let from = -1;
  let lastPage = 0;

  /** A new step removes all steps ahead of the current one. */
  function put(step: Step, isPush: boolean): void {
    if (isPush || at < 0) at += 1;
    steps = [...steps.slice(0, at), step, ...(isPush ? [] : steps.slice(at + 1))];
  }

  return {
    now: (): Step | undefined => steps[at],
    /** The step at this distance from the current one; undefined outside the history. */
    find: (by: number): Step | undefined => steps[at + by],
    /** Returns the new index. */
    go(by: number): number {
      from = at;
      at += by;
      return at;
    },
    /** Stores the state of the document that is about to close. */
    leave(left: Left): void {
      steps = steps.map((step, place) => (place === at ? { ...step, ...left } : step));
    },
    /** Records a new document. A reloaded one takes over the steps of its predecessor. */
    open(url: string, isPush: boolean): void {
      const page = ++lastPage;
      const old = steps[at];
      if (old?.url !== url) put({ url, page, state: null }, isPush);
      else steps = steps.map((step) => (step.page === old.page ? { ...step, page } : step));
    },
    /** Records a change within the current document. */
    move({ url, state, isPush, top, to }: Move): void {
      if (to !== null && steps[to]) at = to;
      else if (isPush) from = at;
      steps = steps.map((step, place) => (place === from ? { ...step, top } : step));
      put({ url, state, page: lastPage }, isPush);
    },
  };
}

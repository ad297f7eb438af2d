/**
 * Announces new screens to screen readers. The page's title follows the heading, which gets the focus if
 * the old screen had it. The same happens when a new heading replaces the pressed button, such as the
 * result of a payment. It also lets the arrow keys move between radio buttons.
 */
export function guideScreenReaders(root: HTMLElement): void {
  const appName = document.title;
  const titles = root.getElementsByTagName('h1');
  let known = new Set<Element>();
  let seen = '';
  let lastFocused: Element | null = null;
  let lastOnPage: HTMLElement | null = null;
  document.addEventListener('focusin', ({ target }) => {
    lastFocused = target as Element;
    if (root.contains(lastFocused)) lastOnPage = lastFocused as HTMLElement;
  });

  const follow = () => {
    const [title] = titles;
    const text = title?.textContent ?? '';
    const isOther = text !== seen;
    if (isOther) {
      seen = text;
      const shown = title?.dataset.title ?? text;
      document.title = shown ? `${shown} – ${appName}` : appName;
    }
    const { activeElement } = document;
    const headings = [...root.querySelectorAll('h1, [data-result]')] as HTMLElement[];
    const fresh = headings.find((heading) => !known.has(heading));
    // While a sheet has the focus, headings below it aren't announced.
    if (activeElement === document.body || root.contains(activeElement)) known = new Set(headings);
    if (activeElement !== document.body) return;
    const isTakenAway = lastFocused?.isConnected === false;
    // A logo as the heading has no text, and doesn't take the focus.
    const heading = isOther ? text && titles[0] : isTakenAway ? fresh : undefined;
    if (heading) focusQuietly(heading);
  };
  const changes = { childList: true, characterData: true, subtree: true };
  new MutationObserver(follow).observe(root, changes);

  /**
   * Restores a lost focus. A button that is disabled while it works loses the focus, and a dialog that
   * opens meanwhile can't return it. The button gets it back when it is enabled again or the dialog has
   * closed, unless another element has the focus.
   */
  const giveBack = () => {
    const isFree = document.activeElement === document.body;
    if (isFree && lastOnPage?.matches('button:enabled')) lastOnPage.focus({ preventScroll: true });
  };
  const watch = new MutationObserver(giveBack);
  watch.observe(root, { attributeFilter: ['disabled'], subtree: true });
  watch.observe(document.body, { childList: true });
  document.addEventListener('keydown', moveAmongRadios);
}

/**
 * For a heading with a private text, such as a person's name. The browser's title and history, which others
 * may see, show this text instead.
 */
export const titledAs = (title: string): object => ({ dataSet: { title } });

/** For the heading of a result, which gets the focus when it replaces the pressed button. */
export const RESULT_HEADING = {
  accessibilityRole: 'header',
  'aria-level': 2,
  dataSet: { result: true },
} as const;

/**
 * Names a dialog after its title, the first heading in it, unless it has a label. The title may change while
 * the dialog is open. Returns a function that ends this.
 */
export function nameByTitle(dialog: Element): () => void {
  const follow = () => {
    const title = dialog.querySelector('h1, h2');
    if (!title || dialog.hasAttribute('aria-label')) return dialog.removeAttribute(LABELLED_BY);
    title.id ||= `dialog-title-${++titleCount}`;
    if (dialog.getAttribute(LABELLED_BY) !== title.id) dialog.setAttribute(LABELLED_BY, title.id);
  };
  follow();
  const watch = new MutationObserver(follow);
  watch.observe(dialog, { childList: true, subtree: true });
  return () => watch.disconnect();
}

const LABELLED_BY = 'aria-labelledby';
let titleCount = 0;

/** Focuses a heading without a visible focus ring. */
function focusQuietly(heading: HTMLElement): void {
  heading.tabIndex = -1;
  heading.style.outline = 'none';
  heading.focus({ preventScroll: true });
}

const STEPS: Readonly<Record<string, number>> = {
  ArrowRight: 1,
  ArrowDown: 1,
  ArrowLeft: -1,
  ArrowUp: -1,
};

function moveAmongRadios(event: KeyboardEvent): void {
  const step = STEPS[event.key];
  const radio = (event.target as Element).closest('[role=radio]');
  const group = radio?.closest('[role=radiogroup]');
  if (!step || !radio || !group) return;
  const radios = [...group.querySelectorAll<HTMLElement>('[role=radio]:not([aria-disabled=true])')];
  const next =
    radios[(radios.indexOf(radio as HTMLElement) + step + radios.length) % radios.length];
  event.preventDefault();
  next?.focus();
  next?.click();
}

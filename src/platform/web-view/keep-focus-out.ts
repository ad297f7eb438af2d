/**
 * A page can take the focus unasked, even in an inert element, and would read what the user goes on
 * typing. Here it loses the focus again before the next key, to the field that had it.
 */
export function keepFocusOut(container: HTMLElement): () => void {
  let left: EventTarget | null = null;

  function noteLeft({ target }: FocusEvent): void {
    left = target;
    setTimeout(() => {
      left = null;
    });
  }

  function giveBack(): void {
    const field = left;
    // While the focus moves it can't be moved back.
    setTimeout(() => {
      const taken = document.activeElement;
      if (!(taken instanceof HTMLElement) || !container.contains(taken)) return;
      taken.blur();
      window.focus();
      if (field instanceof HTMLElement) field.focus({ preventScroll: true });
    });
  }

  document.addEventListener('focusout', noteLeft);
  window.addEventListener('blur', giveBack);
  return () => {
    document.removeEventListener('focusout', noteLeft);
    window.removeEventListener('blur', giveBack);
  };
}

/**
 * Prevents a page from taking the focus, which is possible even in an inert element: it could read what the
 * user types next. The focus returns to the previous field before the next key.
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
    // The focus can't be moved during a focus event.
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

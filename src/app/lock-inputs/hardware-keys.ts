type KeyEvent = {
  readonly nativeEvent: Pick<KeyboardEvent, 'key' | 'ctrlKey' | 'metaKey' | 'altKey'>;
  readonly target: unknown;
  readonly currentTarget: unknown;
  preventDefault(): void;
};

/**
 * The property that lets a view, while it has the focus, take the keys of a real keyboard; the
 * toolkit's types don't know it. The handler answers true when it used the key.
 */
export function onHardwareKey(handle: (key: string) => boolean): object {
  return {
    onKeyDown(event: KeyEvent) {
      const { key, ctrlKey, metaKey, altKey } = event.nativeEvent;
      if (ctrlKey || metaKey || altKey) return;
      // On a focused button inside the view, Enter presses that button.
      if (key === 'Enter' && event.target !== event.currentTarget) return;
      if (handle(key)) event.preventDefault();
    },
  };
}

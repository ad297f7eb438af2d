type KeyEvent = {
  readonly nativeEvent: Pick<KeyboardEvent, 'key' | 'ctrlKey' | 'metaKey' | 'altKey'>;
  readonly target: unknown;
  readonly currentTarget: unknown;
  preventDefault(): void;
};

/**
 * Props for a view that takes keys of a real keyboard while it has the focus. The handler returns true if
 * it used the key. The types of react-native don't know this property.
 */
export function onHardwareKey(handle: (key: string) => boolean): object {
  return {
    onKeyDown(event: KeyEvent) {
      const { key, ctrlKey, metaKey, altKey } = event.nativeEvent;
      if (ctrlKey || metaKey || altKey) return;
      // If a button inside the view has the focus, Enter presses that button.
      if (key === 'Enter' && event.target !== event.currentTarget) return;
      if (handle(key)) event.preventDefault();
    },
  };
}

type KeyPress = {
  readonly nativeEvent: Pick<KeyboardEvent, 'isComposing' | 'key' | 'keyCode' | 'shiftKey'>;
  preventDefault(): void;
};

/** The key code while an input method composes a text. In Safari it is the only sign of that. */
const COMPOSING = 229;

/**
 * The props of a text field with several lines, in which Enter sends the text and Shift+Enter makes a new
 * line. On a touch screen Enter makes a new line, because its keyboard has no Shift+Enter.
 */
export const sendOnEnter = (send: () => void): object => ({
  onKeyPress(event: KeyPress): void {
    const { key, shiftKey, isComposing, keyCode } = event.nativeEvent;
    // For Japanese or Chinese, Enter takes over the composed word.
    if (key !== 'Enter' || shiftKey || isComposing || keyCode === COMPOSING || !hasMouse()) return;
    event.preventDefault();
    send();
  },
});

const hasMouse = (): boolean => window.matchMedia('(hover: hover) and (pointer: fine)').matches;

/**
 * The props of a button that doesn't take the focus when it is pressed with the mouse. A text field then keeps
 * its keyboard, and Enter doesn't press the button again.
 */
export const KEEP_FOCUS: object = {
  onMouseDown: (event: { preventDefault(): void }) => event.preventDefault(),
};

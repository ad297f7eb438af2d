import { addBackHandler } from '../back.ts';
import type { SoftKind } from '../wallet-core.ts';
import { extendPattern } from './pattern-path.ts';
import type { Ask } from './stand-in.ts';
import './system-dialog.css';

type Close<T> = (answer: T | null) => void;

const STAND_IN_WARNING =
  'This device has no biometric that the app can use. A button stands in for it: anyone can press it, so it protects nothing.';

let closeOpen: (() => void) | null = null;

export const askForStandIn: Ask = async (question, reason) => {
  const isEnrolling = question === 'enroll';
  const answer = await showDialog<true>(
    isEnrolling ? 'Turn on the stand-in biometric?' : reason,
    STAND_IN_WARNING,
    isEnrolling ? 'Turn on' : 'Confirm',
    (form, close) => {
      form.addEventListener('submit', () => close(true));
      return [];
    },
  );
  return answer === true;
};

export function askForEntry(kind: SoftKind, reason: string, note: string): Promise<string | null> {
  const text = kind === 'pin' ? 'Enter your PIN' : 'Draw your pattern';
  return showDialog(reason, text, 'Confirm', (form, close: Close<string>) => {
    const input = kind === 'pin' ? createPinInput(form, close) : createPatternInput(form, close);
    const error = element('p', { className: 'system-dialog-error', role: 'alert' }, note);
    return [input, error];
  });
}

/** The system's own question over everything else. A new one takes the place of an open one. */
function showDialog<T>(
  title: string,
  text: string,
  confirm: string,
  fill: (form: HTMLFormElement, close: Close<T>) => readonly Node[],
): Promise<T | null> {
  closeOpen?.();
  // Without a page there is nobody to ask.
  if (typeof document === 'undefined') return Promise.resolve(null);
  return new Promise((resolve) => {
    const dialog = element('dialog', { className: 'system-dialog', ariaLabel: title });
    const form = element('form', { method: 'dialog' });
    const close: Close<T> = (answer) => {
      if (closeOpen === cancel) closeOpen = null;
      removeBackHandler();
      dialog.close();
      dialog.remove();
      resolve(answer);
    };
    const cancel = () => close(null);
    const removeBackHandler = addBackHandler(() => {
      cancel();
      return true;
    });
    const cancelButton = element('button', { type: 'button' }, 'Cancel');
    cancelButton.addEventListener('click', cancel);
    dialog.addEventListener('cancel', cancel);
    form.append(
      element('h2', {}, title),
      element('p', {}, text),
      ...fill(form, close),
      cancelButton,
      element('button', { type: 'submit' }, confirm),
    );
    dialog.append(form);
    document.body.append(dialog);
    closeOpen = cancel;
    dialog.showModal();
  });
}

function createPinInput(form: HTMLFormElement, close: Close<string>): HTMLElement {
  const input = element('input', {
    type: 'password',
    inputMode: 'numeric',
    autocomplete: 'off',
    maxLength: 8,
    required: true,
    autofocus: true,
    ariaLabel: 'PIN',
  });
  form.addEventListener('submit', () => close(input.value));
  return input;
}

/** A drawing is done when the finger leaves; dots pressed one by one are done with the button. */
function createPatternInput(form: HTMLFormElement, close: Close<string>): HTMLElement {
  const grid = element('div', { className: 'system-dialog-grid', role: 'group' });
  const dots = Array.from({ length: 9 }, (_, cell) =>
    element('button', { type: 'button', ariaLabel: `Dot ${cell + 1}` }),
  );
  let path: readonly number[] = [];
  let drawnFrom: number | null = null;

  function show(next: readonly number[]): void {
    path = next;
    for (const [cell, dot] of dots.entries()) dot.ariaPressed = String(path.includes(cell));
  }
  const cellAt = ({ clientX, clientY }: PointerEvent) =>
    dots.indexOf(document.elementFromPoint(clientX, clientY) as HTMLButtonElement);

  grid.addEventListener('pointerdown', (event) => {
    const cell = cellAt(event);
    if (cell < 0) return;
    grid.setPointerCapture(event.pointerId);
    drawnFrom = cell;
  });
  grid.addEventListener('pointermove', (event) => {
    const cell = cellAt(event);
    if (drawnFrom === null || cell < 0 || cell === path.at(-1)) return;
    if (cell !== drawnFrom && path.at(-1) !== drawnFrom && !isDrawing) show([drawnFrom]);
    show(extendPattern(path, cell));
  });
  form.addEventListener('submit', () => close(JSON.stringify(path)));
  grid.append(...dots);
  return grid;
}

function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  properties: Partial<HTMLElementTagNameMap[Tag]>,
  text = '',
): HTMLElementTagNameMap[Tag] {
  const made = Object.assign(document.createElement(tag), properties);
  if (text) made.textContent = text;
  return made;
}

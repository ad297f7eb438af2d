/*
 * Asks the user a question in a modal dialog built from plain DOM elements and gives the answer as
 * a promise, with null for a cancelled one. Both exported questions pass `showDialog` a function
 * that adds their fields and calls `close` with the answer. At most one dialog is open:
 * `closeOpen` holds its cancel function, which a new question or `cancelDialog` calls. A PIN comes
 * back as typed, a pattern as a JSON array of dot numbers from 0 to 8.
 */
import { en, fillText } from '../../core/text.ts';
import { addBackHandler } from '../back.ts';
import { inPageLanguage } from '../page-language.ts';
import type { SoftKind } from '../wallet-core.ts';
import { STAND_IN_WARNING } from './biometric.ts';
import { extendPattern } from './pattern-path.ts';
import type { Ask } from './stand-in.ts';
import './system-dialog.css';

type Close<T> = (answer: T | null) => void;

const action = { class: 'system-dialog-action' };

let closeOpen: (() => void) | null = null;

export const cancelDialog = (): void => closeOpen?.();

export const askForStandIn: Ask = async (question, reason) => {
  const isEnrolling = question === 'enroll';
  const answer = await showDialog<true>(
    isEnrolling ? en('Turn on the stand-in biometric?') : reason,
    STAND_IN_WARNING,
    isEnrolling ? en('Turn on') : en('Confirm'),
    (form, close) => {
      form.addEventListener('submit', () => close(true));
      return [];
    },
  );
  return answer === true;
};

export function askForEntry(kind: SoftKind, reason: string, note: string): Promise<string | null> {
  const text = kind === 'pin' ? en('Enter your PIN') : en('Draw your pattern');
  return showDialog(reason, text, en('Confirm'), (form, close: Close<string>) => [
    element('p', { class: 'system-dialog-error', role: 'alert' }, note),
    kind === 'pin' ? createPinInput(form, close) : createPatternInput(form, close),
  ]);
}

/** Shows a dialog above everything else. A new one replaces an open one. */
function showDialog<T>(
  title: string,
  text: string,
  confirm: string,
  fill: (form: HTMLFormElement, close: Close<T>) => readonly Node[],
): Promise<T | null> {
  // This settles the earlier question with null, so its caller doesn't wait forever.
  cancelDialog();
  // Tests without a page have nobody to ask.
  if (typeof document === 'undefined') return Promise.resolve(null);
  return new Promise((resolve) => {
    const dialog = element('dialog', {
      class: 'system-dialog',
      'aria-label': inPageLanguage(title),
    });
    const form = element('form', {});
    // The answer removes the form from the page, and browsers log a warning when a removed form is submitted.
    form.addEventListener('submit', (event) => event.preventDefault());
    const close: Close<T> = (answer) => {
      // If `close` is called late, a newer dialog may have taken over `closeOpen`, and that entry
      // must stay.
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
    const cancelButton = element('button', { ...action, type: 'button' }, en('Cancel'));
    cancelButton.addEventListener('click', cancel);
    dialog.addEventListener('cancel', cancel);
    form.append(
      element('h2', {}, title),
      element('p', {}, text),
      ...fill(form, close),
      cancelButton,
      element('button', { ...action, type: 'submit' }, confirm),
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
    inputmode: 'numeric',
    // With "off", browsers would still offer to save the PIN next to the wallet that it protects.
    autocomplete: 'one-time-code',
    maxlength: '8',
    required: '',
    autofocus: '',
    'aria-label': inPageLanguage(en('PIN')),
  });
  // `required` keeps the button from submitting an empty field, so an empty PIN gives no answer.
  form.addEventListener('submit', () => close(input.value));
  return input;
}

/**
 * A drawn pattern is complete when the finger lifts. If the user presses the dots one by one, he finishes
 * the pattern with the button.
 */
function createPatternInput(form: HTMLFormElement, close: Close<string>): HTMLElement {
  const grid = element('div', { class: 'system-dialog-grid' });
  const dots = Array.from({ length: 9 }, (_, cell) => {
    const label = fillText(inPageLanguage(en('Dot {number}')), { number: cell + 1 });
    const dot = element('button', { type: 'button', 'aria-label': label });
    dot.addEventListener('click', () => show(extendPattern(pressed, cell)));
    return dot;
  });
  // `pressed` is what the dots show and the button sends. `drawn` is the stroke under way, which
  // starts anew at each touch and is copied to `pressed` from its second dot on.
  let pressed: readonly number[] = [];
  let drawn: readonly number[] = [];

  function show(path: readonly number[]): void {
    pressed = path;
    for (const [cell, dot] of dots.entries()) {
      dot.setAttribute('aria-pressed', String(path.includes(cell)));
    }
  }
  function draw(event: PointerEvent): void {
    // Once the grid has captured the pointer, the event's target is the grid, so the dot is looked
    // up by position. Between the dots `indexOf` gives -1 and the stroke stays as it is.
    const under = document.elementFromPoint(event.clientX, event.clientY);
    const cell = dots.indexOf(under as HTMLButtonElement);
    if (cell >= 0) drawn = extendPattern(drawn, cell);
    // A single dot may still be a tap. Capturing the pointer now could send the click to the grid
    // and not to the dot's own listener.
    if (drawn.length < 2) return;
    grid.setPointerCapture(event.pointerId);
    show(drawn);
  }

  grid.addEventListener('pointerdown', (event) => {
    drawn = [];
    draw(event);
  });
  // Moves count only for a stroke that began on a dot, so a hovering mouse selects nothing.
  grid.addEventListener('pointermove', (event) => drawn.length > 0 && draw(event));
  grid.addEventListener('pointerup', () => {
    // A stroke from dot 0 straight to dot 2 takes in dot 1 and gives "[0,1,2]". One dot alone is
    // left to the click.
    if (drawn.length > 1) close(JSON.stringify(drawn));
    drawn = [];
  });
  form.addEventListener('submit', () => close(JSON.stringify(pressed)));
  grid.append(...dots);
  return grid;
}

/** `text` is in English and gets translated. */
function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  attributes: Readonly<Record<string, string>>,
  text = '',
): HTMLElementTagNameMap[Tag] {
  const made = document.createElement(tag);
  for (const [name, value] of Object.entries(attributes)) made.setAttribute(name, value);
  if (text) made.textContent = inPageLanguage(text);
  return made;
}

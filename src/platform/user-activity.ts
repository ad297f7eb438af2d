/** A phone tells of any of these, whatever part of the app they are meant for. */
const EVENTS = ['pointerdown', 'keydown', 'wheel', 'web-view-activity'] as const;

/** Hears of every touch and key in the whole app, ahead of the control that it is meant for. */
export function subscribeUserActivity(listener: () => void): () => void {
  const options = { capture: true, passive: true };
  for (const event of EVENTS) window.addEventListener(event, listener, options);
  return () => {
    for (const event of EVENTS) window.removeEventListener(event, listener, options);
  };
}

/** What the user does in a web view is heard only there: the view passes it on. */
export const noteWebViewActivity = (): boolean =>
  window.dispatchEvent(new Event('web-view-activity'));

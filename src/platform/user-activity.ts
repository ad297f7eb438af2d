/** Each of these events counts as activity, in whatever part of the app. */
const EVENTS = ['pointerdown', 'keydown', 'wheel', 'web-view-activity'] as const;

/** Calls back at every touch and key in the app, before the control that handles it. */
export function subscribeUserActivity(listener: () => void): () => void {
  const options = { capture: true, passive: true };
  for (const event of EVENTS) window.addEventListener(event, listener, options);
  return () => {
    for (const event of EVENTS) window.removeEventListener(event, listener, options);
  };
}

/** Reports activity in a web view, whose events don't reach the page. */
export const noteWebViewActivity = (): boolean =>
  window.dispatchEvent(new Event('web-view-activity'));

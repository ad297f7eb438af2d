import { en } from '../../core/text.ts';
import { getAppState, subscribeAppState } from '../app-state.ts';
import { inPageLanguage } from '../page-language.ts';

/** The phone's notifications. They name neither the message nor its sender. */
export type DaduNotify = {
  /** Shows that a message may be waiting. One notification stands for all messages. */
  post(): Promise<void>;
};

const TAG = 'message';
const TEXT = en('A message may be waiting for you.');

/** Null if the browser has no notifications. */
export const notifyNative: DaduNotify | null =
  typeof Notification === 'undefined' || !navigator.serviceWorker ? null : createNotify();

function createNotify(): DaduNotify {
  /** Removes the notification when the user returns to the app. */
  async function takeBack(): Promise<void> {
    if (getAppState() !== 'active' || Notification.permission !== 'granted') return;
    const worker = await navigator.serviceWorker.ready;
    for (const notification of await worker.getNotifications({ tag: TAG })) notification.close();
  }
  void takeBack(); // one may have outlived the app
  subscribeAppState(takeBack);
  return {
    async post() {
      if (Notification.permission !== 'granted') return;
      // Shortly after the first start the service worker isn't ready yet.
      const worker = await navigator.serviceWorker.ready;
      if (getAppState() === 'active') return;
      // `renotify` makes the phone ring again, although the new notification replaces the previous one.
      const options = { body: inPageLanguage(TEXT), tag: TAG, renotify: true };
      await worker.showNotification('Dadu App', options);
    },
  };
}

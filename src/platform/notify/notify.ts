import { en } from '../../core/text.ts';
import { getAppState, subscribeAppState } from '../app-state.ts';
import { inPageLanguage } from '../page-language.ts';

/** The phone's own notifications. They say nothing of what has come, nor from whom. */
export type DaduNotify = {
  /** Says that a message may be waiting; one notification stands for all of them. */
  post(): Promise<void>;
};

const TAG = 'message';
const TEXT = en('A message may be waiting for you.');

/** Null where the browser has none. */
export const notifyNative: DaduNotify | null =
  typeof Notification === 'undefined' || !navigator.serviceWorker ? null : createNotify();

function createNotify(): DaduNotify {
  /** Who has come back sees for himself. */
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
      // Just after the first start the worker isn't ready yet.
      const worker = await navigator.serviceWorker.ready;
      if (getAppState() === 'active') return;
      // The phone makes itself heard again, though the new notification replaces the former one.
      const options = { body: inPageLanguage(TEXT), tag: TAG, renotify: true };
      await worker.showNotification('Dadu App', options);
    },
  };
}

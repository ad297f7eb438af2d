import { createStore } from '../../core/store.ts';

/** True while the user records a voice message. */
export const isRecording = createStore(false);

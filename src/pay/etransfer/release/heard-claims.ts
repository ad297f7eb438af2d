import { createStore } from '../../../core/store.ts';
import type { EtransferCompletion } from '../answers.ts';

/** The claims in the pay service's last answer. All parts of the app that ask for claims share them. */
const heard = createStore<readonly EtransferCompletion[]>([]);

export const hearClaims = heard.set;
export const getHeardClaims = heard.get;
export const subscribeHeardClaims = heard.subscribe;

import { createStore } from '../../../core/store.ts';
import type { EtransferCompletion } from '../answers.ts';

/** The claims that the pay service told last while the app lies open, whoever has asked it. */
const heard = createStore<readonly EtransferCompletion[]>([]);

export const hearClaims = heard.set;
export const getHeardClaims = heard.get;
export const subscribeHeardClaims = heard.subscribe;

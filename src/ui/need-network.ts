import { useSyncExternalStore } from 'react';
import { isOnline, subscribeConnectivity } from '../core/connectivity.ts';
import { t } from '../i18n/translate.ts';
import { toast } from './toast.tsx';

export const useOnline = (): boolean => useSyncExternalStore(subscribeConnectivity, isOnline);

/** Tells the user that an action needs the network. Call it instead of the action while offline. */
export const tellOffline = (): void => toast(t('This needs an internet connection.'), 'error');

/** The style of a control that can't be used now. Pressing it shows the reason. */
export const DIMMED = { opacity: 0.4 };

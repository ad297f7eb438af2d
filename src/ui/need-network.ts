import { useSyncExternalStore } from 'react';
import { isOnline, subscribeConnectivity } from '../core/connectivity.ts';
import { t } from '../i18n/translate.ts';
import { toast } from './toast.tsx';

export const useOnline = (): boolean => useSyncExternalStore(subscribeConnectivity, isOnline);

/** In place of what can't be done without a network. */
export const tellOffline = (): void => toast(t('This needs an internet connection.'), 'error');

/** Shows that something can't be used now; a press tells why. */
export const DIMMED = { opacity: 0.4 };

import { useSyncExternalStore } from 'react';
import { isOnline, subscribeConnectivity } from '../core/connectivity.ts';
import { t } from '../i18n/translate.ts';
import { toast } from './toast.tsx';

export const useOnline = (): boolean => useSyncExternalStore(subscribeConnectivity, isOnline);

/** Call this instead of an action that needs the network. */
export const tellOffline = (): void => toast(t('This needs an internet connection.'), 'error');

/** The style of a control that can't be used now. Pressing it shows the reason. */
export const DIMMED = { opacity: 0.4 };

/** Asks the user if necessary. True if the app may show notifications. */
export const requestNotifications = async (): Promise<boolean> =>
  typeof Notification !== 'undefined' && (await Notification.requestPermission()) === 'granted';

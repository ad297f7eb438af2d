/**
 * Defines the app's version and build number, joined as "v0.9.5 build 551".
 */
export const APP_VERSION = 'v0.9.5';
export const APP_BUILD = 551;
export const APP_VERSION_LABEL = `${APP_VERSION} build ${APP_BUILD}`;

/** The app locks itself when nobody touches it, and a touch in the page is one. */
document.addEventListener(
  'touchstart',
  ({ isTrusted }) => {
    if (isTrusted) postToApp('{"daduPoke":true}');
  },
  { capture: true, passive: true },
);

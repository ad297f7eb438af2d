/** Reports touches in the page to the app, which otherwise locks itself after a while. */
document.addEventListener(
  'touchstart',
  ({ isTrusted }) => {
    if (isTrusted) postToApp('{"daduPoke":true}');
  },
  { capture: true, passive: true },
);

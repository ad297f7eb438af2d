/** Reads the accounts site's answer, which is this page. */
(() => {
  if (location.origin !== given.origin) return;
  try {
    const { signed_in } = JSON.parse(document.body.textContent);
    postToApp(JSON.stringify({ signedIn: Boolean(signed_in) }));
  } catch {
    // No answer: the app goes on as if signed in.
  }
})();

/** Reads the accounts site's JSON answer, which is the text of this page. */
(() => {
  if (location.origin !== given.origin) return;
  try {
    const { signed_in } = JSON.parse(document.body.textContent);
    postToApp(JSON.stringify({ signedIn: Boolean(signed_in) }));
  } catch {
    // No valid answer: the app assumes that the user is still signed in.
  }
})();

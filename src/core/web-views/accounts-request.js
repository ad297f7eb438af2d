/** Posts a form from the accounts site's own page, with its cookies, and passes the answer to the app. */
(() => {
  const { origin, body, nonce } = given;
  const tell = (text) => postToApp(JSON.stringify({ ok: true, text, origin, n: nonce }));
  const fail = (error) => tell(JSON.stringify({ ok: false, error }));
  if (location.origin !== origin) return;
  try {
    fetch('/api_prefs.php', {
      method: 'POST',
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      body,
      credentials: 'include',
    })
      .then((answer) => answer.text())
      .then(tell, () => fail('network'));
  } catch {
    fail('inject');
  }
})();

/**
 * Asks the accounts site repeatedly whether the browser is signed in, and tells the app once per page. If
 * the script runs again in the same page, it asks at once.
 */
(() => {
  if (location.origin !== given.origin) return;

  async function check() {
    try {
      const answer = await fetch('/api_prefs.php', {
        method: 'POST',
        headers: { 'content-type': 'application/x-www-form-urlencoded' },
        body: 'op=get',
        credentials: 'include',
      });
      const { auth, avatar_key, email } = await answer.json();
      if (!auth || window.__daduAuthed) return;
      window.__daduAuthed = true;
      postToApp(JSON.stringify({ authed: true, avatar_key, email }));
    } catch {
      // The next check may succeed.
    }
  }

  clearInterval(window.__daduProbe);
  window.__daduProbe = setInterval(check, 1500);
  check();
})();

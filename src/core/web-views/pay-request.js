/**
 * Posts a request from the pay service's own page, with its cookies, and passes the answer to the app. It
 * posts again only if an HTML page came instead of an answer. Without any answer the request may have moved
 * money, so it isn't repeated. The app is told before each post, and runs this script in no later page.
 */
(() => {
  const { origin, body, needsCsrf, nonce } = given;
  if (location.origin !== origin) return;

  let isPosted = false;
  let triesLeft = 9;
  const tell = (outcome) => postToApp(JSON.stringify({ ...outcome, origin, n: nonce }));

  async function ask() {
    triesLeft--;
    if (triesLeft === 0) clearInterval(timer);
    // The page sets its CSRF token a little later.
    if (isPosted || (needsCsrf && !window.ZUZ_CSRF)) return;
    isPosted = true;
    postToApp(JSON.stringify({ isPosted, n: nonce }));
    const token = needsCsrf ? `&csrf_token=${encodeURIComponent(window.ZUZ_CSRF)}` : '';
    try {
      const answer = await fetch('/ajax.php', {
        method: 'POST',
        headers: { 'content-type': 'application/x-www-form-urlencoded' },
        body: body + token,
        credentials: 'include',
      });
      const text = await answer.text();
      isPosted = isJson(text);
      tell({ ok: true, text });
    } catch (error) {
      tell({ ok: false, err: String(error) });
    }
  }

  function isJson(text) {
    try {
      JSON.parse(text);
      return true;
    } catch {
      return false;
    }
  }

  const timer = setInterval(ask, 1200);
  ask();
})();

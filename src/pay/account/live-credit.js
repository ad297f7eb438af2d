/**
 * Asks the pay service, from its own page, for the user's balance and for the wallets it holds, in turn: often at
 * first, because a page that has just signed in may not know him yet, and then as long as it lives.
 */
(() => {
  const { origin, bodies, nonce } = given;
  if (location.origin !== origin) return;
  let beat = 0;

  async function ask() {
    const body = bodies[beat % bodies.length];
    beat += 1;
    try {
      const answer = await fetch('/ajax.php', {
        method: 'POST',
        headers: { 'content-type': 'application/x-www-form-urlencoded' },
        body,
        credentials: 'include',
      });
      postToApp(JSON.stringify({ ok: true, text: await answer.text(), origin, n: nonce }));
    } catch {
      // The next beat asks again.
    }
  }

  ask();
  const warmUp = setInterval(() => {
    if (beat >= 9) clearInterval(warmUp);
    else ask();
  }, 1500);
  setInterval(ask, 20_000);
})();

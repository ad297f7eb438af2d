/**
 * Asks the pay service, from its own page, for the user's balance and for the wallets it holds, in turn: often at
 * first, because a page that has just signed in may not know him yet, and then as long as it lives. A turn may take
 * several requests.
 */
(() => {
  const { origin, turns, nonce } = given;
  if (location.origin !== origin) return;
  let beat = 0;

  function takeTurn() {
    for (const body of turns[beat % turns.length]) ask(body);
    beat += 1;
  }

  async function ask(body) {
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

  takeTurn();
  const warmUp = setInterval(() => {
    if (beat >= 9) clearInterval(warmUp);
    else takeTurn();
  }, 1500);
  setInterval(takeTurn, 20_000);
})();

/**
 * Asks the pay service, from its own page, alternately for the user's balance and for his published
 * wallets. A turn can consist of several requests. The first turns follow quickly, because a new page's
 * session may not be ready yet. Later there are three a minute.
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
      // The next turn asks again.
    }
  }

  takeTurn();
  const warmUp = setInterval(() => {
    if (beat >= 9) clearInterval(warmUp);
    else takeTurn();
  }, 1500);
  setInterval(takeTurn, 20_000);
})();

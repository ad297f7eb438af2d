/**
 * A window whose scripts didn't arrive whole would stay dark. It starts again: a newer build, which may have
 * taken the files away, has its own. This file has the same name in every build, and also runs in browsers
 * that are too old for the others.
 */
addEventListener('load', () => {
  const root = document.getElementById('root');
  if ('begun' in root.dataset) return;
  // Kept with the entry in the browser's history, which no setting refuses. An app that begins drops it.
  const state = Object.assign({ failedStarts: 0 }, history.state);
  state.failedStarts += 1;
  history.replaceState(state, '');
  setTimeout(() => location.reload(), 1000 * Math.min(2 ** (state.failedStarts - 1), 60));
  // The first time nearly always helps.
  if (state.failedStarts === 1) return;
  const line = document.createElement('p');
  line.setAttribute('role', 'alert');
  line.textContent =
    "Dadu App can't start: some of its files didn't arrive, or this browser is too old. It will try again by itself.";
  // The page is dark in both themes.
  line.style.cssText =
    'margin: auto; padding: 32px; max-width: 400px; color: #f4f1e8; font: 16px/1.5 system-ui, sans-serif; text-align: center; text-wrap: balance';
  root.replaceChildren(line);
});

/**
 * Reloads a window whose scripts didn't load completely, which would otherwise stay empty. A newer build
 * may have removed the files, and the reload gets the new ones. This file has the same name in every build,
 * and also runs in browsers that are too old for the other scripts.
 */
addEventListener('load', () => {
  const root = document.getElementById('root');
  if ('begun' in root.dataset) return;
  // The count is kept in the history entry, because no browser setting blocks that. A started app removes it.
  const state = Object.assign({ failedStarts: 0 }, history.state);
  state.failedStarts += 1;
  history.replaceState(state, '');
  setTimeout(() => location.reload(), 1000 * Math.min(2 ** (state.failedStarts - 1), 60));
  // The first reload nearly always helps, so no error is shown yet.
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

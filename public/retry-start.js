/**
 * A window whose scripts didn't arrive whole would stay dark. It starts again: a newer build, which may have
 * taken the files away, has its own. This file has the same name in every build.
 */
addEventListener('load', () => {
  const hasBegun = 'begun' in document.getElementById('root').dataset;
  if (!hasBegun) setTimeout(() => location.reload(), 1000);
});

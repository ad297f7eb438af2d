/**
 * A newer build may take the files away from a window that is just starting. It would stay dark, and so it
 * starts again with the new ones. This file has the same name in every build.
 */
addEventListener(
  'error',
  ({ target }) => {
    if (target.tagName === 'SCRIPT') setTimeout(() => location.reload(), 1000);
  },
  true,
);

/**
 * A busy machine renders slowly, so queries wait longer than by default. An element that never appears
 * still fails.
 */
if (typeof document !== 'undefined') {
  const { configure } = await import('@testing-library/react');
  configure({ asyncUtilTimeout: 8000 });
}

export {};

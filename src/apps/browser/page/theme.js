/** Shows the page in the app's theme. */
(() => {
  const { scheme } = given;
  const isDark = scheme === 'dark';
  const { classList, dataset } = document.documentElement;
  classList.toggle('zuz-dark-mode', isDark);
  classList.toggle('dark', isDark);
  classList.toggle('light', !isDark);
  dataset.theme = scheme;
})();

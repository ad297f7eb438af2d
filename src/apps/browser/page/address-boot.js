/** Tells the pay service which address the wallet has. */
(() => {
  const { payOrigin, address } = given;
  if (location.origin !== payOrigin) return;
  window.ZUZ_DADU = { address: () => address, version: 1 };
})();

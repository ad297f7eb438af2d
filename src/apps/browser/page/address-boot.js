/** Gives the pay service's page the wallet's address. */
(() => {
  const { payOrigin, address } = given;
  if (location.origin !== payOrigin) return;
  window.ZUZ_DADU = { address: () => address, version: 1 };
})();

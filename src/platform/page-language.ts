/** Tells the system which language the app speaks: screen readers and fonts go by it. */
export function setPageLanguage(code: string): void {
  document.documentElement.lang = code;
}

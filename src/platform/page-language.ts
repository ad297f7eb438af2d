let translate = (text: string): string => text;

/** Tells the system which language the app speaks: screen readers and fonts go by it. */
export function setPageLanguage(code: string): void {
  document.documentElement.lang = code;
}

/** For the few texts that the platform itself shows. */
export function setPageTranslator(translateNow: typeof translate): void {
  translate = translateNow;
}

export const inPageLanguage = (text: string): string => translate(text);

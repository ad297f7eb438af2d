let translate = (text: string): string => text;

/** Sets the page's language, which determines fonts and the pronunciation of screen readers. */
export function setPageLanguage(code: string): void {
  document.documentElement.lang = code;
}

/** Provides the translation for the few texts that the platform layer shows itself. */
export function setPageTranslator(translateNow: typeof translate): void {
  translate = translateNow;
}

export const inPageLanguage = (text: string): string => translate(text);

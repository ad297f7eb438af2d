import { useSyncExternalStore } from 'react';
import { createStore } from '../core/store.ts';
import { fillText, type TextVariables } from '../core/text.ts';
import { translateFilled } from './filled-text.ts';

export type LanguageCode = 'en' | keyof typeof LOADERS;

export type LanguageEntry = {
  readonly code: LanguageCode;
  /** The language's English name. */
  readonly label: string;
  /** The name of the language in the language itself. */
  readonly native: string;
  readonly translated: boolean;
};

/** English text to its translation. */
export type TranslationTable = Readonly<Record<string, string>>;

/** Replaced by a new record whenever the result of `t` can change. */
export type Texts = { readonly language: LanguageCode; readonly table: TranslationTable };

const LOADERS = {
  es: () => import('./tables/es.ts'),
  fr: () => import('./tables/fr.ts'),
  pt: () => import('./tables/pt.ts'),
  de: () => import('./tables/de.ts'),
  ja: () => import('./tables/ja.ts'),
  ko: () => import('./tables/ko.ts'),
  zh: () => import('./tables/zh.ts'),
  ru: () => import('./tables/ru.ts'),
  tr: () => import('./tables/tr.ts'),
  it: () => import('./tables/it.ts'),
  nl: () => import('./tables/nl.ts'),
} satisfies Record<string, () => Promise<{ TABLE: TranslationTable }>>;

/** In the order of the language picker. */
export const LANGUAGES: readonly LanguageEntry[] = [
  { code: 'en', label: 'English', native: 'English', translated: true },
  { code: 'es', label: 'Spanish', native: 'Español', translated: true },
  { code: 'fr', label: 'French', native: 'Français', translated: true },
  { code: 'pt', label: 'Portuguese', native: 'Português', translated: true },
  { code: 'de', label: 'German', native: 'Deutsch', translated: true },
  { code: 'ja', label: 'Japanese', native: '日本語', translated: true },
  { code: 'ko', label: 'Korean', native: '한국어', translated: true },
  { code: 'zh', label: 'Chinese', native: '简体中文', translated: true },
  { code: 'ru', label: 'Russian', native: 'Русский', translated: true },
  { code: 'tr', label: 'Turkish', native: 'Türkçe', translated: true },
  { code: 'it', label: 'Italian', native: 'Italiano', translated: true },
  { code: 'nl', label: 'Dutch', native: 'Nederlands', translated: true },
];

const NO_TABLE: TranslationTable = {};

const loaded = new Map<LanguageCode, TranslationTable>([['en', NO_TABLE]]);
const texts = createStore<Texts>({ language: 'en', table: NO_TABLE });

/**
 * Translates an English text and fills its `{name}` placeholders from the variables. Without variables, the
 * placeholders may already be filled, for example in an error message.
 */
export function t(text: string, variables?: TextVariables): string {
  const { table } = texts.get();
  if (!variables) return translateFilled(table, text);
  return fillText(Object.hasOwn(table, text) ? (table[text] as string) : text, variables);
}

export const getLanguage = (): LanguageCode => texts.get().language;

/** Creates a value once for each language, for values that are slow to create, such as date formats. */
export function perLanguage<Value>(make: (language: LanguageCode) => Value): () => Value {
  const made = new Map<LanguageCode, Value>();
  return () => {
    const language = getLanguage();
    const value = made.get(language) ?? make(language);
    made.set(language, value);
    return value;
  };
}

/** Calls the listener once for each change of language. */
export function subscribeLanguage(listener: () => void): () => void {
  let seen = getLanguage();
  return texts.subscribe(() => {
    if (getLanguage() === seen) return;
    seen = getLanguage();
    listener();
  });
}

/**
 * Redraws the component when its texts change: when the user picks another language, and again when the table
 * of that language has loaded. The theme's hooks already include this.
 */
export const useTexts = (): Texts => useSyncExternalStore(texts.subscribe, texts.get);

/** Changes the language at once. The texts stay English until the language's table has loaded. */
export const setLanguage = (code: string): void => void speak(code);

/** Like `setLanguage`, but resolves when the texts have loaded or can't be loaded. */
export async function speak(code: string): Promise<void> {
  const language = LANGUAGES.find((entry) => entry.code === code)?.code;
  if (!language) return;
  const table = loaded.get(language);
  if (language !== getLanguage()) texts.set({ language, table: table ?? NO_TABLE });
  if (!table && language !== 'en') await loadTable(language);
}

async function loadTable(language: keyof typeof LOADERS): Promise<void> {
  try {
    const { TABLE: table } = await LOADERS[language]();
    loaded.set(language, table);
    if (getLanguage() === language) texts.set({ language, table });
  } catch {
    // Loading failed, so the texts stay English. Choosing the language again tries again.
  }
}

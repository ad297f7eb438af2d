import {
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useRef,
  useState,
} from 'react';
import { Appearance, useColorScheme } from 'react-native';
import { useTexts } from '../i18n/translate.ts';
import { keyStore } from '../platform/key-store.ts';
import './fonts.css';
import './focus-ring.css';
import { darkTokens, lightTokens, type ThemeTokens } from './tokens.ts';

export type ThemeMode = 'light' | 'dark' | 'system';
export type Scheme = 'light' | 'dark';

export type ThemeContext = {
  readonly mode: ThemeMode;
  readonly scheme: Scheme;
  readonly tokens: ThemeTokens;
  readonly setMode: (mode: ThemeMode) => void;
  /** True after the stored mode was read, or when reading took too long. */
  readonly ready: boolean;
};

const SERVICE = 'dadu-theme';
const READ_LIMIT_MS = 750;

const Theme = createContext<ThemeContext>({
  mode: 'system',
  scheme: 'light',
  tokens: lightTokens,
  setMode: () => {},
  ready: false,
});

/**
 * Changes with the language. `useTheme` reads it, so that memoised components with texts render again too.
 */
const Texts = createContext<unknown>(null);

export function ThemeProvider({ children }: { readonly children: ReactNode }) {
  const { mode, setMode, ready } = useStoredMode();
  const isSystemDark = useColorScheme() === 'dark';
  const texts = useTexts();

  const scheme = mode === 'system' ? (isSystemDark ? 'dark' : 'light') : mode;
  const theme = useMemo<ThemeContext>(
    () => ({
      mode,
      scheme,
      tokens: scheme === 'dark' ? darkTokens : lightTokens,
      setMode,
      ready,
    }),
    [mode, scheme, setMode, ready],
  );
  return (
    <Texts value={texts}>
      <Theme value={theme}>{children}</Theme>
    </Texts>
  );
}

/** For screens that are dark in both themes, such as the scanner. */
export function DarkTheme({ children }: { readonly children: ReactNode }) {
  const theme = useContext(Theme);
  const dark = useMemo<ThemeContext>(
    () => ({ ...theme, scheme: 'dark', tokens: darkTokens }),
    [theme],
  );
  return <Theme value={dark}>{children}</Theme>;
}

export function useTheme(): ThemeContext {
  useContext(Texts);
  return useContext(Theme);
}

export const useT = (): ThemeTokens => useTheme().tokens;

const sheets = new WeakMap<ThemeTokens, WeakMap<object, unknown>>();

/**
 * Returns the style sheet for the current theme. Define the factory at file level, so that all rows of a
 * list share one style sheet.
 */
export function useStyles<Sheet>(factory: (tokens: ThemeTokens) => Sheet): Sheet {
  const tokens = useT();
  let made = sheets.get(tokens);
  if (!made) {
    made = new WeakMap();
    sheets.set(tokens, made);
  }
  if (!made.has(factory)) made.set(factory, factory(tokens));
  return made.get(factory) as Sheet;
}

function useStoredMode(): Pick<ThemeContext, 'mode' | 'setMode' | 'ready'> {
  const [mode, setModeState] = useState<ThemeMode>('system');
  const [ready, setReady] = useState(false);
  const isChosen = useRef(false);

  const showMode = useCallback((next: ThemeMode) => {
    // This also changes the parts that the system draws itself, such as scroll bars.
    Appearance.setColorScheme(next === 'system' ? 'unspecified' : next);
    setModeState(next);
  }, []);

  useEffect(() => {
    let isMounted = true;
    const timer = setTimeout(() => setReady(true), READ_LIMIT_MS);
    const readMode = async () => {
      const text = await keyStore.read(SERVICE).catch(() => null);
      if (!isMounted) return;
      clearTimeout(timer);
      // If the user has chosen a mode in the meantime, the stored mode is outdated.
      if (isThemeMode(text) && !isChosen.current) showMode(text);
      setReady(true);
    };
    void readMode();
    return () => {
      isMounted = false;
      clearTimeout(timer);
    };
  }, [showMode]);

  const setMode = useCallback(
    (next: ThemeMode) => {
      isChosen.current = true;
      showMode(next);
      keyStore.write(SERVICE, 'dadu', next).catch(() => {});
    },
    [showMode],
  );
  return { mode, setMode, ready };
}

const isThemeMode = (text: string | null): text is ThemeMode =>
  text === 'light' || text === 'dark' || text === 'system';

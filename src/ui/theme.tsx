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
  /** The stored mode has been read, or took too long. */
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

/** Whoever draws with the theme draws texts as well, and so redraws when they change, memoised or not. */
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

/** For what is dark in both themes: the lock screen, the scanner. */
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
 * The style sheet that the factory makes of the current tokens. Define the factory once, at file
 * level: all rows of a list then share one sheet.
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
    // What the system draws itself follows too, scroll bars for example.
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
      // What the user chose meanwhile is newer than the stored mode.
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

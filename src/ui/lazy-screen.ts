import { type ComponentType, createElement, useEffect, useState } from 'react';
import { t } from '../i18n/translate.ts';
import { LateSpinner } from './components/LateSpinner.tsx';
import { MissingScreen } from './components/MissingScreen.tsx';
import { toast } from './toast.tsx';

/** The file of a screen. `screen` is null until the file has been loaded. */
type ScreenFile<Props extends object> = {
  screen: ComponentType<Props> | null;
  readonly load: () => Promise<void>;
};

const unloaded = new Set<() => Promise<void>>();

/**
 * A component that is loaded from its own file (code splitting), either in advance or when it is first
 * shown. React's `lazy` would delay it by up to 300 ms, and a missing file would crash the whole app.
 */
export function lazyScreen<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> {
  const file = fileOf(load);
  return (props) => createElement(FileScreen<Props>, { file, props });
}

/**
 * Like `lazyScreen`, for a sheet. If its file can't be loaded, the sheet closes and a toast tells the
 * reason.
 */
export function lazySheet<Props extends { readonly onClose: () => void }>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> {
  const file = fileOf(load);
  return (props) => createElement(FileSheet<Props>, { file, props });
}

function fileOf<Props extends object>(load: () => Promise<ComponentType<Props>>) {
  const file: ScreenFile<Props> = {
    screen: null,
    async load() {
      file.screen ??= await load();
    },
  };
  unloaded.add(file.load);
  return file;
}

type FileProps<Props extends object> = {
  readonly file: ScreenFile<Props>;
  readonly props: Props;
};

function FileScreen<Props extends object>({ file, props }: FileProps<Props>) {
  const [step, setStep] = useState<'loading' | 'missing' | 'there'>('loading');
  useEffect(() => {
    if (file.screen) return;
    file.load().then(
      () => setStep('there'),
      () => setStep('missing'),
    );
  }, [file]);
  if (file.screen) return createElement(file.screen, props);
  if (step !== 'missing') return createElement(LateSpinner);
  return createElement(MissingScreen, { load: file.load, onLoaded: () => setStep('there') });
}

function FileSheet<Props extends { readonly onClose: () => void }>({
  file,
  props,
}: FileProps<Props>) {
  const [, setLoaded] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: loads once, when the sheet opens
  useEffect(() => {
    if (file.screen) return;
    let isOpen = true;
    file.load().then(
      () => setLoaded(true),
      () => {
        if (!isOpen) return;
        toast(t('This part of the app needs the internet once.'), 'error');
        props.onClose();
      },
    );
    return () => {
      isOpen = false;
    };
  }, [file]);
  return file.screen ? createElement(file.screen, props) : createElement(LateSpinner);
}

/** Loads the files of all screens one after the other while the app is idle. */
export async function loadScreens(): Promise<void> {
  // A loaded file may add more lazy screens to this set. The loop reaches them too.
  for (const load of unloaded) {
    await idleMoment();
    unloaded.delete(load);
    // If loading fails now, it is tried again when the screen is shown.
    await load().catch(() => {});
  }
}

const idleMoment = () =>
  new Promise<unknown>((resolve) => (globalThis.requestIdleCallback ?? setTimeout)(resolve));

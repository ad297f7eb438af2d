import { type ComponentType, createElement, useEffect, useState } from 'react';
import { t } from '../i18n/translate.ts';
import { LateSpinner } from './components/LateSpinner.tsx';
import { MissingScreen } from './components/MissingScreen.tsx';
import { toast } from './toast.tsx';

/** A file that brings a screen; it knows the screen once it has been loaded. */
export type ScreenFile<Props extends object> = {
  screen: ComponentType<Props> | null;
  readonly load: () => Promise<void>;
};

const unloaded = new Set<() => Promise<void>>();

/**
 * A component from a file of its own, which is loaded ahead of its time or when it is first shown.
 * React's `lazy` would keep it back for 300 ms whenever it wasn't there at once, and would end the whole
 * app where the file can't be had.
 */
export function lazyScreen<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> {
  const file = fileOf(load);
  return (props) => createElement(FileScreen<Props>, { file, props });
}

/** The same for what opens over a screen: without its file it closes again and says why. */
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked for once, when it opens
  useEffect(() => {
    if (file.screen) return;
    let isOpen = true;
    file.load().then(
      () => setLoaded(true),
      () => {
        if (!isOpen) return;
        toast(t('This part of the app needs the network once.'), 'error');
        props.onClose();
      },
    );
    return () => {
      isOpen = false;
    };
  }, [file]);
  return file.screen ? createElement(file.screen, props) : createElement(LateSpinner);
}

/** Loads the files of all screens, one after the other, while the app has nothing else to do. */
export async function loadScreens(): Promise<void> {
  // A file may bring further screens, which the loop then comes to as well.
  for (const load of unloaded) {
    await idleMoment();
    unloaded.delete(load);
    // What fails now is loaded when it is shown.
    await load().catch(() => {});
  }
}

const idleMoment = () =>
  new Promise<unknown>((resolve) => (globalThis.requestIdleCallback ?? setTimeout)(resolve));

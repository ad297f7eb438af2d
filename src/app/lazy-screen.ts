import { type ComponentType, createElement, useEffect, useState } from 'react';
import { LateSpinner } from '../ui/components/LateSpinner.tsx';

/** A file that brings a screen; it knows the screen once it has been loaded. */
type ScreenFile<Props extends object> = {
  screen: ComponentType<Props> | null;
  readonly load: () => Promise<void>;
};

const unloaded = new Set<() => Promise<void>>();

/**
 * A component from a file of its own, which is loaded ahead of its time or when it is first shown.
 * React's `lazy` would keep it back for 300 ms whenever it wasn't there at once.
 */
export function lazyScreen<Props extends object>(
  load: () => Promise<ComponentType<Props>>,
): ComponentType<Props> {
  const file: ScreenFile<Props> = {
    screen: null,
    async load() {
      file.screen ??= await load();
    },
  };
  unloaded.add(file.load);
  return (props) => createElement(FileScreen<Props>, { file, props });
}

type FileScreenProps<Props extends object> = {
  readonly file: ScreenFile<Props>;
  readonly props: Props;
};

function FileScreen<Props extends object>({ file, props }: FileScreenProps<Props>) {
  const [, setLoaded] = useState(false);
  const [failure, setFailure] = useState<{ readonly error: unknown } | null>(null);
  useEffect(() => {
    if (file.screen) return;
    file.load().then(
      () => setLoaded(true),
      (error: unknown) => setFailure({ error }),
    );
  }, [file]);
  if (failure) throw failure.error;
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

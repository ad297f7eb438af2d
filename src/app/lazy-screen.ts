import { type ComponentType, createElement, lazy } from 'react';

type Load<Props> = () => Promise<ComponentType<Props>>;

const failed = new Set<() => void>();

/** A component from a file of its own, which is loaded when it is first shown. It needs a `Suspense`. */
export function lazyScreen<Props extends object>(load: Load<Props>): ComponentType<Props> {
  const create = () =>
    lazy(async () => {
      try {
        return { default: await load() };
      } catch (error) {
        failed.add(() => {
          Screen = create();
        });
        throw error;
      }
    });
  // It remembers how its load ended, also a failure.
  let Screen: ComponentType<Props> = create();
  return (props) => createElement(Screen, props);
}

/** What couldn't be loaded is loaded anew when it is shown next. */
export function forgetFailedLoads(): void {
  for (const forget of failed) forget();
  failed.clear();
}

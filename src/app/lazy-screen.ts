import { type ComponentType, createElement, use } from 'react';

type Load<Props> = () => Promise<ComponentType<Props>>;

const failed = new Set<() => void>();

/** A component from a file of its own, which is loaded when it is first shown. It needs a `Suspense`. */
export function lazyScreen<Props extends object>(load: Load<Props>): ComponentType<Props> {
  let loading: ReturnType<Load<Props>> | null = null;

  function getScreen(): ReturnType<Load<Props>> {
    if (!loading) {
      loading = load();
      loading.catch(() => failed.add(() => (loading = null)));
    }
    return loading;
  }
  return (props) => createElement(use(getScreen()), props);
}

/** What couldn't be loaded is loaded anew when it is shown next. */
export function forgetFailedLoads(): void {
  for (const forget of failed) forget();
  failed.clear();
}

import { useEffect, useState } from 'react';

/** A signal that aborts a component's requests when it is unmounted. */
export function useLifetime(): AbortSignal {
  const [controller] = useState(() => new AbortController());
  useEffect(() => () => controller.abort(), [controller]);
  return controller.signal;
}

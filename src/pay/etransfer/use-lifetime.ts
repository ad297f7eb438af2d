import { useEffect, useState } from 'react';

/** A signal that a component's requests end with, when it goes. */
export function useLifetime(): AbortSignal {
  const [controller] = useState(() => new AbortController());
  useEffect(() => () => controller.abort(), [controller]);
  return controller.signal;
}

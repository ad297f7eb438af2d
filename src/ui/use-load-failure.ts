import { useState } from 'react';
import { useReconnects } from './use-reconnects.ts';

/** Whether a picture couldn't be loaded, and a function to call in that case. A reconnect resets it. */
export function useLoadFailure(uri: string): readonly [hasFailed: boolean, fail: () => void] {
  const attempt = `${useReconnects()} ${uri}`;
  const [failed, setFailed] = useState<string | null>(null);
  return [failed === attempt, () => setFailed(attempt)];
}

export type ScriptErrorHandler = (error: unknown, isFatal: boolean) => void;

let handler: ScriptErrorHandler | null = null;

/** One handler hears of every uncaught script error (fatal) and every unhandled rejection (not fatal). */
export function setHandler(next: ScriptErrorHandler): void {
  handler = next;
}

if (typeof window !== 'undefined') {
  window.addEventListener('error', (event) => {
    if (event.error) handler?.(event.error, true);
  });
  window.addEventListener('unhandledrejection', (event) => handler?.(event.reason, false));
}

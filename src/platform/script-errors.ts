type ScriptErrorHandler = (error: unknown, isFatal: boolean) => void;

let handler: ScriptErrorHandler | null = null;

/** Sets the handler for uncaught script errors (fatal) and unhandled rejections (not fatal). */
export function setHandler(next: ScriptErrorHandler): void {
  handler = next;
}

if (typeof window !== 'undefined') {
  window.addEventListener('error', (event) => {
    if (event.error) handler?.(event.error, true);
  });
  window.addEventListener('unhandledrejection', (event) => handler?.(event.reason, false));
}

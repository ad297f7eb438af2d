/**
 * Resolves with the call's result, or rejects with this text after the time limit. A late result is
 * ignored.
 */
export function withLimit<T>(call: Promise<T>, limitMs: number, text: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(text)), limitMs);
    call.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

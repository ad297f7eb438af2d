/** The call's result, or a failure with this text after the time; a later answer is ignored. */
export function withLimit<T>(call: Promise<T>, limitMs: number, text: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(text)), limitMs);
    call.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

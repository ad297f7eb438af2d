/**
 * Converts a value to a literal that is safe in any script, even inside an HTML page: quotes, line
 * separators and "</script>" in it can't end the literal or the script.
 */
export const toScriptLiteral = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

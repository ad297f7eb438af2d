/**
 * A value as it may stand in any script, also in one that stands in an HTML page: neither a quote, a
 * line separator nor "</script>" in it can end the literal or the script.
 */
export const toScriptLiteral = (value: unknown): string =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

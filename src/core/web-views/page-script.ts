import { toScriptLiteral } from '../../platform/web-view/script-literal.ts';

/**
 * Prepares one of the app's scripts for a web page. The script reads its values from the constant `given`.
 */
export const pageScript = (source: string, given: unknown): string =>
  `const given = ${toScriptLiteral(given)};\n${source}`;

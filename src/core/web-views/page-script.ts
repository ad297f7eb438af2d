import { toScriptLiteral } from '../../platform/web-view/script-literal.ts';

/** A script of ours for a page, which finds its values in the constant `given`. */
export const pageScript = (source: string, given: unknown): string =>
  `const given = ${toScriptLiteral(given)};\n${source}`;

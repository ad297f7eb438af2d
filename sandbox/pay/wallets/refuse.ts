import { isRecord, parseJson } from '../../../src/core/parse.ts';
import { Refusal } from '../../host.ts';

export function refuse(error: string): never {
  throw new Refusal(200, { ok: false, error });
}

/** Reads a field that must hold a JSON object. */
export function readJson(fields: URLSearchParams, name: string): Record<string, unknown> {
  const value = parseJson(fields.get(name));
  return isRecord(value) ? value : refuse(`${name}: no object`);
}

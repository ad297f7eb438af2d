import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import type { AnswerParser } from './answers.ts';

/** Nobody knows whether the pay service has done what it was asked for. The message is for the user. */
export class Unanswered extends Error {
  override readonly name = 'Unanswered';
}

/**
 * Asks the pay service in the user's name. Rejects with a text for him; the service may have done what it was asked
 * for all the same.
 */
export async function askService<Value>(
  body: string,
  parse: AnswerParser<Value>,
  signal?: AbortSignal,
): Promise<Value> {
  const { text } = await askPay(body, { signal });
  const answer = parseJson(text);
  // What is no answer says why there is none.
  if (answer === null) throw new Unanswered(text);
  const parsed = parse(answer);
  if (!parsed.ok) throw new Error(parsed.error);
  return parsed.value;
}

import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import type { AnswerParser } from './answers.ts';

/** Thrown if it is unknown whether the pay service has carried out a request. The message is for the user. */
export class Unanswered extends Error {
  override readonly name = 'Unanswered';
}

/**
 * Asks the pay service in the user's name. It rejects with a text for the user, but the service may still
 * have carried out the request.
 */
export async function askService<Value>(
  body: string,
  parse: AnswerParser<Value>,
  signal?: AbortSignal,
): Promise<Value> {
  const { text } = await askPay(body, { signal });
  const answer = parseJson(text);
  // A text that isn't JSON explains why there is no answer.
  if (answer === null) throw new Unanswered(text);
  const parsed = parse(answer);
  if (!parsed.ok) throw new Error(parsed.error);
  return parsed.value;
}

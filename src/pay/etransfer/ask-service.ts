import { parseJson } from '../../core/parse.ts';
import { askPay } from '../../core/web-views/ask-pay.tsx';
import type { AnswerParser } from './answers.ts';

/** "unanswered": the service may have done what it was asked for. */
export type ServiceErrorCode = 'refused' | 'unanswered';

/** The message is a text for the user. */
export class ServiceError extends Error {
  override readonly name = 'ServiceError';
  readonly code: ServiceErrorCode;

  constructor(code: ServiceErrorCode, message: string) {
    super(message);
    this.code = code;
  }
}

/** Asks the pay service in the user's name; an aborted request counts as unanswered. */
export async function askService<Value>(
  body: string,
  parse: AnswerParser<Value>,
  signal?: AbortSignal,
): Promise<Value> {
  const { text } = await askPay(body, { signal });
  const answer = parseJson(text);
  if (answer === null) throw new ServiceError('unanswered', text);
  const parsed = parse(answer);
  if (!parsed.ok) throw new ServiceError('refused', parsed.error);
  return parsed.value;
}

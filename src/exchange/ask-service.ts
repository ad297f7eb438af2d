import { type FetchOptions, fetchJson, HttpError } from '../core/http.ts';
import { fieldsOf, isFilled, isRecord, parseJson } from '../core/parse.ts';
import { ExchangeError } from './exchange-error.ts';

/** Sends a request. An error answer with a body counts as an answer, too, because it gives the reason. */
export async function askService(options: FetchOptions): Promise<unknown> {
  try {
    return await fetchJson(options);
  } catch (error) {
    const answer = error instanceof HttpError && parseJson(error.body);
    if (isRecord(answer) && (isRefusal(answer) || answer.message)) return answer;
    throw error;
  }
}

/** Returns the answer's fields. Throws the service's error message, or `otherwise` if it gives none. */
export function readServiceAnswer(
  answer: unknown,
  otherwise: string,
): Readonly<Record<string, unknown>> {
  if (isRecord(answer) && !isRefusal(answer)) return answer;
  const { error, message } = fieldsOf(answer);
  const words = [error, message].find((text) => isFilled(text));
  throw new ExchangeError(String(words ?? otherwise).slice(0, MOST_LETTERS));
}

/** Limits the length of a service's message, which can be a whole HTML page. */
const MOST_LETTERS = 200;

const isRefusal = ({ success, error }: Readonly<Record<string, unknown>>): boolean =>
  success === false || !!error;

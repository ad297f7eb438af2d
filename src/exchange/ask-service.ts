import { type FetchOptions, fetchJson, HttpError } from '../core/http.ts';
import { fieldsOf, isFilled, isRecord, parseJson } from '../core/parse.ts';
import { ExchangeError } from './exchange-error.ts';

/** A service's answer. One that comes with an error status and says why is an answer, too. */
export async function askService(options: FetchOptions): Promise<unknown> {
  try {
    return await fetchJson(options);
  } catch (error) {
    const answer = error instanceof HttpError && parseJson(error.body);
    if (isRecord(answer) && (isRefusal(answer) || answer.message)) return answer;
    throw error;
  }
}

/** Throws what a service says instead of an answer, or the given text when it only refuses. */
export function readAnswer(answer: unknown, otherwise: string): Readonly<Record<string, unknown>> {
  if (isRecord(answer) && !isRefusal(answer)) return answer;
  const { error, message } = fieldsOf(answer);
  const words = [error, message].find((text) => isFilled(text));
  throw new ExchangeError(String(words ?? otherwise).slice(0, MOST_LETTERS));
}

/** A service may put a whole page into its words. */
const MOST_LETTERS = 200;

const isRefusal = ({ success, error }: Readonly<Record<string, unknown>>): boolean =>
  success === false || !!error;

/** A range of seconds, including both ends. Without `until` it has no end. */
export type Span = { readonly since: number; readonly until?: number };

/** The most gift wraps that a relay is asked for per span. Hundreds at once would block the page. */
export const SPAN_LIMIT = 25;

/**
 * The gaps between known seconds, newest first. A second is known once all of its wraps were fetched.
 * `known` has to be sorted.
 */
export function listGaps(since: number, known: readonly number[]): readonly Span[] {
  const gaps: Span[] = [];
  let start = since;
  for (const second of known) {
    if (second < start) continue;
    if (second > start) gaps.push({ since: start, until: second - 1 });
    start = second + 1;
  }
  return [...gaps, { since: start }].reverse();
}

/** A single second can hold more wraps than the limit, so it is requested alone and without one. */
export const isOneSecond = ({ since, until }: Span): boolean => since === until;

/**
 * Evaluates a relay's answer by the dates of its wraps: for which seconds it is complete, and which spans
 * have to be requested again.
 */
export function readAnswer(
  span: Span,
  dates: readonly number[],
): { readonly whole: readonly number[]; readonly left: readonly Span[] } {
  if (isOneSecond(span) || dates.length < SPAN_LIMIT) return { whole: dates, left: [] };
  // Relays send the newest wraps first. A wrap that was published during the request may have a much older
  // date than the others. It must not make us skip the time in between.
  const until = dates.toSorted((a, b) => b - a)[SPAN_LIMIT - 1] ?? span.since;
  const whole = dates.filter((second) => second > until);
  if (until !== span.until) return { whole, left: [{ since: span.since, until }] };
  const second = { since: until, until };
  return { whole, left: [second, { since: span.since, until: until - 1 }] };
}

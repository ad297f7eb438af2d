/** Seconds in a row, both ends included; without an end it goes on into the future. */
export type Span = { readonly since: number; readonly until?: number };

/** So many wraps a relay gives of one span in one go: hundreds at once would hold up the page. */
export const SPAN_LIMIT = 25;

/** What lies between these seconds, which are in order; the newest first. */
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

/** A second that holds more than the limit is asked for alone and without one. */
export const isOneSecond = ({ since, until }: Span): boolean => since === until;

/**
 * The seconds of which a relay has given every wrap, and what has to be asked again, by the dates of what it gave of
 * a span.
 */
export function readAnswer(
  span: Span,
  dates: readonly number[],
): { readonly whole: readonly number[]; readonly left: readonly Span[] } {
  if (isOneSecond(span) || dates.length < SPAN_LIMIT) return { whole: dates, left: [] };
  // Relays give the newest first. Among these may be a wrap that came only now, with a date far before theirs: it
  // must not make us skip what lies between.
  const until = dates.toSorted((a, b) => b - a)[SPAN_LIMIT - 1] ?? span.since;
  const whole = dates.filter((second) => second > until);
  if (until !== span.until) return { whole, left: [{ since: span.since, until }] };
  const second = { since: until, until };
  return { whole, left: [second, { since: span.since, until: until - 1 }] };
}

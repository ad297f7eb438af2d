/** Seconds in a row, both ends included; without an end it goes on into the future. */
export type Span = { readonly since: number; readonly until?: number };

/** So many wraps a relay gives of one span in one go. */
export const SPAN_LIMIT = 25;
/** What is left of a span is asked for in so many pieces at once: each answer may bring ten times as much. */
const PIECES = 10;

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
  if (until !== span.until) return { whole, left: splitSpan(span.since, until) };
  const second = { since: until, until };
  return { whole, left: [second, ...splitSpan(span.since, until - 1)] };
}

function splitSpan(since: number, until: number): readonly Span[] {
  const length = Math.ceil((until - since + 1) / PIECES);
  const pieces: Span[] = [];
  for (let end = until; end >= since; end -= length) {
    pieces.push({ since: Math.max(since, end - length + 1), until: end });
  }
  return pieces;
}

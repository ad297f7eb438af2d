/** Shortens an address or hash in the middle. A text that wouldn't get shorter stays as it is. */
export function shortAddr(text: string, head = 6, tail = head): string {
  if (text.length <= head + tail + 1) return text;
  return `${text.slice(0, head)}…${text.slice(text.length - tail)}`;
}

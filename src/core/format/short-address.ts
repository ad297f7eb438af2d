/** An address or a hash with its middle left out; a text that would get no shorter stays whole. */
export function shortAddr(text: string, head = 6, tail = head): string {
  if (text.length <= head + tail + 1) return text;
  return `${text.slice(0, head)}…${text.slice(text.length - tail)}`;
}

/** Returns null if the text isn't a URL. `URL.parse` and `URL.canParse` are missing in Chromium 116. */
export function parseUrl(text: string): URL | null {
  try {
    return new URL(text);
  } catch {
    return null;
  }
}

/**
 * Wraps a title and some content in a complete HTML document with one small inline style. The
 * title appears both in the head and as the heading. Both strings go in as HTML, without escaping,
 * so callers must escape plain text before they pass it.
 */
const STYLE = `
body { max-width: 420px; margin: 48px auto; padding: 0 24px; font: 16px/1.45 Inter, Roboto, system-ui, sans-serif; }
a, code { overflow-wrap: anywhere; }
label { display: block; margin: 12px 0; }
textarea, input { box-sizing: border-box; width: 100%; padding: 8px; font: 13px/1.4 monospace; }
button, .button {
  display: block; box-sizing: border-box; width: 100%; margin: 8px 0; padding: 14px; border: 1px solid; border-radius: 12px;
  background: none; color: inherit; font: inherit; text-align: center; text-decoration: none;
}
svg { width: 100%; background: #fff; }
`;

/** A plain page for sandbox sites that need no design of their own. */
export const drawPage = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<meta name="color-scheme" content="light dark">
<title>${title}</title>
<style>${STYLE}</style>
</head>
<body><h1>${title}</h1>${content}</body>
</html>`;

// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { guideScreenReaders } from './screen-reader.ts';

test('the page is titled after its heading, but never after a private one', async () => {
  // Set before `guideScreenReaders` runs, because it reads the app's name from the title only
  // once.
  document.title = 'Dadu';
  const root = document.createElement('div');
  document.body.append(root);
  guideScreenReaders(root);
  for (const [html, title] of [
    ['<h1>Wallet</h1>', 'Wallet – Dadu'],
    ['<h1 data-title="Chat">Dr Lee Oncology</h1>', 'Chat – Dadu'],
    ['', 'Dadu'],
  ] as const) {
    root.innerHTML = html;
    // The observer runs only after this code yields, so the title is awaited.
    await vi.waitFor(() => expect(document.title).toBe(title));
  }
});

// @vitest-environment happy-dom
import { act, render, waitFor } from '@testing-library/react';
import { renderToStaticMarkup } from 'react-dom/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { FramedImage } from './FramedImage.tsx';
import { type HttpClient, replaceHttpClient } from './http.ts';
import { IconImage } from './IconImage.tsx';
import { loadPicture } from './safe-picture.ts';

const asked = vi.fn<HttpClient>();

beforeEach(() => {
  // Clears the calls and answers of the previous test. The pictures that `safe-picture.ts` keeps
  // stay, so a test needs addresses that no earlier one has loaded.
  asked.mockReset();
  replaceHttpClient(asked);
});

afterEach(() => vi.useRealTimers());

test('pictures of the sandbox are requested without TLS, and all others at their unchanged URL', () => {
  const draw = (uri: string) =>
    renderToStaticMarkup(<IconImage uri={uri} size={20} />).match(/(?<=src=")[^"]+/)?.[0];
  expect(draw('https://media.localhost/a.png')).toMatch(
    /^http:\/\/media\.localhost(:\d+)?\/a\.png/,
  );
  // The second address can't be parsed, because a lone % isn't allowed in a host name. It must
  // come through unchanged instead of throwing.
  for (const other of ['https://media.example.org/a.png', 'https://%.localhost/a.png']) {
    expect(draw(other)).toBe(other);
  }
});

const svg = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg">${content}</svg>`;
const picture = (content: BodyInit, type = 'image/svg+xml') =>
  new Response(content, { headers: { 'content-type': type } });
/**
 * Two bytes per character, without a byte order mark. Read as UTF-8, `<use` has a zero character
 * after each letter, so the search for the tag misses it and the one for zero characters must
 * refuse the file.
 */
const utf16 = (text: string) =>
  new Uint8Array(new Uint16Array([...text].map((c) => c.charCodeAt(0))).buffer);
/**
 * It states no content length, so only the count of received bytes can end it: with a limit of
 * 20,000,000, the 21st part does.
 */
const ENDLESS = new ReadableStream({
  pull: (stream) => stream.enqueue(new Uint8Array(1_000_000)),
});
const BOMB = svg('<g id="a"><path/></g><use href="#a"/><use href="#a"/>');

test.each([
  ['a drawing', picture(svg('<path fill="url(#sky)"/><text>A &amp; B</text>')), 'shown'],
  ['a drawing that repeats its parts', picture(BOMB), 'refused'],
  ['the same under a prefix', picture(BOMB.replaceAll('<use', '<s:use')), 'refused'],
  ['the same in another encoding', picture(utf16(BOMB)), 'refused'],
  ['a drawing within', picture(svg('<image href="data:image/svg+xml,..."/>')), 'refused'],
  ['a photo', picture('GIF89a', 'image/gif'), 'shown'],
  ['a photo without an end', picture(ENDLESS, 'image/png'), 'refused'],
  ['a missing file', new Response('', { status: 404 }), 'refused'],
  ['a picture that may only be shown', null, 'shown apart'],
] as const)('%s is %s', async (name, answer, fate) => {
  // Null fails as fetch does when a host doesn't let its files be read. That isn't a refusal, so
  // the picture may still appear in a sandboxed frame.
  asked.mockImplementation(async () => {
    if (answer) return answer;
    throw new TypeError('Failed to fetch');
  });
  const onError = vi.fn();
  // The name gives each case its own entry among the kept pictures. Drawings end in .png too,
  // since the content type decides how a file is checked.
  const uri = `https://a.example/${encodeURIComponent(name)}.png`;
  const { container } = render(<FramedImage uri={uri} fit="cover" onError={onError} />);
  const found = () => {
    if (container.querySelector('img[src^="blob:"]')) return 'shown';
    if (container.querySelector('iframe[sandbox="allow-scripts"]')) return 'shown apart';
    return onError.mock.calls.length > 0 ? 'refused' : 'loading';
  };
  await waitFor(() => expect(found()).toBe(fate));
});

/** Sends a part every 15 seconds, and after the last one nothing more. */
function answerSlowly(partCount: number, isComplete: boolean): void {
  asked.mockImplementation(async (_url, { signal } = {}) => {
    const body = new ReadableStream({
      async start(stream) {
        // A real request breaks off its body on abort. Without this, a reader waiting for the next
        // part would wait forever.
        signal?.addEventListener('abort', () => stream.error(signal.reason));
        for (let part = 0; part < partCount; part++) {
          await new Promise((resolve) => setTimeout(resolve, 15_000));
          stream.enqueue(new Uint8Array(1000));
        }
        if (isComplete) stream.close();
      },
    });
    return picture(body, 'image/png');
  });
}

// Gaps of 15 seconds stay below the 20 of silence, so eight parts may take 120 seconds. In the
// second case the only part comes at 15 seconds, the tick at 16 resets the count, and 20 silent
// ticks later, at 36, the load is aborted.
test.each([
  ['a photo on a slow connection is shown', 8, true, 120_000, 'shown'],
  ['a photo that stops arriving has failed', 1, false, 36_000, 'failed'],
] as const)('%s is %s', async (_name, partCount, isComplete, withinMs, fate) => {
  vi.useFakeTimers();
  answerSlowly(partCount, isComplete);
  let found = 'loading';
  loadPicture(`https://slow.example/${partCount}.png`, 20_000_000).then(
    () => (found = 'shown'),
    () => (found = 'failed'),
  );
  await vi.advanceTimersByTimeAsync(withinMs);
  expect(found).toBe(fate);
});

test('a picture that is too large uses data only once', async () => {
  asked.mockImplementation(async () => picture(new Uint8Array(2000), 'image/png'));
  const load = (mostBytes: number) => loadPicture('https://large.example/a.png', mostBytes);
  await expect(load(1000)).rejects.toThrow('too large');
  await expect(load(1000)).rejects.toThrow('too large');
  expect(asked).toHaveBeenCalledTimes(1);
  // The limit is part of the key, so the refusal at 1000 bytes doesn't block a load at 3000.
  await expect(load(3000)).resolves.toMatch(/^blob:/);
});

// The limits are the 20 seconds of silence and `loadLimitMs(20_000_000)`, which is 160,000 ms. The
// last number includes the request of the final `loadPicture`, which is only made if the failure
// wasn't remembered as a refusal.
test.each([
  ['waiting', 20, 2],
  // Its size isn't known, so it may be endless. It isn't loaded again.
  ['arriving', 160, 1],
])('a frame that only says "%s" fails after %i seconds', async (news, limitSec, loadCount) => {
  vi.useFakeTimers();
  asked.mockRejectedValue(new TypeError('Failed to fetch'));
  const onError = vi.fn();
  const uri = `https://apart.example/${news}.png`;
  const { container } = render(<FramedImage uri={uri} fit="cover" onError={onError} />);
  const waitSec = async (count: number) => {
    for (let sec = 0; sec < count; sec++) {
      // Looked up anew each second, because the frame appears only after the request has failed.
      const source = container.querySelector('iframe')?.contentWindow ?? null;
      window.dispatchEvent(new MessageEvent('message', { source, data: news }));
      await act(() => vi.advanceTimersByTimeAsync(1000));
    }
  };
  await waitSec(limitSec - 2);
  expect(onError).not.toHaveBeenCalled();
  await waitSec(4);
  expect(onError).toHaveBeenCalled();
  await expect(loadPicture(uri, 20_000_000)).rejects.toThrow();
  expect(asked).toHaveBeenCalledTimes(loadCount);
});

// @vitest-environment happy-dom
import { render, waitFor } from '@testing-library/react';
import { renderToStaticMarkup } from 'react-dom/server';
import { beforeEach, expect, test, vi } from 'vitest';
import { FramedImage } from './FramedImage.tsx';
import { type HttpClient, replaceHttpClient } from './http.ts';
import { IconImage } from './IconImage.tsx';

const asked = vi.fn<HttpClient>();

beforeEach(() => {
  asked.mockReset();
  replaceHttpClient(asked);
});

test('pictures of the sandbox are requested without TLS, and all others at their unchanged URL', () => {
  const draw = (uri: string) =>
    renderToStaticMarkup(<IconImage uri={uri} size={20} />).match(/(?<=src=")[^"]+/)?.[0];
  expect(draw('https://media.localhost/a.png')).toMatch(
    /^http:\/\/media\.localhost(:\d+)?\/a\.png/,
  );
  for (const other of ['https://media.example.org/a.png', 'https://%.localhost/a.png']) {
    expect(draw(other)).toBe(other);
  }
});

const svg = (content: string) => `<svg xmlns="http://www.w3.org/2000/svg">${content}</svg>`;
const picture = (content: BodyInit, type = 'image/svg+xml') =>
  new Response(content, { headers: { 'content-type': type } });
const utf16 = (text: string) =>
  new Uint8Array(new Uint16Array([...text].map((c) => c.charCodeAt(0))).buffer);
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
  asked.mockImplementation(async () => {
    if (answer) return answer;
    throw new TypeError('Failed to fetch');
  });
  const onError = vi.fn();
  const uri = `https://a.example/${encodeURIComponent(name)}.png`;
  const { container } = render(<FramedImage uri={uri} fit="cover" onError={onError} />);
  const found = () => {
    if (container.querySelector('img[src^="blob:"]')) return 'shown';
    if (container.querySelector('iframe[sandbox="allow-scripts"]')) return 'shown apart';
    return onError.mock.calls.length > 0 ? 'refused' : 'loading';
  };
  await waitFor(() => expect(found()).toBe(fate));
});

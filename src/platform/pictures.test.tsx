import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { FramedImage } from './FramedImage.tsx';
import { IconImage } from './IconImage.tsx';

test('pictures of the sandbox are asked for without TLS, all others as they are written', () => {
  const draw = (uri: string) =>
    renderToStaticMarkup(
      <>
        <IconImage uri={uri} size={20} />
        <FramedImage uri={uri} fit="cover" onError={() => {}} />
      </>,
    ).match(/(?<=src=")[^"]+/g);
  expect(new Set(draw('https://media.localhost/a.png'))).toEqual(
    new Set([expect.stringMatching(/^http:\/\/media\.localhost(:\d+)?\/a\.png$/)]),
  );
  for (const other of ['https://media.example.org/a.png', 'https://%.localhost/a.png']) {
    expect(draw(other)).toEqual([other, other]);
  }
});

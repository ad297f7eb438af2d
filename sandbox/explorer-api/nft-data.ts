/*
 * Answers metadata and picture requests for the NFTs of one contract, on the host that the
 * settings name. A request is tried as a picture path first, then as a metadata query, and gets a
 * 404 if it is neither. The metadata of an ordinary NFT links back to the picture path on the same
 * origin, so a client makes two requests to show one.
 */
import type { Settings } from '../../src/settings.ts';
import { createHost, type Host } from '../host.ts';
import { sendJson, sendText, withCors } from '../server.ts';
import { BAIT_LAKES, LAKES } from './gifts.ts';

/** Names, pictures and traits of the NFTs that a new address holds. */
export function answerNftData({ nftMetadata }: Settings): Host {
  const { origin, pathname: base } = new URL(nftMetadata);
  return createHost(
    withCors(({ response, url }) => {
      // Ids 7 and 8 have no picture here. The metadata of 8 still links to `/pictures/8.svg`,
      // which ends in the 404 below.
      const picture = /^\/pictures\/([1-6])\.svg$/.exec(url.pathname)?.[1];
      if (picture) return sendText(response, 200, drawLake(Number(picture)), 'image/svg+xml');
      const { chain, contract, id } = Object.fromEntries(url.searchParams);
      const isKnown = url.pathname === `${base}/meta` && chain === '1' && contract === LAKES;
      if (!isKnown) return sendJson(response, { error: 'not found' }, 404);
      sendJson(response, describeLake(Number(id), `${origin}/pictures/${id}.svg`));
    }),
  );
}

/**
 * Both traits follow from the id: NFT 5 gets the phase at 5 % 4 = 1, "Waxing", and a depth of 200.
 */
function describeLake(id: number, image: string) {
  const attributes = [
    { trait_type: 'Moon', value: PHASES[id % PHASES.length] },
    { trait_type: 'Depth', value: 40 * id },
  ];
  // Anybody can make an NFT. This one tries to run a script.
  if (String(id) === BAIT_LAKES[0]) {
    // The traits break the usual shape too, with an object in place of a text and a `null` entry.
    return {
      name: '<img src=x onerror="document.title=1">',
      image: 'javascript:document.title="taken over"',
      attributes: [{ trait_type: { a: 1 }, value: '"><script>document.title=1</script>' }, null],
    };
  }
  return { name: `Lake ${id}`, image, attributes };
}

const PHASES = ['New', 'Waxing', 'Full', 'Waning'];

/**
 * The numbers keep the shapes inside the 100 by 100 box for ids 1 to 6: the moon moves from x = 25
 * to 90, and the second peak from 65 to 90. The hue reaches 400 for id 6, which CSS reads as 40.
 */
function drawLake(id: number): string {
  const hue = 190 + 35 * id;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100">
<rect width="100" height="100" fill="hsl(${hue} 50% 18%)"/>
<circle cx="${12 + 13 * id}" cy="26" r="9" fill="hsl(48 80% 85%)"/>
<path d="M0 60 L${18 + 5 * id} 34 L52 60 L${60 + 5 * id} 42 L100 60Z" fill="hsl(${hue} 35% 28%)"/>
<rect y="60" width="100" height="40" fill="hsl(${hue} 55% 38%)"/>
<path d="M10 72h34M52 80h38M22 90h30" stroke="hsl(${hue} 60% 62%)" stroke-width="2"/>
</svg>`;
}

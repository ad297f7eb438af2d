import { type HttpClient, httpRequest } from '../../platform/http.ts';

const BUSY = { message: 'Too many requests' };
const PAGE = '<html>Checking your browser</html>';

/** Some gateways send their error page like an answer, with any status. */
const WORDS: readonly (() => Response)[] = [
  () => new Response(PAGE, { status: 403 }),
  () => new Response(PAGE, { status: 400 }),
  () => new Response(PAGE, { status: 502 }),
  () => new Response('Service busy'),
  () => Response.json({ error: BUSY.message }, { status: 429 }),
  () => Response.json({ jsonrpc: '2.0', id: 1, error: { code: 429, ...BUSY } }),
  () => Response.json({ jsonrpc: '2.0', id: 1, error: { code: -32005, ...BUSY } }),
];

/** A gateway in front of all nodes. It sometimes answers in their place, with or without asking them. */
export function createGateway(random: () => number) {
  /** How often the gateway answers itself, from 0 to 1. */
  const gateway = { trouble: 0 };
  const say = () => (WORDS[Math.floor(random() * WORDS.length)] as () => Response)();
  const request: HttpClient = async (url, init) => {
    const isBad = random() < gateway.trouble;
    if (isBad && random() < 0.5) return say();
    const answer = await httpRequest(url, init);
    return isBad ? say() : answer;
  };
  return Object.assign(gateway, { request });
}

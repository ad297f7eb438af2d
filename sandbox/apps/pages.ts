import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { toScriptLiteral } from '../../src/platform/web-view/script-literal.ts';
import type { Settings } from '../../src/settings.ts';
import type { Evm } from '../evm/evm.ts';
import { escapeHtml } from '../gate.ts';

/** The data for the page's script, in the constant `given`. */
export type Given = {
  readonly name: string;
  /** The email address of the user; null if nobody is signed in. */
  readonly email: string | null;
  /** The fields of the submitted form; null if the page was opened by a link. */
  readonly order: Readonly<Record<string, string>> | null;
  readonly chains: readonly GivenChain[];
  /** The URLs of another web app of the maker, and of a page outside the maker's sites. */
  readonly otherApp: string;
  readonly elsewhere: string;
};

type GivenChain = {
  readonly id: number;
  readonly name: string;
  readonly symbol: string;
  readonly rpc: string;
  readonly usdc: string;
};

const FOLDER = import.meta.dirname;
const HOSTILE = readFileSync(join(FOLDER, 'hostile.js'), 'utf8');
const STYLE = readFileSync(join(FOLDER, 'app.css'), 'utf8');

let code: Promise<string> | undefined;

/** The page that all web apps share. It shows who is signed in, and has a button for each wallet request. */
export async function appPage(
  settings: Settings,
  evm: Evm,
  visit: Pick<Given, 'name' | 'email' | 'order'>,
): Promise<string> {
  code ??= bundle();
  const given: Given = {
    ...visit,
    chains: [
      { id: 1, name: 'Ethereum', symbol: 'ETH' },
      { id: 137, name: 'Polygon', symbol: 'POL' },
    ].map((chain) => ({
      ...chain,
      rpc: settings.evmRpc[chain.id]?.[0] ?? '',
      usdc: evm.chain(chain.id).token('USDC').address,
    })),
    otherApp: `${settings.payOrigin}/transactions`,
    elsewhere: settings.evmExplorer[1] ?? '',
  };
  return page(
    visit.name,
    `<script>const given = ${toScriptLiteral(given)};</script><script type="module">${await code}</script>`,
  );
}

/** A page that tries to read secrets of the app's scripts, and sends payment requests without end. */
export const hostilePage = (): string => page('Free money', `<script>${HOSTILE}</script>`);

async function bundle(): Promise<string> {
  const { rolldown } = await import('rolldown');
  const built = await rolldown({ input: join(FOLDER, 'app.ts'), platform: 'browser' });
  const { output } = await built.generate({ format: 'esm', minify: true });
  await built.close();
  return output[0].code.replaceAll('</script', '<\\/script');
}

const page = (title: string, content: string): string => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>${STYLE}</style>
</head>
<body><h1>${escapeHtml(title)}</h1><main></main>${content}</body>
</html>`;

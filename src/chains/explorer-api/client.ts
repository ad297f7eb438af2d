import { fetchJson } from '../../core/http.ts';
import { isRecord } from '../../core/parse.ts';
import { createTurns, type Urgency } from '../../core/turns.ts';
import { settings } from '../../settings.ts';

export type ExplorerQuery = {
  readonly chainId: number;
  readonly action: 'txlist' | 'tokentx' | 'tokennfttx';
  readonly address: string;
  /** If set, only transfers of this token are returned. */
  readonly contract?: string | undefined;
  /** The number of rows, the newest first. The default is 50. */
  readonly count?: number;
  readonly urgency: Urgency;
  /** Checked when the request's turn comes. If it returns false, the request is dropped. */
  readonly isWanted?: () => boolean;
};

/** The service answered with an error. The message is its own text. */
export class ExplorerRefusal extends Error {
  override readonly name = 'ExplorerRefusal';
}

/** The key allows three requests a second. */
const GAP_MS = 350;
/** A request can hit the rate limit more than once, because others may use the same key. */
const MOST_TRIES = 5;

const ETHERSCAN_KEY = settings.explorerApiKey;
const waitForTurn = createTurns(GAP_MS);

/** Chains that the key doesn't cover. They aren't requested again until the app restarts. */
const refusedChains = new Map<number, ExplorerRefusal>();

/** The service requires a key. */
export const hasExplorerApi = settings.explorerApi !== '' && ETHERSCAN_KEY !== '';

/** The newest transactions or transfers of an address. */
export async function askExplorer(query: ExplorerQuery): Promise<readonly unknown[]> {
  const { chainId, urgency, isWanted } = query;
  if (!hasExplorerApi) throw new ExplorerRefusal('no key');
  for (let tries = 1; ; tries += 1) {
    throwIfRefused(chainId);
    await waitForTurn(urgency, isWanted, tries > 1);
    throwIfRefused(chainId);
    const result = await ask(query);
    if (typeof result !== 'string') return result;
    const refusal = new ExplorerRefusal(result);
    if (/not supported|unsupported/i.test(result)) refusedChains.set(chainId, refusal);
    if (!/rate limit/i.test(result) || tries === MOST_TRIES) throw refusal;
  }
}

function throwIfRefused(chainId: number): void {
  const refusal = refusedChains.get(chainId);
  if (refusal) throw refusal;
}

/** The rows, or the text of an error, which comes with status 200. */
async function ask(query: ExplorerQuery): Promise<readonly unknown[] | string> {
  const { chainId, action, address, contract, count = 50 } = query;
  const parameters = new URLSearchParams({
    chainid: String(chainId),
    module: 'account',
    action,
    address,
    ...(contract && { contractaddress: contract }),
    page: '1',
    offset: String(count),
    sort: 'desc',
    apikey: ETHERSCAN_KEY,
  });
  const answer = await fetchJson({
    hosts: [settings.explorerApi],
    path: `/v2/api?${parameters}`,
    timeoutMs: 12_000,
    retries: 1,
  });
  const result = isRecord(answer) ? answer.result : undefined;
  if (!result) return [];
  if (typeof result === 'string' || Array.isArray(result)) return result;
  throw new Error('explorer API: unexpected answer');
}

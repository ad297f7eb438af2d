import { fetchJson } from '../../core/http.ts';
import { isRecord } from '../../core/parse.ts';
import { createTurns, type Urgency } from '../../core/turns.ts';
import { settings } from '../../settings.ts';

export type ExplorerQuery = {
  readonly chainId: number;
  readonly action: 'txlist' | 'tokentx' | 'tokennfttx';
  readonly address: string;
  /** Only transfers of this token. */
  readonly contract?: string | undefined;
  /** How many of the newest rows; 50 unless given. */
  readonly count?: number;
  readonly urgency: Urgency;
  /** Asked when its turn comes. */
  readonly isWanted?: () => boolean;
};

/** The service is there and doesn't tell; its own words say why. */
export class ExplorerRefusal extends Error {
  override readonly name = 'ExplorerRefusal';
}

/** The key covers three requests a second. */
const GAP_MS = 350;
/** Somebody else may be using the same key. */
const MOST_TRIES = 5;

const ETHERSCAN_KEY = settings.explorerApiKey;
const waitForTurn = createTurns(GAP_MS);

/** Chains that the key doesn't cover: asking again in this run would only hold the others up. */
const refusedChains = new Map<number, ExplorerRefusal>();

/** Without a key the service tells nobody anything. */
export const hasExplorerApi = settings.explorerApi !== '' && ETHERSCAN_KEY !== '';

/** The newest rows that the explorer API has of an address. */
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

/** The rows, or the text of a refusal, which comes with status 200. */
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

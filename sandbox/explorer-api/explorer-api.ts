import type { Settings } from '../../src/settings.ts';
import type { Evm } from '../evm/evm.ts';
import { createJsonHost, handlersOf, Refusal } from '../host.ts';
import { deployBait } from './gifts.ts';
import { answerNftData } from './nft-data.ts';
import { ACTIONS } from './rows.ts';

const MOST_PER_SECOND = 3;
const TOO_MUCH = 'Max calls per sec rate limit reached (3/sec)';

/** The history of all EVM chains on one host, and the maker's data about NFTs. */
export function createExplorerApi(settings: Settings, evm: Evm) {
  /** The times of each phone's last requests. The rate limit is for each phone alone. */
  const askedAt = new Map<string, readonly number[]>();
  const uncovered = new Set<number>();
  let hasBait = false;
  deployBait(evm);

  const history = createJsonHost(({ request, url }) => {
    if (url.pathname !== '/v2/api') throw new Refusal(404, { message: 'Not found' });
    const phone = request.headers.origin ?? '';
    const recent = (askedAt.get(phone) ?? []).filter((atMs) => Date.now() - atMs < 1000);
    askedAt.set(phone, [...recent, Date.now()]);
    if (recent.length >= MOST_PER_SECOND) return refuse(TOO_MUCH);
    return answer(url.searchParams);
  });

  function answer(query: URLSearchParams) {
    if (query.get('apikey') !== settings.explorerApiKey) return refuse('Invalid API Key (#err2)');
    const chain = evm.chains.find(({ id }) => String(id) === query.get('chainid'));
    if (!chain) return refuse('Missing or unsupported chainid parameter (required for v2 api)');
    if (uncovered.has(chain.id)) {
      return refuse(
        'Free API access is not supported for this chain. Please upgrade your api plan',
      );
    }
    const list = ACTIONS[query.get('action') ?? ''];
    if (query.get('module') !== 'account' || !list)
      return refuse('Error! Missing Or invalid Action');
    const address = query.get('address') ?? '';
    if (!/^0x[\da-f]{40}$/i.test(address)) return refuse('Error! Invalid address format');
    const contract = query.get('contractaddress')?.toLowerCase();
    const isRich = evm.givesPlayMoney && chain.id === 1;
    const result = list(chain, address.toLowerCase(), {
      hasNfts: isRich,
      hasBait: isRich && hasBait,
    })
      .filter(({ contractAddress }) => !contract || contractAddress === contract)
      .slice(0, Number(query.get('offset')));
    return result.length === 0
      ? { status: '0', message: 'No transactions found', result }
      : { status: '1', message: 'OK', result };
  }

  const nftData = answerNftData(settings);
  return {
    handlers: {
      ...handlersOf([settings.explorerApi], [history]),
      ...handlersOf([settings.nftMetadata], [nftData]),
    },
    history,
    nftData,
    /** From now on strangers send worthless tokens to every address that holds play money. */
    sendBait(): void {
      hasBait = true;
    },
    /** From now on the API key doesn't cover this chain. */
    leaveOut: (chainId: number) => void uncovered.add(chainId),
  };
}

/** The service sends its refusals with status 200. */
const refuse = (result: string) => ({ status: '0', message: 'NOTOK', result });

import { firstGood } from '../../core/first-good.ts';
import { fetchJson } from '../../core/http.ts';
import { settings } from '../../settings.ts';
import { fieldsOf, notNegative, readBase } from '../answers.ts';
import { readRpc } from '../json-rpc.ts';

export const isValidSuiAddress = (text: string): boolean => /^0x[\da-f]{64}$/i.test(text.trim());

/** In MIST. Hosts are giving JSON-RPC up one by one: a refusal of one says nothing of the other. */
export async function getSuiBalance(text: string): Promise<bigint> {
  const owner = text.trim().toLowerCase();
  const call = { method: 'suix_getBalance', params: [owner] };
  const byRpc = settings.suiRpc.map((host) => async () => {
    const { totalBalance } = fieldsOf(await readRpc({ ...call, hosts: [host] }));
    return readBase(totalBalance);
  });
  return notNegative(await firstGood([() => askGraphql(owner), ...byRpc]));
}

const QUERY = `query ($owner: SuiAddress!) {
  address(address: $owner) { balance(coinType: "0x2::sui::SUI") { totalBalance } }
}`;

async function askGraphql(owner: string): Promise<bigint> {
  const answer = await fetchJson({
    hosts: [settings.suiGraphql],
    path: '/',
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ query: QUERY, variables: { owner } }),
  });
  const { data, errors } = fieldsOf(answer);
  const { address } = fieldsOf(data);
  if (errors !== undefined || address === undefined) throw new Error('SUI: no answer to the query');
  // Who never had any has no balance.
  const { balance = null } = fieldsOf(address);
  return balance === null ? 0n : readBase(fieldsOf(balance).totalBalance);
}

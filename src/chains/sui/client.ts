import { fetchJson } from '../../core/http.ts';
import { fieldsOf } from '../../core/parse.ts';
import { settings } from '../../settings.ts';
import { notNegative, readBase } from '../answers.ts';

export const isValidSuiAddress = (text: string): boolean => /^0x[\da-f]{64}$/i.test(text.trim());

const QUERY = `query ($owner: SuiAddress!) {
  address(address: $owner) { balance(coinType: "0x2::sui::SUI") { totalBalance } }
}`;

/** The balance in MIST, by GraphQL, because Sui's nodes no longer support JSON-RPC. */
export async function getSuiBalance(text: string): Promise<bigint> {
  const owner = text.trim().toLowerCase();
  const answer = await fetchJson({
    hosts: [settings.suiGraphql],
    path: '/',
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ query: QUERY, variables: { owner } }),
    retries: 1,
    isAnswer: (value) => addressIn(value) !== undefined,
  });
  // An address that never had any SUI has no balance field.
  const { balance = null } = fieldsOf(addressIn(answer));
  return balance === null ? 0n : notNegative(readBase(fieldsOf(balance).totalBalance));
}

/** The address in the answer; undefined if the query failed. */
function addressIn(answer: unknown): unknown {
  const { data, errors } = fieldsOf(answer);
  return errors === undefined ? fieldsOf(data).address : undefined;
}

import { firstGood } from '../../core/first-good.ts';
import { settings } from '../../settings.ts';
import { fieldsOf, notNegative, readBase } from '../answers.ts';
import { readRpc } from '../json-rpc.ts';

export const isValidSuiAddress = (text: string): boolean => /^0x[\da-f]{64}$/i.test(text.trim());

/** In MIST. Hosts are giving this interface up one by one: a refusal of one says nothing of the other. */
export async function getSuiBalance(address: string): Promise<bigint> {
  const call = { method: 'suix_getBalance', params: [address.trim().toLowerCase()] };
  const sources = settings.suiRpc.map((host) => async () => {
    const { totalBalance } = fieldsOf(await readRpc({ ...call, hosts: [host] }));
    return readBase(totalBalance);
  });
  return notNegative(await firstGood(sources));
}

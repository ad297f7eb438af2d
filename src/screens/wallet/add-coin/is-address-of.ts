import { utxoCoinFor } from '../../../chains/utxo/utxo-coin-for.ts';
import { isValidEvmAddress } from '../../../core/evm-address.ts';
import { accountCoinFor } from '../../../outbox/families/account-coin.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import type { Family } from '../../../wallet/send-asset.ts';

/** Whether the text is a valid address of this coin family, with a correct checksum. */
export function isAddressOf(family: Family, text: string): boolean {
  if (family === 'evm') return isValidEvmAddress(text);
  const utxo = utxoCoinFor(family);
  if (utxo) return utxo.validateAddress(text) && utxo.canPay(text);
  const asset = nativeAssetForFamily(family);
  return !asset || (accountCoinFor(asset, text)?.validateAddress(text) ?? true);
}

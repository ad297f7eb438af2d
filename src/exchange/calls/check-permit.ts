import { readTypedData } from '../../approval/typed-data.ts';
import { PERMIT2_ADDRESS } from '../../chains/evm/abi.ts';
import type { SendAsset } from '../../wallet/send-asset.ts';
import type { Eip712 } from '../proxy/zerox.ts';

type Sale = { readonly sell: SendAsset; readonly sellAmount: string };

/**
 * Whether a signature allows the called contract to take what is sold, and nothing else. Permit2 may take
 * all that the user has ever sold by it, for whoever has a signature.
 */
export function isPermitFor(data: Eip712, market: string, { sell, sellAmount }: Sale): boolean {
  const { permits, domainChainId } = readTypedData(JSON.stringify(data));
  const [permit, ...others] = permits;
  const isPermit2 = isSame(data.domain.verifyingContract, PERMIT2_ADDRESS);
  if (!isPermit2 || domainChainId !== String(sell.chainId) || !permit || others.length > 0) {
    return false;
  }
  const { token, spender, amount } = permit;
  const isCovered = /^\d{1,78}$/.test(amount) && BigInt(amount) <= BigInt(sellAmount);
  return isCovered && isSame(token, sell.contract) && isSame(spender, market);
}

const isSame = (address: unknown, wanted = ''): boolean =>
  String(address).toLowerCase() === wanted.toLowerCase();

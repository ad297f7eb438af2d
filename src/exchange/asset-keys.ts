import { customTokenKey } from '../wallet/custom-tokens.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

/** All keys under which the asset may be listed: a token from the swap service has a key of its own. */
export const keysOf = ({ key, chainId, contract }: SendAsset): readonly string[] =>
  chainId && contract ? [key, customTokenKey(chainId, contract)] : [key];

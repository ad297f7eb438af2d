import { customTokenKey } from '../wallet/custom-tokens.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

/** A token that only the swap service lists gets another key with its row. */
export const keysOf = ({ key, chainId, contract }: SendAsset): readonly string[] =>
  chainId && contract ? [key, customTokenKey(chainId, contract)] : [key];

import { IconImage } from '../platform/IconImage.tsx';
import { findOwnIcon } from './coin-icon-names.ts';

type Props = { readonly chainId: number; readonly size?: number };

/** The logo of an EVM chain. Renders nothing if the chain has no logo. */
export function ChainIcon({ chainId, size = 16 }: Props) {
  const uri = findOwnIcon(String(chainId));
  return uri && <IconImage uri={uri} size={size} />;
}

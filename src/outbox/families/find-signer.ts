import { COINS } from '../../chains/coins.ts';
import { isSameAddress } from '../../chains/same-address.ts';
import { en } from '../../core/text.ts';
import { DEFAULT_PATHS } from '../../platform/default-paths.ts';
import type { Family } from '../../wallet/send-asset.ts';
import type { OutboxDraft } from '../engine/entry.ts';
import type { SignContext } from '../engine/payment.ts';
import { PaymentRefusal } from '../engine/refusal.ts';

export type Signer = Pick<SignContext, 'walletCore' | 'sessionToken'> & {
  readonly path: string;
  /** In hex. */
  readonly publicKey: string;
};

/**
 * The key at the payment's derivation path. Throws if it isn't the sender's key: the network would refuse
 * the signature, or another account would pay.
 */
export async function findSigner(
  family: Family,
  { derivationPath, fromAddress }: Pick<OutboxDraft, 'derivationPath' | 'fromAddress'>,
  { walletCore, sessionToken }: Pick<SignContext, 'walletCore' | 'sessionToken'>,
): Promise<Signer> {
  const { coinType } = COINS[family];
  const path = derivationPath || DEFAULT_PATHS[coinType];
  const account = await walletCore.deriveAddressWithPath(sessionToken, coinType, path);
  if (!isSameAddress(family, account.address, fromAddress)) {
    throw new PaymentRefusal('invalid', en("This wallet's key doesn't belong to its address."));
  }
  return { walletCore, sessionToken, path, publicKey: account.publicKey ?? '' };
}

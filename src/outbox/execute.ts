/*
 * Makes one delivery attempt for an outbox entry and reports the outcome as a result value. An
 * intent has to pass two checks, an unlocked wallet and a signing wallet, before the EVM code gets
 * it. Every other entry already carries its raw transaction, which goes straight to the broadcast.
 * Both paths serve only EVM and answer any other family with a permanent failure.
 */
import { getWalletRegistry } from '../wallet/registry.ts';
import type { Family } from '../wallet/send-asset.ts';
import type { IntentEntry, OutboxEntry } from './entry.ts';
import { type ExecContext, type ExecResult, fail, WALLET_REMOVED } from './exec-result.ts';
import { broadcastEvmPacket, executeEvmIntent } from './sign/evm.ts';
import { hasSigningWallet } from './signing-wallet.ts';

/** A signed transaction, of this phone or of one that handed it over. */
export type SignedTransaction = {
  readonly family: Family;
  /** Set for EVM. */
  readonly chainId?: number;
  readonly raw: string;
  readonly txid: string;
  readonly expiresAt?: number | undefined;
};

/** Makes one try to deliver an entry. Never rejects: the result says what may happen to the entry. */
export function executeOutboxEntry(entry: OutboxEntry, context: ExecContext): Promise<ExecResult> {
  if (entry.kind === 'intent') return executeIntent(entry, context);
  const { family, asset, raw, txid, expiresAt } = entry;
  return broadcastSignedPacket({ family, chainId: asset.chainId, raw, txid, expiresAt });
}

export async function executeIntent(
  entry: IntentEntry,
  { walletCore, ...context }: ExecContext,
): Promise<ExecResult> {
  // This comes before the registry check, so a locked wallet yields "transient" and the entry can
  // be tried again after the unlock.
  if (!walletCore || !context.sessionToken) {
    return fail('transient', 'The wallet is locked. The send will go out after the next unlock.');
  }
  if (!hasSigningWallet(entry, getWalletRegistry())) return fail('permanent', WALLET_REMOVED);
  switch (entry.family) {
    case 'evm':
      return executeEvmIntent(entry, { ...context, walletCore });
    default:
      return fail('permanent', 'This coin cannot send from the Dadu App.');
  }
}

export async function broadcastSignedPacket(packet: SignedTransaction): Promise<ExecResult> {
  // Without `expiresAt` the limit is infinite, so the packet never expires. The value is in
  // milliseconds like `Date.now()`: with 5000, it still passes at 5000 and is refused at 5001.
  const { family, chainId = 0, expiresAt = Number.POSITIVE_INFINITY } = packet;
  if (expiresAt < Date.now()) {
    return fail('permanent', 'This payment window has closed (the packet expired).');
  }
  switch (family) {
    case 'evm':
      return broadcastEvmPacket(chainId, packet);
    default:
      return fail('permanent', 'This coin has no hard-send route in this app.');
  }
}

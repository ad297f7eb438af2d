/*
 * Turns a signed payment of this phone into the packet that another phone reads, with a
 * description for its user.
 */
import { formatAmount } from '../../core/format/amount.ts';
import type { HardSendFields, OutboxDraft } from '../engine/entry.ts';
import type { PacketFamily, SignedPacket } from './packet.ts';

type SignedSend = OutboxDraft & Pick<HardSendFields, 'raw' | 'txid' | 'expiresAt'>;

/** Packs an own signed payment for another phone. */
export function packetOf(send: SignedSend, signedAt: number): SignedPacket {
  const { asset, fromAddress: from, to, amountBase, raw, txid, expiresAt } = send;
  // The packet's reader drops an amount of more than 40 characters, so a long one is cut below to
  // still show something.
  const amount = `${formatAmount(amountBase, asset.decimals)} ${asset.symbol}`;
  return {
    v: 1,
    fam: asset.family as PacketFamily,
    ...(asset.family === 'evm' && { chainId: asset.chainId }),
    raw,
    txid,
    meta: {
      sym: asset.symbol,
      amt: amount.slice(0, 40),
      to,
      from,
      at: signedAt,
      ...(expiresAt !== undefined && { exp: expiresAt }),
    },
  };
}

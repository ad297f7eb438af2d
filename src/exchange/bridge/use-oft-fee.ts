import { useEffect, useState } from 'react';
import { estimateGas } from '../../chains/evm/estimate-gas.ts';
import { buildOftSend } from '../../chains/evm/omnichain.ts';
import { feeNoteFor } from '../../wallet/assets.ts';
import { nativeSymbol } from '../../wallet/evm-chains.ts';
import type { OftOrder } from './bridge-order.ts';
import { composeOftFeeNote, quoteOftSend } from './oft-fee.ts';
import { oftSendOf } from './oft-transfer.ts';

type Fee = {
  /** LayerZero's fee in wei. */
  readonly nativeFee: bigint;
  /** LayerZero's fee and the network fee together, as text with units. */
  readonly note: string;
};

/** The current cost of a LayerZero transfer; null while it is unknown. */
export function useOftFee(order: OftOrder) {
  const [tries, setTries] = useState(0);
  const [answer, setAnswer] = useState<{ tries: number; fee: Fee | null } | null>(null);
  useEffect(() => {
    let isWanted = true;
    const keep = (fee: Fee | null) => isWanted && setAnswer({ tries, fee });
    readFee(order).then(keep, () => keep(null));
    return () => {
      isWanted = false;
    };
  }, [order, tries]);
  const isAnswered = answer?.tries === tries;
  return {
    fee: isAnswered ? answer.fee : null,
    isFailed: isAnswered && answer.fee === null,
    retry: () => setTries(tries + 1),
  };
}

async function readFee(order: OftOrder): Promise<Fee> {
  const { asset, address } = order;
  const { chainId } = asset;
  const nativeFee = await quoteOftSend(oftSendOf(order));
  const send = buildOftSend(oftSendOf(order), nativeFee, address);
  // The gas can't be estimated before the token allowance is approved.
  const gas = await estimateGas(chainId, { from: address, ...send }).catch(() => null);
  const gasNote = gas && (await feeNoteFor(chainId, gas));
  return { nativeFee, note: composeOftFeeNote(nativeFee, nativeSymbol(chainId), gasNote) };
}

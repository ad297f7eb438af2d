import { useState, useSyncExternalStore } from 'react';
import { evmStates, getEvmState, setEvmState } from '../../../chains/state/evm-state.ts';
import type { PaymentForm } from '../../../outbox/form/use-payment-form.ts';
import { coldFeeGwei, highestColdFee, parseGwei } from '../../../outbox/hand-off/cold-fee.ts';
import { isChainShutDown } from '../../../wallet/evm-chains.ts';
import { useWalletRegistry } from '../../../wallet/registry.ts';

export type ColdEntry = ReturnType<typeof useColdEntry>;

/** The nonce and fee that the user types for a wallet whose account state was never read. */
export function useColdEntry({ asset: { chainId }, sender }: PaymentForm, address: string) {
  const known = useSyncExternalStore(evmStates.subscribe, () => getEvmState(chainId, address));
  const [fee, setFee] = useState('');
  const [count, setCount] = useState('');
  const { wallets } = useWalletRegistry();
  const wallet = wallets.find((one) => one.address.toLowerCase() === address.toLowerCase());
  /** The phrase was created in this app, so the wallet has sent nothing yet and its nonce is 0. */
  const isNew = wallet?.origin === 'created';
  const usualFee = coldFeeGwei(chainId);
  const highestFee = highestColdFee(chainId);
  const maxFeePerGas = parseGwei(fee.trim() || usualFee);
  const nonce = isNew ? '0' : count.trim() || '0';
  const isTooHigh = BigInt(maxFeePerGas) > BigInt(parseGwei(highestFee));
  const isFee = maxFeePerGas !== '0' && !isTooHigh;
  const isCount = /^\d+$/.test(nonce);
  return {
    fee,
    setFee,
    usualFee,
    highestFee,
    isTooHigh,
    isFee,
    count,
    setCount,
    isCount,
    isNew,
    isNeeded:
      !sender.isLoading &&
      sender.balance === null &&
      !isChainShutDown(chainId) &&
      (!known || known.isTyped === true),
    isReady: isFee && isCount,
    store: () => setEvmState(chainId, address, { nonce, feeShape: '1559', maxFeePerGas }),
  };
}

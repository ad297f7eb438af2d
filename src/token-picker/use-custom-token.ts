import { useState } from 'react';
import { addCheckedToken, checkToken } from '../wallet/check-token.ts';
import type { TokenInfo } from '../wallet/known-tokens.ts';
import type { SendAsset } from '../wallet/send-asset.ts';

type Step =
  /** `problem` is the reason why the last check failed. It stays on the screen until the next check. */
  | { readonly kind: 'edit'; readonly problem?: string }
  | { readonly kind: 'checking' }
  | { readonly kind: 'found'; readonly token: TokenInfo };

const EDIT: Step = { kind: 'edit' };

export type CustomTokenOptions = {
  /** Whether the search above the form already finds this token, so that it needn't be added. */
  readonly isInSearch: (asset: SendAsset) => boolean;
  readonly onAdded: (asset: SendAsset) => void;
};

export function useCustomToken({ isInSearch, onAdded }: CustomTokenOptions) {
  const [chainId, setChainId] = useState(1);
  const [contract, setContract] = useState('');
  const [step, setStep] = useState<Step>(EDIT);

  /** Discards the last result when the user changes the contract address or the chain. */
  const restart = () => setStep((now) => (now.kind === 'edit' ? now : EDIT));

  async function runCheck(): Promise<void> {
    const checking: Step = { kind: 'checking' };
    setStep(checking);
    const result = await checkToken(contract, chainId, isInSearch);
    const next: Step =
      'token' in result ? { kind: 'found', ...result } : { kind: 'edit', ...result };
    setStep((now) => (now === checking ? next : now));
  }

  function add(): void {
    if (step.kind !== 'found') return;
    const asset = addCheckedToken(contract, chainId, step.token);
    setContract('');
    setStep(EDIT);
    onAdded(asset);
  }

  return {
    chainId,
    setChainId(next: number) {
      setChainId(next);
      restart();
    },
    contract,
    setContract(next: string) {
      setContract(next);
      restart();
    },
    step,
    check: () => void runCheck(),
    add,
  };
}

import { useEffect, useState } from 'react';
import { decodeCalldata, decodeEvmTx, TxAction, type TxView } from '../chains/evm/decode-call.ts';
import { t } from '../i18n/translate.ts';
import { isKnownSpender } from '../wallet/known-tokens.ts';
import type { ApprovalRequest, EvmTxSubject } from './approval-request.ts';
import { describeToken } from './describe-token.ts';
import { lookupSignature } from './signature-directory.ts';

type State = { readonly view: TxView | null; readonly isDecoding: boolean };

/**
 * What a transaction does: at once from its own bytes, then with what tokens and directories say. Other
 * kinds of requests have no view. The state belongs to the request that it was first drawn with.
 */
export function useTxView(req: ApprovalRequest): State {
  const [state, setState] = useState<State>(() => {
    if (req.kind !== 'evm-tx') return { view: null, isDecoding: false };
    return { view: readBytes(req), isDecoding: true };
  });

  useEffect(() => {
    if (req.kind !== 'evm-tx') return;
    let isCurrent = true;
    const decode = async () => {
      // After a failure the view from the bytes has to do.
      const full = await explainTx(req).catch(() => null);
      if (isCurrent) setState(({ view }) => ({ view: full ?? view, isDecoding: false }));
    };
    void decode();
    return () => {
      isCurrent = false;
    };
  }, [req]);
  return state;
}

const readBytes = ({ tx }: EvmTxSubject): TxView => decodeCalldata(tx.data ?? '', tx.to, tx.value);

async function explainTx(subject: EvmTxSubject): Promise<TxView> {
  const { tx, chainId } = subject;
  const { action, selector } = readBytes(subject);
  const signature =
    action === TxAction.UnknownCall && selector ? await lookupSignature(selector) : null;
  const view = await decodeEvmTx(tx, {
    enrich: (address) => describeToken(address, chainId),
    isKnownSpender: (address) => isKnownSpender(address, chainId),
    signature,
  });
  if (signature === null) return view;
  const message = t(
    'This function was identified through the public function-signature directory, which is not curated. Still verify the destination below.',
  );
  return { ...view, warnings: [...view.warnings, { level: 'info', code: '4byte', message }] };
}

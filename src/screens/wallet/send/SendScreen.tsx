import { explorerTxUrl } from '../../../chains/explorer.ts';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { ResultView } from '../../../ui/components/ResultView.tsx';
import { EvmSendForm } from './EvmSendForm.tsx';
import { SendProblem } from './SendProblem.tsx';
import { type SendProps, useEvmSend } from './use-evm-send.ts';

/** Pays with any coin or token of an EVM chain. */
export function SendScreen(props: SendProps) {
  const send = useEvmSend(props);
  const { onBack, address } = props;
  const { step, asset } = send;
  switch (step.kind) {
    case 'sent':
      return (
        <ResultView
          ok
          title={t('Transaction broadcast')}
          hash={shortAddr(step.hash, 10, 10)}
          explorerUrl={explorerTxUrl(asset.chainId, step.hash)}
          onDone={onBack}
        />
      );
    case 'unanswered':
      return (
        <SendProblem
          hash={step.hash}
          explorerUrl={explorerTxUrl(asset.chainId, step.hash)}
          onDone={onBack}
        />
      );
    case 'failed':
      return <SendProblem reason={step.reason} onDone={onBack} />;
    default:
      return <EvmSendForm send={send} address={address} />;
  }
}

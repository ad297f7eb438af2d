/*
 * Holds the state of one transfer and chooses the view by its phase. The views get the `transfer`
 * object and call its functions, which set the next phase and so bring up the next view. The sheet
 * for approval depends on `approvalRequest` alone and stands outside the changing stage, so it
 * isn't replaced when the phase changes.
 */
import { SignSheet } from '../../../approval/SignSheet.tsx';
import { shortAddr } from '../../../core/format/short-address.ts';
import { t } from '../../../i18n/translate.ts';
import { StageChange } from '../../../ui/components/StageChange.tsx';
import { ClaimCode } from '../ClaimCode.tsx';
import { Creating, Failure, Waiting } from '../progress.tsx';
import { DirectResult } from './DirectResult.tsx';
import { TransferForm } from './TransferForm.tsx';
import { type EtransferPrefill, type SendTransfer, useSendTransfer } from './use-send-transfer.ts';
import { WayPicker } from './WayPicker.tsx';

type Props = {
  /** The user's own address. */
  readonly address: string;
  /**
   * Read only on the first render, where it fills the form. A later change doesn't reach the
   * fields.
   */
  readonly prefill?: EtransferPrefill | undefined;
  readonly onSignIn: () => void;
  /** Returns to the list. */
  readonly onDone: () => void;
};

/** Sends money to an e-mail address. */
export function EtransferSendScreen({ prefill, ...props }: Props) {
  const transfer = useSendTransfer(props.address, prefill);
  // `quoting` gets the key of `form` below because both show the same `TransferForm`. The key thus
  // changes when the quote ends, in `picker` or `error`, and not when it starts.
  const { kind } = transfer.phase;
  return (
    <>
      <StageChange changeKey={kind === 'quoting' ? 'form' : kind}>
        <PhaseView transfer={transfer} {...props} />
      </StageChange>
      {transfer.approvalRequest && <SignSheet req={transfer.approvalRequest} />}
    </>
  );
}

type PhaseProps = Omit<Props, 'prefill'> & { readonly transfer: SendTransfer };

function PhaseView({ transfer, address, onSignIn, onDone }: PhaseProps) {
  const { phase } = transfer;
  switch (phase.kind) {
    case 'form':
    case 'quoting':
      return <TransferForm transfer={transfer} onSignIn={onSignIn} />;
    case 'picker':
      return <WayPicker transfer={transfer} wallets={phase.wallets} />;
    case 'creating':
      return (
        <Creating
          caption={t('Creating your vIrer')}
          title={t('Just a moment...')}
          hint={t('Setting up the transfer and emailing your recipient.')}
          isSilent={phase.isSilent === true}
        />
      );
    // Set by `pay` just before it calls `release`, so this view covers the approval and the
    // payment until there is an outcome.
    case 'sending':
      return (
        <Waiting
          caption={t('Sending')}
          title={t('Review the transfer in the sheet')}
          hint={t('Your wallet is signing the send to the chosen wallet.')}
        />
      );
    case 'created':
      return (
        <ClaimCode
          transfer={phase.transfer}
          note={`${t('From {address}', { address: shortAddr(address, 6) })} · ${t('Nothing leaves your wallet until they claim and this app releases the transfer.')}`}
          onDone={onDone}
        />
      );
    case 'done':
      return <DirectResult end={phase.end} onDone={onDone} />;
    // Failed quotes, links and direct orders all end here. A retry only returns to the form. The
    // fields live in the hook, so the typed values are still there.
    case 'error':
      return (
        <Failure
          title={t('Could not create the transfer.')}
          reason={phase.text}
          onRetry={transfer.showForm}
          onSignIn={onSignIn}
        />
      );
  }
}

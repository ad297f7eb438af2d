import { t } from '../../i18n/translate.ts';
import { EmptyCard } from '../../ui/components/EmptyCard.tsx';
import { GoldButton } from '../../ui/components/GoldButton.tsx';
import { SectionLabel } from '../../ui/components/SectionLabel.tsx';
import { Close, Hourglass } from '../../ui/icons/icons.tsx';
import { asksForSignIn } from '../account/pay-action.ts';
import { TransferPage } from './TransferPage.tsx';

type CreatingProps = {
  readonly caption: string;
  readonly title: string;
  readonly hint: string;
  /** No answer has come yet. */
  readonly isSilent: boolean;
};

/** Shown while the pay service creates a transfer, and while it is unknown whether it does. */
export const Creating = ({ caption, title, hint, isSilent }: CreatingProps) =>
  isSilent ? (
    <Waiting
      caption={caption}
      title={t('No answer yet')}
      hint={t(
        'The transfer may exist by now. Your phone keeps looking for it: please wait, or find it later in your list. Sending it again would make a second one.',
      )}
    />
  ) : (
    <Waiting caption={caption} title={title} hint={hint} />
  );

type WaitingProps = {
  readonly caption: string;
  readonly title: string;
  readonly hint?: string;
};

/** Shown while the user has to wait. */
export const Waiting = ({ caption, title, hint }: WaitingProps) => (
  <TransferPage>
    <SectionLabel>{caption}</SectionLabel>
    <EmptyCard icon={<Hourglass size={26} />} title={title} hint={hint} />
  </TransferPage>
);

type FailureProps = {
  readonly title: string;
  /** In English, as `asksForSignIn` expects it. It isn't shown if the title contains it. */
  readonly reason: string;
  readonly onRetry: () => void;
  readonly onSignIn: () => void;
};

/** An error with a button back to the form. If the user must sign in first, the button opens the sign-in. */
export function Failure({ title, reason, onRetry, onSignIn }: FailureProps) {
  function signIn(): void {
    onRetry();
    onSignIn();
  }
  return (
    <TransferPage>
      <SectionLabel>{t('Something went wrong')}</SectionLabel>
      <EmptyCard
        icon={<Close size={26} />}
        title={title}
        hint={title.includes(t(reason)) ? undefined : t(reason)}
      />
      {asksForSignIn(reason) ? (
        <GoldButton title={t('Sign in')} onPress={signIn} />
      ) : (
        <GoldButton title={t('Retry')} onPress={onRetry} />
      )}
    </TransferPage>
  );
}

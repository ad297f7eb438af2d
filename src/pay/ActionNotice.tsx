import { useEffect, useState, useSyncExternalStore } from 'react';
import { onNewChance } from '../core/new-chance.ts';
import { t } from '../i18n/translate.ts';
import { PayOverlay } from './account/PayOverlay.tsx';
import { createPayActions, type PayRequest } from './account/pay-action.ts';
import { Notice } from './Notice.tsx';

type Props = {
  readonly reason: string;
  readonly title: string;
  readonly work: (request: PayRequest) => Promise<void>;
  readonly onSignIn: () => void;
};

/** A notice whose button runs an action at the pay service. */
export function ActionNotice({ reason, title, work, onSignIn }: Props) {
  const [actions] = useState(createPayActions);
  const action = useSyncExternalStore(actions.subscribe, actions.get);
  useEffect(() => {
    // An old error message is outdated once the network is back.
    const end = onNewChance(() => actions.get().isRunning || actions.drop());
    return () => {
      end();
      actions.drop();
    };
  }, [actions]);
  // A user who has cancelled the confirmation needs no explanation.
  const problem = action.problemKind === 'unconfirmed' ? null : action.problem;
  const text = problem ? `${reason}\n${problem}` : reason;
  return (
    <>
      {action.problemKind === 'expired' ? (
        <Notice
          text={text}
          action={t('Sign in')}
          onPress={() => {
            actions.drop();
            onSignIn();
          }}
        />
      ) : (
        <Notice text={text} action={title} onPress={() => void actions.run(work)} />
      )}
      <PayOverlay action={action} onDrop={actions.drop} />
    </>
  );
}

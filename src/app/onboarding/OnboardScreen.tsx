import { useEffect, useEffectEvent, useState } from 'react';
import { addBackHandler } from '../../platform/back.ts';
import { StageChange } from '../../ui/components/StageChange.tsx';
import { lazyScreen } from '../../ui/lazy-screen.ts';
import { CreateView } from './CreateView.tsx';
import { ImportView } from './ImportView.tsx';

/** Loaded later: it brings the elliptic curve, QR codes and the scanner, which most new users don't need. */
const PairView = lazyScreen(async () => (await import('./PairView.tsx')).PairView);

type OnboardView = 'create' | 'import' | 'pair';

type Props = {
  /** The new recovery phrase with single spaces. Empty until there is one. */
  readonly words: string;
  readonly error: string | null;
  /** Accepts the shown phrase as the wallet's. */
  readonly onDone: () => void;
  /** Resolves after the phrase has been accepted or refused. */
  readonly onImport: (phrase: string) => void | Promise<void>;
};

/** Onboarding: the user gets a new phrase, types in an old one, or pairs with his other phone. */
export function OnboardScreen({ words, error, onDone, onImport }: Props) {
  const [view, setView] = useState<OnboardView>('create');
  const [isWrittenDown, setIsWrittenDown] = useState(false);
  const [typed, setTyped] = useState('');
  const [isImporting, setIsImporting] = useState(false);
  /** An error about a typed phrase that the user has since changed or left. It isn't shown any more. */
  const [leftError, setLeftError] = useState<string | null>(null);
  const shownError = error === leftError ? null : error;

  function showCreate(): void {
    if (view === 'import') setLeftError(error);
    setView('create');
  }
  function typePhrase(phrase: string): void {
    setTyped(phrase);
    setLeftError(error);
  }
  /** Does nothing while a phrase is being stored: the new words would no longer be the wallet's. */
  const goBack = useEffectEvent(() => {
    if (!isImporting) showCreate();
  });

  async function importPhrase(phrase: string): Promise<void> {
    setIsImporting(true);
    setLeftError(null);
    await onImport(phrase);
    setIsImporting(false);
  }

  useEffect(() => {
    if (view === 'create') return;
    return addBackHandler(() => {
      goBack();
      return true;
    });
  }, [view]);

  return (
    <StageChange changeKey={view} depth={view === 'create' ? 0 : 1}>
      {view === 'create' && (
        <CreateView
          words={words}
          error={shownError}
          isWrittenDown={isWrittenDown}
          onWrittenDown={setIsWrittenDown}
          onDone={onDone}
          onOpen={setView}
        />
      )}
      {view === 'import' && (
        <ImportView
          error={shownError}
          typed={typed}
          onType={typePhrase}
          isImporting={isImporting}
          onImport={importPhrase}
          onBack={showCreate}
        />
      )}
      {view === 'pair' && (
        <PairView isImporting={isImporting} onImport={importPhrase} onEnd={showCreate} />
      )}
    </StageChange>
  );
}

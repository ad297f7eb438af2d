import { createRoot } from 'react-dom/client';
import { Root } from './app/App.tsx';
import { OtherWindowNotice } from './app/OtherWindowNotice.tsx';
import { speakStoredLanguage } from './i18n/stored-language.ts';
import { prepareInstalledFiles } from './platform/installed-files.ts';
import { guideScreenReaders } from './platform/screen-reader.ts';
import { becomeRunningApp, takeOver } from './platform/single-instance.ts';
import './platform/press-target.ts';
import './platform/wheel.ts';

const page = document.getElementById('root') as HTMLElement;
// Without this mark, the page counts as not started and reloads itself (retry-start.js).
page.dataset.begun = '';
guideScreenReaders(page);
void start();

/** Not at the top level: Safari runs a module with a top-level await only after the page's load event. */
async function start(): Promise<void> {
  const root = createRoot(page);
  const canSpeak = speakStoredLanguage();

  const isFirst = await becomeRunningApp();
  if (!isFirst) {
    await canSpeak;
    await new Promise<void>((resolve) => root.render(<OtherWindowNotice onTakeOver={resolve} />));
    await takeOver();
  }
  // If this window has taken over the app, the other window is reloading the files of the current build.
  // They must not be replaced now.
  await Promise.all([prepareInstalledFiles(isFirst), canSpeak]);
  root.render(<Root />);
}

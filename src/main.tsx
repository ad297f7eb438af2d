import { createRoot } from 'react-dom/client';
import { Root } from './app/App.tsx';
import { OtherWindowNotice } from './app/OtherWindowNotice.tsx';
import { prepareInstalledFiles } from './platform/installed-files.ts';
import { becomeRunningApp, takeOver } from './platform/single-instance.ts';

const root = createRoot(document.getElementById('root') as HTMLElement);

async function start(): Promise<void> {
  await prepareInstalledFiles();
  root.render(<Root />);
}

if (await becomeRunningApp()) await start();
else
  root.render(<OtherWindowNotice onTakeOver={async () => void ((await takeOver()) && start())} />);

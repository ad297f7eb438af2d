import { createRoot } from 'react-dom/client';
import { Root } from './app/App.tsx';
import { OtherWindowNotice } from './app/OtherWindowNotice.tsx';
import { prepareInstalledFiles } from './platform/installed-files.ts';
import { guideScreenReaders } from './platform/screen-reader.ts';
import { becomeRunningApp, takeOver } from './platform/single-instance.ts';

const page = document.getElementById('root') as HTMLElement;
guideScreenReaders(page);
const root = createRoot(page);

if (!(await becomeRunningApp())) {
  await new Promise<void>((resolve) => root.render(<OtherWindowNotice onTakeOver={resolve} />));
  await takeOver();
}
await prepareInstalledFiles();
root.render(<Root />);

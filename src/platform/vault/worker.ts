import type { Biometric, EntryPrompt } from '../biometric/biometric.ts';
import { privateFiles } from '../storage/files.ts';
import { indexedDbTable } from '../storage/table.ts';
import { answerFrom, openChannel, type Port, remoteGroup } from './channel.ts';
import { createVault } from './vault.ts';

/** The vault runs in this worker, so the seed isn't in the page's memory. Only the page can ask the user. */
const page = openChannel(globalThis as unknown as Port, (operation, args) =>
  answer(operation, args),
);

const answer = answerFrom(
  createVault({
    table: indexedDbTable('dadu-vault'),
    files: privateFiles('dadu-vault-'),
    biometric: remoteGroup<Biometric>(page.call, 'biometric'),
    entryPrompt: remoteGroup<EntryPrompt>(page.call, 'entryPrompt'),
    // After the pending answers have been sent.
    onSessionEnd: () => setTimeout(() => void page.call('worker.end', []), 0),
  }),
);

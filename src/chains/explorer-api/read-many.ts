import { ExplorerRefusal } from './client.ts';

/** After so many requests in a row without any answer the others aren't worth their time. */
const MISSES_TO_GIVE_UP = 2;

/**
 * Runs the reads of many chains, and drops the rest once the service is out of reach. Gives those that
 * have failed.
 */
export async function readMany<Task>(
  tasks: readonly Task[],
  read: (task: Task, isWanted: () => boolean) => Promise<void>,
): Promise<readonly Task[]> {
  const failed: Task[] = [];
  let misses = 0;
  let isGone = false;
  const run = async (task: Task) => {
    try {
      await read(task, () => !isGone);
      misses = 0;
    } catch (error) {
      failed.push(task);
      misses = error instanceof ExplorerRefusal ? 0 : misses + 1;
      isGone ||= misses === MISSES_TO_GIVE_UP;
    }
  };
  await Promise.all(tasks.map(run));
  return failed;
}

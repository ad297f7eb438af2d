import { ExplorerRefusal } from './client.ts';

/** After this many unanswered requests in a row, the remaining ones are dropped. */
const MISSES_TO_GIVE_UP = 2;

/**
 * Runs requests for many chains. If the service can't be reached, the remaining ones are dropped. Returns
 * the failed tasks.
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

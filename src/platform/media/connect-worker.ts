import { answerFrom, openChannel, type Port, remoteGroup } from '../vault/channel.ts';

export type Connection<Work extends object> = {
  /** The worker's functions, which can be called like local ones. */
  readonly work: Work;
  /** Also false after the worker has crashed. */
  isOpen(): boolean;
  /** Ends the worker. Calls that are still running reject. */
  close(): void;
};

export function connectWorker<Work extends object>(worker: Worker): Connection<Work> {
  const channel = openChannel(worker, answerFrom({}));
  let isOpen = true;
  function close(): void {
    isOpen = false;
    worker.terminate();
    for (const { reject } of channel.close()) reject(new Error('worker: closed'));
  }
  worker.addEventListener('error', close);
  return {
    work: remoteGroup<Work>(
      (operation, args) =>
        isOpen ? channel.call(operation, args) : Promise.reject(new Error('worker: closed')),
      'work',
    ),
    isOpen: () => isOpen,
    close,
  };
}

/** For use in the worker: makes these functions callable from the page. */
export function serveWork(work: object): void {
  openChannel(globalThis as unknown as Port, answerFrom({ work }));
}

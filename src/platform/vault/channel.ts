import { isNoRoom, NO_ROOM } from '../storage/no-room.ts';

/** One end of a message port, as a worker and its page see each other. */
export type Port = {
  postMessage(message: unknown): void;
  addEventListener(type: 'message', listener: (event: { readonly data: unknown }) => void): void;
};

/** Runs an operation by its name, for example "core.nostrSign". */
export type Call = (operation: string, args: readonly unknown[]) => Promise<unknown>;

export type Channel = {
  readonly call: Call;
  /** Ends the channel. The caller has to settle the calls that are still waiting. */
  close(): readonly WaitingCall[];
};

export type WaitingCall = {
  readonly operation: string;
  readonly args: readonly unknown[];
  resolve(value: unknown): void;
  reject(error: Error): void;
};

type Message =
  | { readonly id: number; readonly operation: string; readonly args: readonly unknown[] }
  | { readonly id: number; readonly value: unknown }
  | { readonly id: number; readonly error: string };

/** Calls in both directions over one port. Each side runs what its `answer` allows. */
export function openChannel(port: Port, answer: Call): Channel {
  const waiting = new Map<number, WaitingCall>();
  let lastId = 0;

  port.addEventListener('message', ({ data }) => {
    const message = data as Message;
    if ('operation' in message) return void run(message.id, message.operation, message.args);
    const call = waiting.get(message.id);
    waiting.delete(message.id);
    if ('error' in message) call?.reject(new Error(message.error));
    else call?.resolve(message.value);
  });

  async function run(id: number, operation: string, args: readonly unknown[]): Promise<void> {
    try {
      port.postMessage({ id, value: await answer(operation, args) });
    } catch (error) {
      port.postMessage({ id, error: describe(error) });
    }
  }

  return {
    call: (operation, args) =>
      new Promise((resolve, reject) => {
        lastId += 1;
        port.postMessage({ id: lastId, operation, args });
        waiting.set(lastId, { operation, args, resolve, reject });
      }),
    close() {
      const calls = [...waiting.values()];
      waiting.clear();
      return calls;
    },
  };
}

/** When the storage is full, some browsers throw an error without a message. */
function describe(error: unknown): string {
  if (isNoRoom(error)) return NO_ROOM;
  return error instanceof Error ? error.message : String(error);
}

/** Runs calls by name on groups of functions. Inherited properties can't be called. */
export function answerFrom(groups: Readonly<Record<string, object>>): Call {
  return async (operation, args) => {
    const [group = '', name = ''] = operation.split('.');
    const functions = Object.hasOwn(groups, group) ? (groups[group] as Functions) : {};
    const run = Object.hasOwn(functions, name) ? functions[name] : undefined;
    if (!run) throw new Error(`${operation} is not an operation`);
    return run(...args);
  };
}

type Functions = Readonly<Record<string, (...args: readonly unknown[]) => unknown>>;

/** A proxy for a group of functions on the other side. */
export function remoteGroup<Group extends object>(call: Call, group: string): Group {
  const known: Record<string, unknown> = {};
  return new Proxy(known, {
    get(_, name) {
      // `await` reads `then` to see whether the group is a promise.
      if (typeof name !== 'string' || name === 'then') return undefined;
      known[name] ??= (...args: readonly unknown[]) => call(`${group}.${name}`, args);
      return known[name];
    },
  }) as Group;
}

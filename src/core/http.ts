import { httpRequest } from '../platform/http.ts';
import { recordNetSuccess, recordSweepFailure, reportSilence } from './connectivity.ts';
import { firstGood } from './first-good.ts';
import { createPace, type Pace, pause } from './pace.ts';

export type FetchOptions = {
  /** Base URLs of equivalent services, the preferred one first. */
  readonly hosts: readonly string[];
  /** Appended to the host unchanged; "/" means that the host is already the whole URL. */
  readonly path: string;
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string | Uint8Array<ArrayBuffer>;
  /** Time limit of one attempt, including the body of the answer. */
  readonly timeoutMs?: number;
  /** How many more attempts the same host gets after the first one. */
  readonly retries?: number;
  /** Pause before the first retry. It doubles with each further retry (exponential backoff). */
  readonly backoffMs?: number;
  /** If above 0, requests to the same host run one at a time and start at least this far apart. */
  readonly minSpacingMs?: number;
  /** After a failure, the host is asked after all others for this time. */
  readonly cooldownMs?: number;
  /** Ask all hosts at the same time and take the first good answer. */
  readonly raceHosts?: boolean;
  /**
   * Tells whether an answer has the expected form. With it, a read fails over quickly: when a host fails,
   * is silent or gives an answer of another form, the next host is asked at once, and the first one is
   * asked last for a while. Retries begin only after all hosts have failed.
   */
  readonly isAnswer?: (value: unknown) => boolean;
  /** Treat an empty 2xx answer as a success without a value. */
  readonly emptyAsUndefined?: boolean;
  /**
   * The request only tests whether the phone is online. Without an answer it doesn't call `reportSilence`,
   * which would start another test.
   */
  readonly isProbe?: boolean;
};

export class HttpError extends Error {
  override readonly name = 'HttpError';
  readonly status: number;
  readonly body: string;

  constructor(status: number, body: string) {
    super(`HTTP ${status}: ${body.slice(0, EXCERPT_LENGTH)}`);
    this.status = status;
    this.body = body;
  }
}

type Answer = {
  readonly status: number;
  readonly body: string;
  readonly retryAfterMs: number | undefined;
};
type Read<T> = (body: string) => T;
type Outcome<T> =
  | { readonly isOk: true; readonly value: T }
  | {
      readonly isOk: false;
      readonly error: unknown;
      readonly wasAnswered: boolean;
      /** True if another attempt on the same host would fail in the same way. */
      readonly isFinal: boolean;
      readonly retryAfterMs?: number | undefined;
    };

const EXCERPT_LENGTH = 120;
const LONGEST_RETRY_AFTER_MS = 30_000;

/** By host: the time in ms until which it is asked after all others. */
const coolingUntil = new Map<string, number>();
/** By host: its requests with `minSpacingMs`. The tail is the newest one. */
const queues = new Map<string, { tail: Promise<unknown>; readonly takeTurn: Pace }>();

/**
 * The parsed JSON of the first host that gives a good answer. If all fail, it rejects with the last error.
 */
export function fetchJson(options: FetchOptions): Promise<unknown> {
  const { emptyAsUndefined, isAnswer = () => true } = options;
  return request(options, (body) => {
    if (body === '' && emptyAsUndefined) return undefined;
    const value = readJson(body);
    if (!isAnswer(value)) throw new Error(`unexpected answer: ${body.slice(0, EXCERPT_LENGTH)}`);
    return value;
  });
}

/** Like `fetchJson`, but returns the body as text. */
export function fetchText(
  options: Omit<FetchOptions, 'emptyAsUndefined' | 'isAnswer'>,
): Promise<string> {
  return request(options, (body) => body);
}

function readJson(body: string): unknown {
  try {
    return JSON.parse(body);
  } catch {
    throw new Error(`non-JSON response: ${body.slice(0, EXCERPT_LENGTH)}`);
  }
}

async function request<T>(options: FetchOptions, read: Read<T>): Promise<T> {
  const { hosts, raceHosts = false, minSpacingMs = 0, method = 'GET', isAnswer } = options;
  if (hosts.length === 0) throw new Error('net: no hosts');
  const canRace = hosts.length > 1 && minSpacingMs <= 0 && method === 'GET';
  if (raceHosts && canRace) return race(options, read);
  return isAnswer ? hurry(options, read) : sweep(options, read);
}

/** Asks one host after the other, each with all its retries. */
async function sweep<T>(options: FetchOptions, read: Read<T>): Promise<T> {
  const { retries = 0, backoffMs = 600, cooldownMs = 60_000, isProbe = false } = options;
  const hosts = inOrder(options.hosts);
  let wasAnswered = false;
  let error: unknown;
  for (const [index, host] of hosts.entries()) {
    for (let retry = 0; ; retry += 1) {
      const outcome = await ask(host, options, read);
      if (outcome.isOk) {
        recordNetSuccess();
        return outcome.value;
      }
      error = outcome.error;
      wasAnswered ||= outcome.wasAnswered;
      if (outcome.isFinal || retry >= retries) break;
      await pause(outcome.retryAfterMs ?? backoffMs * 2 ** retry);
    }
    if (index < hosts.length - 1) coolingUntil.set(host, Date.now() + cooldownMs);
  }
  recordSweepFailure(hosts.length, wasAnswered);
  if (!wasAnswered && !isProbe) reportSilence();
  throw error;
}

/** Quick fail-over for reads with `isAnswer`: every host is asked once before any host is asked again. */
async function hurry<T>(options: FetchOptions, read: Read<T>): Promise<T> {
  const { retries = 0, backoffMs = 600, cooldownMs = 60_000 } = options;
  const isOneOfSeveral = options.hosts.length > 1;
  let wasAnswered = false;
  let hosts = inOrder(options.hosts);
  // On a slow connection several hosts are sending the same answer. One is enough.
  const others = new AbortController();
  for (let retry = 0; ; retry += 1) {
    const failures: { host: string; retryAfterMs: number | undefined }[] = [];
    const sources = hosts.map((host) => async () => {
      const outcome = await ask(host, options, read, others.signal);
      if (outcome.isOk) return outcome.value;
      wasAnswered ||= outcome.wasAnswered;
      if (!outcome.isFinal) failures.push({ host, retryAfterMs: outcome.retryAfterMs });
      throw outcome.error;
    });
    const coolDown = (index: number) =>
      isOneOfSeveral &&
      !others.signal.aborted &&
      coolingUntil.set(hosts[index] ?? '', Date.now() + cooldownMs);
    try {
      const value = await firstGood(sources, coolDown);
      others.abort();
      recordNetSuccess();
      return value;
    } catch (error) {
      if (retry >= retries || failures.length === 0) {
        if (!wasAnswered) reportSilence();
        throw error;
      }
    }
    const backOffMs = backoffMs * 2 ** retry;
    await pause(Math.min(...failures.map(({ retryAfterMs = backOffMs }) => retryAfterMs)));
    hosts = failures.map(({ host }) => host);
  }
}

/** Asks all hosts at the same time, without retries. */
function race<T>(options: FetchOptions, read: Read<T>): Promise<T> {
  const { hosts } = options;
  let left = hosts.length;
  let wasAnswered = false;
  return new Promise((resolve, reject) => {
    const settle = (outcome: Outcome<T>) => {
      if (outcome.isOk) {
        resolve(outcome.value);
        recordNetSuccess();
        return;
      }
      left -= 1;
      wasAnswered ||= outcome.error instanceof HttpError;
      if (left > 0) return;
      reject(outcome.error);
      recordSweepFailure(hosts.length, wasAnswered);
    };
    for (const host of hosts) void ask(host, options, read).then(settle);
  });
}

/** Sorts equivalent hosts so that those with recent failures come last. */
export function inOrder(hosts: readonly string[]): readonly string[] {
  const now = Date.now();
  const isCooling = (host: string) => (coolingUntil.get(host) ?? 0) > now;
  return [...hosts.filter((host) => !isCooling(host)), ...hosts.filter(isCooling)];
}

/** Puts a host last for a while although it answers, because its answers are wrong. */
export const askLast = (host: string, forMs: number): void =>
  void coolingUntil.set(host, Date.now() + forMs);

/** Runs a request that asks the first of these hosts last, to get a second opinion from another host. */
export async function withOtherFirst<T>(
  hosts: readonly string[],
  ask: () => Promise<T>,
): Promise<T> {
  const before = hosts.map((host) => [host, coolingUntil.get(host) ?? 0] as const);
  const [first] = inOrder(hosts);
  for (const host of hosts) askLast(host, host === first ? 60_000 : 0);
  try {
    return await ask();
  } finally {
    for (const [host, until] of before) coolingUntil.set(host, until);
  }
}

/** One attempt on one host. It never rejects. */
async function ask<T>(
  host: string,
  options: FetchOptions,
  read: Read<T>,
  cancel?: AbortSignal,
): Promise<Outcome<T>> {
  let answer: Answer;
  try {
    answer = await inTurn(host, options.minSpacingMs ?? 0, () => send(host, options, cancel));
  } catch (error) {
    return { isOk: false, error, wasAnswered: false, isFinal: false };
  }
  const { status, body, retryAfterMs } = answer;
  if (status < 200 || status > 299) {
    const isFinal = status !== 429 && status < 500;
    const error = new HttpError(status, body);
    return { isOk: false, error, wasAnswered: true, isFinal, retryAfterMs };
  }
  try {
    return { isOk: true, value: read(body) };
  } catch (error) {
    return { isOk: false, error, wasAnswered: true, isFinal: false };
  }
}

async function send(host: string, options: FetchOptions, cancel?: AbortSignal): Promise<Answer> {
  const { path, method = 'GET', headers, body, timeoutMs = 10_000 } = options;
  const url = path === '/' ? host : host + path;
  // The request may have waited for its turn.
  cancel?.throwIfAborted();
  const controller = new AbortController();
  const { signal } = controller;
  const abort = () => controller.abort();
  const timer = setTimeout(abort, timeoutMs);
  // `AbortSignal.any` is missing in Firefox 115 and Safari 17.
  cancel?.addEventListener('abort', abort);
  try {
    const response = await httpRequest(url, { method, headers, body, signal });
    return {
      status: response.status,
      body: await response.text(),
      retryAfterMs: readRetryAfter(response.headers.get('retry-after')),
    };
  } finally {
    clearTimeout(timer);
    cancel?.removeEventListener('abort', abort);
  }
}

/** Reads a Retry-After header, which holds seconds or a date. For a date the longest pause is taken. */
function readRetryAfter(header: string | null): number | undefined {
  if (!header) return undefined;
  const seconds = Number(header);
  return seconds >= 0 ? Math.min(seconds * 1000, LONGEST_RETRY_AFTER_MS) : LONGEST_RETRY_AFTER_MS;
}

function inTurn<T>(host: string, minSpacingMs: number, run: () => Promise<T>): Promise<T> {
  if (minSpacingMs <= 0) return run();
  const queue = queues.get(host) ?? { tail: Promise.resolve(), takeTurn: createPace() };
  queues.set(host, queue);
  const turn = queue.tail.then(() => queue.takeTurn(minSpacingMs)).then(run);
  queue.tail = turn.catch(() => {});
  return turn;
}

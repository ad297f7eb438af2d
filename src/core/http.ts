import { httpRequest } from '../platform/http.ts';
import { recordNetSuccess, recordSweepFailure, reportSilence } from './connectivity.ts';
import { firstGood } from './first-good.ts';
import { createPace, type Pace, pause } from './pace.ts';

export type FetchOptions = {
  /** Base URLs of equivalent services, the preferred one first. */
  readonly hosts: readonly string[];
  /** Appended to the host as it is; "/" means that the host is the whole URL. */
  readonly path: string;
  readonly method?: string;
  readonly headers?: Readonly<Record<string, string>>;
  readonly body?: string | Uint8Array<ArrayBuffer>;
  /** Limit of one attempt, up to the last byte of the answer. */
  readonly timeoutMs?: number;
  /** Further attempts on the same host after the first. */
  readonly retries?: number;
  /** Pause before the first retry; it doubles with each further one. */
  readonly backoffMs?: number;
  /** Above 0, requests to one host run one at a time and start at least this far apart. */
  readonly minSpacingMs?: number;
  /** How long a host that failed is asked last. */
  readonly cooldownMs?: number;
  /** Ask all hosts at once and take the first good answer. */
  readonly raceHosts?: boolean;
  /**
   * For reads, which nobody should wait for: whatever keeps a host from giving an answer of this form,
   * the next one is asked at once, or beside a host that is silent, and this one is asked last for a
   * while. Retries begin only once all have failed.
   */
  readonly isAnswer?: (value: unknown) => boolean;
  /** An empty 2xx answer is a success without a value. */
  readonly emptyAsUndefined?: boolean;
  /** Asks only whether there is a network: a silent host is no reason to ask the others once more. */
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
      /** Asking this host again would give the same. */
      readonly isFinal: boolean;
      readonly retryAfterMs?: number | undefined;
    };

const EXCERPT_LENGTH = 120;
const LONGEST_RETRY_AFTER_MS = 30_000;

/** By host: until when it is asked last, in ms. */
const coolingUntil = new Map<string, number>();
/** By host: its spaced requests, the newest at the tail. */
const queues = new Map<string, { tail: Promise<unknown>; readonly takeTurn: Pace }>();

/** The parsed answer of the first host that gives a good one; else the last failure. */
export function fetchJson(options: FetchOptions): Promise<unknown> {
  const { emptyAsUndefined, isAnswer = () => true } = options;
  return request(options, (body) => {
    if (body === '' && emptyAsUndefined) return undefined;
    const value = readJson(body);
    if (!isAnswer(value)) throw new Error(`unexpected answer: ${body.slice(0, EXCERPT_LENGTH)}`);
    return value;
  });
}

/** Like `fetchJson`, for an answer that is taken as it is. */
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

/** One host after the other, each with all its retries. */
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

/** See `isAnswer`: all hosts get a chance before any is asked again. */
async function hurry<T>(options: FetchOptions, read: Read<T>): Promise<T> {
  const { retries = 0, backoffMs = 600, cooldownMs = 60_000 } = options;
  const isOneOfSeveral = options.hosts.length > 1;
  let wasAnswered = false;
  let hosts = inOrder(options.hosts);
  for (let retry = 0; ; retry += 1) {
    const failures: { host: string; retryAfterMs: number | undefined }[] = [];
    const sources = hosts.map((host) => async () => {
      const outcome = await ask(host, options, read);
      if (outcome.isOk) return outcome.value;
      wasAnswered ||= outcome.wasAnswered;
      if (!outcome.isFinal) failures.push({ host, retryAfterMs: outcome.retryAfterMs });
      throw outcome.error;
    });
    const coolDown = (index: number) =>
      isOneOfSeveral && coolingUntil.set(hosts[index] ?? '', Date.now() + cooldownMs);
    try {
      const value = await firstGood(sources, coolDown);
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

/** All hosts at once, each a single time. */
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

/** Equivalent hosts in the order in which they are asked: those that gave trouble lately come last. */
export function inOrder(hosts: readonly string[]): readonly string[] {
  const now = Date.now();
  const isCooling = (host: string) => (coolingUntil.get(host) ?? 0) > now;
  return [...hosts.filter((host) => !isCooling(host)), ...hosts.filter(isCooling)];
}

/** For a host that answers, and can't be believed for now. */
export const askLast = (host: string, forMs: number): void =>
  void coolingUntil.set(host, Date.now() + forMs);

/** For a second opinion: meanwhile the first of these hosts is asked last. */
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

/** One attempt on one host; never rejects. */
async function ask<T>(host: string, options: FetchOptions, read: Read<T>): Promise<Outcome<T>> {
  let answer: Answer;
  try {
    answer = await inTurn(host, options.minSpacingMs ?? 0, () => send(host, options));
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

async function send(host: string, options: FetchOptions): Promise<Answer> {
  const { path, method = 'GET', headers, body, timeoutMs = 10_000 } = options;
  const url = path === '/' ? host : host + path;
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeoutMs);
  try {
    const response = await httpRequest(url, { method, headers, body, signal: abort.signal });
    return {
      status: response.status,
      body: await response.text(),
      retryAfterMs: readRetryAfter(response.headers.get('retry-after')),
    };
  } finally {
    clearTimeout(timer);
  }
}

/** The header holds seconds or a date; a date counts as the longest pause. */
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

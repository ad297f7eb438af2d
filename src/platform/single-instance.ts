import { joinKeyStore, takeOverKeyStore } from './key-store.ts';

const NAME = 'dadu-app';
/** A page that is being reloaded releases its lock a moment later. */
const RELOAD_GRACE_MS = 800;
const QUERY_LIMIT_MS = 2000;
/** The longest wait for another window to close the app. A window that hangs can't do that itself. */
const LEAVE_LIMIT_MS = 3000;

let leave: () => Promise<void> = async () => {};

/** Only one window runs the app at a time. Returns true if it is this one. */
export async function becomeRunningApp(): Promise<boolean> {
  if (!(await hasLocks())) return true;
  if (sessionStorage.getItem(NAME)) {
    // Another window has just taken over the app. When it reloads, this window must not take the lock back.
    sessionStorage.removeItem(NAME);
    return false;
  }
  const isRunningApp = await waitForLock(RELOAD_GRACE_MS);
  if (isRunningApp) joinKeyStore();
  return isRunningApp;
}

/** Takes over the app from another window, which then shows a notice instead. */
export async function takeOver(): Promise<void> {
  const channel = new BroadcastChannel(NAME);
  channel.postMessage('leave');
  if (!(await waitForLock(LEAVE_LIMIT_MS))) await holdLock({ steal: true });
  channel.close();
  // If the storage can't be written, the app still starts, and then shows the error.
  await takeOverKeyStore().catch(() => {});
}

/** Sets the function that runs before another window takes over. It ends the wallet session. */
export function setLeaveHandler(handler: () => Promise<void>): void {
  leave = handler;
}

/**
 * False if the browser refuses locks, as it does if it may store nothing for the app. A slow answer counts
 * as true.
 */
async function hasLocks(): Promise<boolean> {
  try {
    const limit = new Promise((resolve) => setTimeout(resolve, QUERY_LIMIT_MS));
    await Promise.race([navigator.locks.query(), limit]);
    return true;
  } catch {
    return false;
  }
}

/**
 * Waits for the lock, and returns false if another window still has it after this time. On a busy page the
 * timer may run before the page learns that it got the lock. The browser answers requests in order, so the
 * answer to one more request proves that the first answer has arrived.
 */
function waitForLock(limitMs: number): Promise<boolean> {
  const wait = new AbortController();
  const timer = setTimeout(async () => {
    await navigator.locks.request(NAME, { ifAvailable: true }, () => {}).catch(() => {});
    wait.abort(); // has no effect on a lock that was granted
  }, limitMs);
  return holdLock({ signal: wait.signal }).finally(() => clearTimeout(timer));
}

function holdLock(options: LockOptions): Promise<boolean> {
  return new Promise((resolve) => {
    let isHeld = false;
    navigator.locks
      .request(NAME, options, () => {
        isHeld = true;
        new BroadcastChannel(NAME).onmessage = () => void makeWay();
        resolve(true);
        return new Promise(() => {}); // keeps the lock until the page closes
      })
      .catch(() => (isHeld ? makeWay() : resolve(false)));
  });
}

async function makeWay(): Promise<void> {
  sessionStorage.setItem(NAME, 'replaced');
  await leave().catch(() => {});
  window.location.reload();
}

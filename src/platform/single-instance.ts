import { joinKeyStore, takeOverKeyStore } from './key-store.ts';

const NAME = 'dadu-app';
/** A page that is being reloaded gives its lock back only a moment later. */
const RELOAD_GRACE_MS = 800;
const QUERY_LIMIT_MS = 2000;
/** A window that hangs can't leave by itself. */
const LEAVE_LIMIT_MS = 3000;

let leave: () => Promise<void> = async () => {};

/** A phone runs one copy of an app. True when this window is the one. */
export async function becomeRunningApp(): Promise<boolean> {
  if (!(await hasLocks())) return true;
  if (sessionStorage.getItem(NAME)) {
    // This window has just made way for another one: it must not come first when that one reloads.
    sessionStorage.removeItem(NAME);
    return false;
  }
  const isRunningApp = await waitForLock(RELOAD_GRACE_MS);
  if (isRunningApp) joinKeyStore();
  return isRunningApp;
}

/** Takes the place of the app in another window, which then shows the notice instead. */
export async function takeOver(): Promise<void> {
  const channel = new BroadcastChannel(NAME);
  channel.postMessage('leave');
  if (!(await waitForLock(LEAVE_LIMIT_MS))) await holdLock({ steal: true });
  channel.close();
  // Where the storage can't be written, the app starts all the same and says so.
  await takeOverKeyStore().catch(() => {});
}

/** What the app does before another window takes its place: it ends the wallet session. */
export function setLeaveHandler(handler: () => Promise<void>): void {
  leave = handler;
}

/** A browser that may keep nothing for the app refuses locks too. One that is slow to answer has them. */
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
 * False when another window still has the lock after this time. A page that was busy finds its time-out
 * ahead of a lock that it got long ago. The browser answers in turn: after one more question, which it
 * refuses, it is known whether the lock has come.
 */
function waitForLock(limitMs: number): Promise<boolean> {
  const wait = new AbortController();
  const timer = setTimeout(async () => {
    await navigator.locks.request(NAME, { ifAvailable: true }, () => {}).catch(() => {});
    wait.abort(); // nothing happens to a lock that is held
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
        return new Promise(() => {}); // held for as long as the page lives
      })
      .catch(() => (isHeld ? makeWay() : resolve(false)));
  });
}

async function makeWay(): Promise<void> {
  sessionStorage.setItem(NAME, 'replaced');
  await leave().catch(() => {});
  window.location.reload();
}

const LOCK = 'dadu-app';
/** A page that is being reloaded gives its lock back only a moment later. */
const RELOAD_GRACE_MS = 800;

let leave: () => Promise<void> = async () => {};

/** A phone runs one copy of an app. True when this window is the one. */
export async function becomeRunningApp(): Promise<boolean> {
  if (!navigator.locks) return true;
  return holdLock({ signal: AbortSignal.timeout(RELOAD_GRACE_MS) });
}

/** Takes the place of the app in another window, which then shows the notice instead. */
export const takeOver = (): Promise<boolean> => holdLock({ steal: true });

/** What the app does before another window takes its place: it ends the wallet session. */
export function setLeaveHandler(handler: () => Promise<void>): void {
  leave = handler;
}

function holdLock(options: LockOptions): Promise<boolean> {
  return new Promise((resolve) => {
    let isHeld = false;
    navigator.locks
      .request(LOCK, options, () => {
        isHeld = true;
        resolve(true);
        return new Promise(() => {}); // held for as long as the page lives
      })
      .catch(async () => {
        if (!isHeld) return resolve(false);
        await leave().catch(() => {});
        window.location.reload();
      });
  });
}

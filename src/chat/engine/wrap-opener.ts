import type { ChatCrypto } from '../../core/nostr/chat-signer.ts';
import type { NostrEvent } from '../../core/nostr/events.ts';
import { lifeSecOf, type UnwrappedDm, unwrapGiftWrap } from '../../core/nostr/gift-wrap.ts';
import type { HandledWrap } from '../incoming.ts';
import { createOpeningCrypto, type OpeningCrypto, WalletLocked } from './opening-crypto.ts';

/**
 * The result for a gift wrap. "known": it was handled before. "forged": its signature is wrong, and it counts
 * as never seen. "dropped": it wasn't kept, for example for lack of room, and has to be requested again.
 */
export type Outcome = 'filed' | 'refused' | 'known' | 'forged' | 'dropped';

export type Filing = {
  readonly isHandled: (wrapId: string) => boolean;
  /** Files opened wraps in one step. Returns for each whether the store accepted it. */
  readonly file: (wraps: readonly HandledWrap[]) => readonly boolean[];
  /** Called when a new message has arrived that can't be opened, because the wallet is locked. */
  readonly onHeld: () => void;
};

type Job = {
  readonly id: string;
  /**
   * The copies of the wrap, by their source. Copies with the same id can differ only in the signature. If
   * one relay sends a forged copy, those of the others still count.
   */
  readonly wraps: Map<string, NostrEvent>;
  readonly characters: number;
  readonly hadWaited: boolean;
  readonly cameAt: number;
  readonly settle: ((outcome: Outcome) => void)[];
};

type Opened = { readonly job: Job; readonly wrap: HandledWrap };

const AT_ONCE = 8;
const BATCH = 10;
const MOST_WAITING = 5000;
const MOST_CHARACTERS = 64 * 1024 * 1024;
/**
 * A wrap that waited here longer than this, because the wallet was locked or busy, no longer counts as
 * live.
 */
const WAIT_MS = 5000;

/** Opens gift wraps while the wallet is open, and keeps them while it is locked. */
export class WrapOpener {
  private readonly filing: Filing;
  /** All unfinished wraps, by id. */
  private readonly jobs = new Map<string, Job>();
  /** The wraps that aren't being opened yet. */
  private waiting: Job[] = [];
  private opened: Opened[] = [];
  private signer: ChatCrypto | null = null;
  private crypto: OpeningCrypto | null = null;
  private running = 0;
  private characters = 0;

  constructor(filing: Filing) {
    this.filing = filing;
  }

  isCopy({ id, sig }: NostrEvent): boolean {
    const known = this.jobs.get(id)?.wraps.values() ?? [];
    return this.filing.isHandled(id) || [...known].some((wrap) => wrap.sig === sig);
  }

  /**
   * Opens a wrap. The source is a relay or another phone. Unless the wrap is a copy, the caller has checked
   * its id against the content.
   */
  open(wrap: NostrEvent, source: string, hadWaited: boolean): Promise<Outcome> {
    if (this.filing.isHandled(wrap.id)) return Promise.resolve('known');
    const known = this.jobs.get(wrap.id);
    if (known) {
      if (!this.isCopy(wrap) && !known.wraps.has(source)) known.wraps.set(source, wrap);
      return new Promise((resolve) => known.settle.push(resolve));
    }
    const isFull = this.jobs.size >= MOST_WAITING || this.characters >= MOST_CHARACTERS;
    if (isFull) return Promise.resolve('dropped');
    return new Promise((resolve) => {
      const job: Job = {
        id: wrap.id,
        wraps: new Map([[source, wrap]]),
        characters: wrap.content.length,
        hadWaited,
        cameAt: Date.now(),
        settle: [resolve],
      };
      this.jobs.set(job.id, job);
      this.characters += job.characters;
      this.waiting.push(job);
      // Only messages are announced, and these have no expiry. WebRTC signals and notes from the user's
      // other phones have one.
      if (!this.signer && lifeSecOf(wrap) === undefined) this.filing.onHeld();
      this.work();
    });
  }

  /** Called when the wallet was opened. */
  resume(signer: ChatCrypto): void {
    this.signer = signer;
    this.crypto = null;
    this.work();
  }

  /** Called when the wallet was locked. */
  pause(): void {
    this.signer = null;
    this.crypto = null;
    this.fileOpened();
  }

  /** Drops all wraps, so that they aren't filed for the next owner. */
  clear(): void {
    const jobs = [...this.jobs.values()];
    this.jobs.clear();
    this.waiting = [];
    this.opened = [];
    this.characters = 0;
    for (const job of jobs) settle(job, 'dropped');
  }

  private work(): void {
    while (this.signer && this.running < AT_ONCE) {
      const job = this.waiting.shift();
      if (!job) break;
      this.crypto ??= createOpeningCrypto(this.signer);
      this.running += 1;
      void this.run(job, this.crypto);
    }
    // The cached shared secrets must not stay in memory.
    if (this.jobs.size === 0) this.crypto = null;
  }

  private async run(job: Job, crypto: OpeningCrypto): Promise<void> {
    const result = await openJob(job, crypto);
    this.running -= 1;
    if (this.jobs.get(job.id) === job) {
      if (result === 'locked') {
        this.waiting.unshift(job);
        // The wallet may have been opened again meanwhile.
        if (this.crypto === crypto) this.pause();
      } else if (result === 'forged') this.finish(job, 'forged');
      else {
        const [source] = job.wraps.keys();
        const wrap = { id: job.id, dm: result, hadWaited: !cameNow(job), source };
        this.opened.push({ job, wrap });
      }
    }
    const isBatch = this.opened.length >= BATCH || this.waiting.length === 0 || !this.signer;
    if (isBatch) this.fileOpened();
    this.work();
  }

  private fileOpened(): void {
    const opened = this.opened;
    if (opened.length === 0) return;
    this.opened = [];
    const taken = this.filing.file(opened.map(({ wrap }) => wrap));
    for (const [at, { job }] of opened.entries()) this.finish(job, taken[at] ? 'filed' : 'refused');
  }

  private finish(job: Job, outcome: Outcome): void {
    this.jobs.delete(job.id);
    this.characters -= job.characters;
    settle(job, outcome);
  }
}

/** Opens a wrap; null if it holds no message for the user. */
async function openJob(
  { wraps }: Job,
  crypto: OpeningCrypto,
): Promise<UnwrappedDm | null | 'forged' | 'locked'> {
  try {
    // Copies may be added while one is being checked.
    for (const wrap of wraps.values()) {
      if (!(await crypto.verify(wrap.pubkey, wrap.id, wrap.sig))) continue;
      return await unwrapGiftWrap(crypto, wrap);
    }
    return 'forged';
  } catch (error) {
    return error instanceof WalletLocked ? 'locked' : null;
  }
}

const cameNow = ({ hadWaited, cameAt }: Job): boolean =>
  !hadWaited && Date.now() - cameAt <= WAIT_MS;

function settle(job: Job, outcome: Outcome): void {
  for (const tell of job.settle) tell(outcome);
}

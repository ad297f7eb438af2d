/*
 * Checks the call order and the time limit of both sessions without any bluetooth. Fake timers
 * hold Date.now() still until a test moves it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { buildBatch } from './batch.ts';
import { createHolderSession } from './holder-session.ts';
import { createRelaySession } from './relay-session.ts';
import { SESSION_MS } from './session.ts';

const ID = '0a1b2c3d';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('the sender continues with the first unsent frame, until the time is over', async () => {
  const session = createHolderSession('x'.repeat(60));
  expect(() => session.beginAdvertising(ID)).toThrow('consent first');
  session.grantConsent();
  session.beginAdvertising(ID);
  const frames = session.onOpen(23);
  expect(frames).toHaveLength(4);

  const sent: string[] = [];
  const sendTwo = async (frame: string) => {
    // The third send fails. The index moves only after a send succeeds, so it stays at 2 and the
    // next drive begins with the third frame: nothing is skipped or sent twice.
    if (sent.length === 2) throw new Error('lost');
    sent.push(frame);
  };
  await expect(session.drive(sendTwo)).rejects.toThrow('lost');
  await session.drive(async (frame) => void sent.push(frame));
  expect(sent).toEqual(frames);

  vi.advanceTimersByTime(SESSION_MS);
  // At exactly 60,000 ms nothing remains, yet the session still counts as valid; it expires one
  // millisecond later.
  expect([session.remainingMs(), session.expired()]).toEqual([0, false]);
  vi.advanceTimersByTime(1);
  await expect(session.drive(sendTwo)).rejects.toThrow('session expired');
  expect(session.state.phase).toBe('expired');
});

test('the receiver connects only after its user accepted the offer, and refuses late frames', () => {
  const session = createRelaySession();
  const frames = buildBatch(ID, ['DADU1{}'], 241);
  session.grantConsent();
  session.beginScanning();
  session.offer({ sessionId: ID, count: 1, chars: 7 });
  expect(() => session.onOpen(ID)).toThrow('accept the offer first');
  expect(session.onFrames(frames)).toEqual({ ok: false, reason: 'no_session' });
  session.accept();
  session.onOpen(ID);
  session.beginReceiving();
  expect(session.onFrames(frames)).toEqual({ ok: false, reason: 'parse' });
  vi.advanceTimersByTime(SESSION_MS + 1);
  // The same frames gave 'parse' before. The time is checked ahead of the content, so the reason
  // is now the expiry.
  expect(session.onFrames(frames)).toEqual({ ok: false, reason: 'session_expired' });
});

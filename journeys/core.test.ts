/*
 * Runs the wallet core and the vault lock inside a real browser page, without the app's screens,
 * and checks what they answer. One server is shared by the whole run, while each journey opens its
 * own page and calls functions by name through `call`. A journey first stores a seed, then unlocks
 * it and hands the token it got to later calls. Failures come back as text, so the checks match on
 * words such as "cancel" or "session". Calls that open a dialog are started without `await`,
 * answered with mouse and keyboard, and awaited afterwards.
 */
import { generateKeyPairSync, sign } from 'node:crypto';
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { Transaction } from 'bitcoinjs-lib';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect } from 'vitest';
import { findChromium } from '../scripts/chromium.mjs';
import { memoryFiles } from '../src/platform/storage/files.ts';
import { memoryTable } from '../src/platform/storage/table.ts';
import { createVault } from '../src/platform/vault/vault.ts';
import {
  addBiometric,
  moveVaultClock,
  openBridges,
  openBridgesIn,
  readSeal,
  serveBridges,
} from './core-kit.ts';
import { journey } from './kit.ts';
import { KNOWN_PHRASE } from './steps.ts';

/**
 * Assigned in `beforeAll`, so it may be read only inside hooks and journeys, never while the
 * module loads.
 */
let served: Awaited<ReturnType<typeof serveBridges>>;
beforeAll(async () => {
  served = await serveBridges();
});
// The arrow function delays reading `served` until the hook runs. At registration time it is still
// undefined.
afterAll(() => served.close());

/**
 * The `appStates` bridge is left out because it is an array and not a set of functions; it is read
 * with `page.evaluate` directly.
 */
type Bridge = 'core' | 'lock';

/** Calls a function of the page's wallet core or vault lock. A rejection is returned as text. */
const call = (page: Page, bridge: Bridge, name: string, ...args: readonly unknown[]) =>
  page.evaluate(
    async ([bridge, name, args]) => {
      // This function runs in the page and can't see variables of this module, so the names and
      // arguments travel as one serialised tuple.
      const operations = window.bridges[bridge] as unknown as Record<string, Operation>;
      // A rejection becomes a normal text result, so a call that is left pending can fail without
      // an unhandled rejection. If the name doesn't exist, `?.` skips the whole chain, `catch`
      // included, and the result is undefined. The cast to string is only nominal: booleans and
      // objects come through as they are.
      return operations[name]?.(...args).catch((error: Error) => `rejected: ${error.message}`);
    },
    [bridge, name, args] as const,
  ) as Promise<string>;

type Operation = (...args: readonly unknown[]) => Promise<unknown>;

/**
 * 64 hex digits, that is 32 bytes: the length of a transaction ID and of a hash to sign, and it
 * serves as both.
 */
const HASH = 'ab'.repeat(32);
const EVM_ADDRESS = '0x9858EfFD232B4033E47d90003D41EC34EcaEda94';
const BITCOIN_ADDRESS = 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu';
/**
 * One input of 50,000 against one output of 20,000 leaves 30,000 for the fee and the change.
 */
const utxos = [{ txid: HASH, vout: 0, value: 50_000 }];
const outputs = [{ address: BITCOIN_ADDRESS, value: 20_000 }];

/**
 * `primaryType` has to name an entry of `types`, and `message` has to carry the fields listed
 * there.
 */
const typedData = {
  domain: { name: 'Dadu', chainId: 1 },
  types: { Mail: [{ name: 'text', type: 'string' }] },
  primaryType: 'Mail',
  message: { text: 'Hello' },
};

/**
 * The space in `join` keeps the last coin of one line apart from the first of the next; without
 * it, TRON and STELLAR would become one name.
 */
const COINS = [
  'ETHEREUM SOLANA BITCOIN LITECOIN DOGECOIN BITCOINCASH RIPPLE TRON',
  'STELLAR ALGORAND TEZOS POLKADOT TON SUI MONERO',
]
  .join(' ')
  .split(' ');

/**
 * Each entry is a function's name and its arguments after the session token. The token is left out
 * because the page and Node each have their own. Results are compared for equality, so an
 * operation whose answer varies between calls doesn't belong here.
 */
const withSession: readonly (readonly [string, ...unknown[]])[] = [
  ...COINS.map((coin) => ['deriveAddressWithPath', coin, ''] as const),
  ['moneroMnemonic'],
  ['deriveAddress', 'evm', 0],
  ['getExtendedPublicKey', 'BITCOIN', 'BIP84', 'ZPUB', 0],
  [
    'signEvmTransaction',
    0,
    JSON.stringify({
      from: EVM_ADDRESS,
      to: EVM_ADDRESS,
      value: '0x1',
      nonce: 0,
      gas: 21000,
      gasPrice: 1,
    }),
    1,
    '',
  ],
  ['personalSign', 0, 'Hello'],
  ['signTypedDataV4', 0, JSON.stringify(typedData)],
  ['signSolana', 'AQID', ''],
  ['signXrp', '1200', ''],
  ['signTron', '0a02db7f2208', ''],
  ['signEd25519AtPath', "m/44'/148'/0'", 'AQID'],
  ['signEd25519CoinAt', 'POLKADOT', '', 'AQID'],
  ['nostrDerivePubkey'],
  ['nostrEcdh', '79be667ef9dcbbac55a06295ce870b07029bfcdb2dce28d959f2815b16f81798'],
];

const utxoPayment = [
  ...['bitcoin', JSON.stringify(utxos), JSON.stringify(outputs), 500, BITCOIN_ADDRESS, ''],
];

// Two vaults import the same phrase, one in the page and one in this process with storage in
// memory. The same phrase must lead to the same addresses, keys and signatures.
journey('the vault gives the same answers in the browser as in Node', async ({ browser }) => {
  const page = await openBridges(browser, served.address);
  // Every property of this proxy is a function that rejects. The vault can be built without a
  // reader or a dialog, and if an operation did ask for one, it would fail with "not asked"
  // instead of waiting.
  const unused = new Proxy(
    {},
    { get: () => () => Promise.reject(new Error('not asked')) },
  ) as never;
  const here = createVault({
    table: memoryTable(),
    files: memoryFiles(),
    biometric: unused,
    entryPrompt: unused,
  });
  await here.core.importMnemonic(KNOWN_PHRASE);
  expect(await call(page, 'core', 'hasStoredSeed')).toBe(false);
  await call(page, 'core', 'importMnemonic', KNOWN_PHRASE);
  expect(await call(page, 'core', 'hasStoredSeed')).toBe(true);
  const token = await call(page, 'core', 'unlock', 'Dadu App');
  const tokenHere = await here.core.unlock('Dadu App');

  for (const [name, ...args] of withSession) {
    const operation = here.core[name as keyof typeof here.core] as Operation;
    const expected = await operation(tokenHere, ...args);
    // The name stands on both sides so that a failed comparison tells which operation differs.
    expect([name, await call(page, 'core', name, token, ...args)]).toEqual([name, expected]);
  }
  // Each transaction has a random lock time, and so other signatures.
  const readPayment = async (answer: unknown) => {
    const { rawHex } = (await answer) as { readonly rawHex: string };
    // Only the parts that both sides must share are kept: which coins are spent, and the outputs.
    // Input scripts and witnesses are dropped, as they hold the signatures.
    const { ins, outs } = Transaction.fromHex(rawHex);
    return { ins: ins.map(({ hash, index }) => [hash, index]), outs };
  };
  const buildHere = here.core.buildAndSignUtxoTx as Operation;
  expect(
    await readPayment(call(page, 'core', 'buildAndSignUtxoTx', token, ...utxoPayment)),
  ).toEqual(await readPayment(buildHere(tokenHere, ...utxoPayment)));

  const pub = await call(page, 'core', 'nostrDerivePubkey', '');
  // This signature is verified with the public key instead of being compared with one from Node.
  const signature = await call(page, 'core', 'nostrSign', token, HASH);
  expect(await call(page, 'core', 'nostrVerify', pub, HASH, signature)).toBe(true);
  const { priv, pub: other } = (await call(page, 'core', 'nostrEphemeral')) as unknown as {
    priv: string;
    pub: string;
  };
  expect(await call(page, 'core', 'nostrPubkeyRaw', priv)).toBe(other);
  // Both sides of a key exchange must reach the same secret: the ephemeral private key with the
  // wallet's public key, and the wallet's key with the ephemeral public key.
  expect(await call(page, 'core', 'nostrEcdhRaw', priv, pub)).toBe(
    await call(page, 'core', 'nostrEcdh', token, other),
  );
  const raw = await call(page, 'core', 'nostrSignRaw', priv, HASH);
  expect(await call(page, 'core', 'nostrVerify', other, HASH, raw)).toBe(true);
  // 256 bits of entropy and 8 bits of checksum make 264 bits, and at 11 bits a word that is 24
  // words.
  expect((await call(page, 'core', 'generateMnemonic', 256)).split(' ')).toHaveLength(24);

  // Node's own crypto makes the key and the signature, so the check doesn't rely on the wallet's
  // code for both halves.
  const pair = generateKeyPairSync('rsa', { modulusLength: 2048 });
  const { n, e } = pair.publicKey.export({ format: 'jwk' });
  const signed = sign('sha256', Buffer.from('head.body'), pair.privateKey).toString('hex');
  expect(await call(page, 'core', 'rsaVerifySha256', n, e, 'head.body', signed)).toBe(true);

  // The test still holds the token, but a reload ends the session behind it.
  await page.reload();
  expect(await call(page, 'core', 'deriveAddress', token, 'evm', 0)).toContain('session');
});

journey(
  'a PIN and a fingerprint unlock the wallet until the enrolled fingers change',
  async ({ browser }) => {
    const page = await openBridges(browser, served.address);
    const fingerprint = await addBiometric(page);
    const phrase = await call(page, 'core', 'generateAndStore', 128);
    await call(page, 'core', 'unlock', 'Dadu App');
    await call(page, 'lock', 'setPin', '135790');
    await call(page, 'lock', 'migrateVaultToV2');
    await call(page, 'lock', 'setLockConfig', '{"method":"pin+biometric"}');
    // After the reload, the answers below must come from what was stored, not from the page's
    // memory.
    await page.reload();

    expect(await call(page, 'lock', 'getLockConfig')).toMatchObject({
      method: 'pin+biometric',
      vaultVersion: 2,
      canBiometric: true,
      v1Present: false,
      pinLength: 6,
    });
    const unlock = () => call(page, 'lock', 'unlockBound', 'Unlock your wallet');
    // The fingerprint alone isn't enough: until the PIN has been checked, the request is refused.
    expect(await unlock()).toContain('lock_required');
    expect(await call(page, 'core', 'softCheck', 'pin', '135791')).toMatchObject({ ok: false });
    await call(page, 'core', 'softCheck', 'pin', '135790');
    // With no finger on the reader, the first request stays open. The pause lets it get there
    // before the finger returns; the second request then cancels the first and gets the token.
    await fingerprint.setPresent(false);
    const withoutFinger = unlock();
    await page.waitForTimeout(200);
    await fingerprint.setPresent(true);
    const token = await unlock();
    expect(await withoutFinger).toMatch(/^rejected: cancel/i);
    expect(await call(page, 'lock', 'revealMnemonic', token)).toBe(phrase);
    // Needs both factors: the PIN is typed here, and the virtual reader answers by itself because
    // the finger is present again.
    const byBoth = call(page, 'lock', 'attestFresh', 'Add a device');
    await page.getByLabel('PIN', { exact: true }).fill('135790');
    await page.keyboard.press('Enter');
    expect(await byBoth).toBe(true);

    await call(page, 'core', 'lock', token);
    await fingerprint.invalidate();
    await call(page, 'core', 'softCheck', 'pin', '135790');
    // The array awaits the attempts one after another. With the reader's keys gone, the first
    // looks like a cancelled request, and by the third the vault reports that the enrolment is
    // invalid.
    const answers = [await unlock(), await unlock(), await unlock()];
    expect(answers[0]).toMatch(/^rejected: cancel/i);
    expect(answers[2]).toContain('invalidated');
  },
);

journey('without a biometric, dialogs ask for the PIN or pattern', async ({ browser }) => {
  const page = await openBridges(browser, served.address);
  await call(page, 'core', 'importMnemonic', KNOWN_PHRASE);
  const token = await call(page, 'core', 'unlock', 'Dadu App');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();

  await call(page, 'lock', 'setPin', '135790');
  await call(page, 'lock', 'setLockConfig', '{"method":"pin"}');
  const byPin = call(page, 'lock', 'stepUpBiometric', 'Add a device');
  // A wrong entry leaves the dialog open and the same promise pending, so one request covers both
  // the error and the success.
  await page.getByLabel('PIN', { exact: true }).fill('135791');
  await press('Confirm');
  await page.getByText('Wrong entry. Try again.').waitFor();
  await page.getByLabel('PIN', { exact: true }).fill('135790');
  await page.keyboard.press('Enter');
  expect(await byPin).toBe(true);

  // Positions count from 0 and the dots' names from 1, so this is dots 1, 5, 9 and 6. The mouse
  // visits only 1, 9 and 6; dot 5 lies on the straight line from 1 to 9 and must be counted as
  // well.
  await call(page, 'lock', 'setPattern', '[0,4,8,5]');
  await call(page, 'lock', 'setLockConfig', '{"method":"pattern"}');
  const byPattern = call(page, 'lock', 'stepUpBiometric', 'Add a device');
  for (const dot of ['Dot 1', 'Dot 9', 'Dot 6']) {
    const box = await page.getByRole('button', { name: dot }).boundingBox();
    await page.mouse.move((box?.x ?? 0) + 32, (box?.y ?? 0) + 32);
    // The button goes down once the mouse is on the first dot, so that the drag starts there.
    if (dot === 'Dot 1') await page.mouse.down();
  }
  await page.mouse.up();
  expect(await byPattern).toBe(true);

  expect(await call(page, 'lock', 'getLockConfig')).toMatchObject({ canBiometric: false });
  const enrolling = call(page, 'lock', 'openBiometricEnroll');
  await page.getByText('protects nothing').waitFor();
  await press('Turn on');
  await enrolling;
  // The list has grown since the page loaded, so the exact match also shows that the PIN and
  // pattern dialogs before it added no entry.
  expect(await page.evaluate(() => window.bridges.appStates)).toEqual(['inactive', 'active']);
  expect(await call(page, 'lock', 'getLockConfig')).toMatchObject({ canBiometric: true });

  const sealing = call(page, 'lock', 'migrateVaultToV2');
  await press('Confirm');
  await sealing;
  await call(page, 'lock', 'setLockConfig', '{"method":"biometric"}');
  await call(page, 'core', 'lock', token);
  await page.reload();
  const refused = call(page, 'lock', 'unlockBound', 'Unlock your wallet');
  // Without this wait, Escape could be pressed before there is a dialog to close.
  await page.getByRole('dialog', { name: 'Unlock your wallet' }).waitFor();
  await page.keyboard.press('Escape');
  expect(await refused).toMatch(/^rejected: cancel/i);
  const opened = call(page, 'lock', 'unlockBound', 'Unlock your wallet');
  await press('Confirm');
  expect(await call(page, 'lock', 'revealMnemonic', await opened)).toBe(KNOWN_PHRASE);
});

journey('changing the lock removes the old copy of the wallet from disk', async ({ browser }) => {
  // A persistent profile puts the browser's storage in a known folder, where the test can search
  // the raw files.
  const profile = mkdtempSync(join(tmpdir(), 'dadu-profile-'));
  const executablePath = findChromium() ?? undefined;
  const phone = await browser.browserType().launchPersistentContext(profile, { executablePath });
  const page = await openBridgesIn(phone, served.address);
  // A seal counts as kept if its complete bytes occur anywhere in one of the profile's files.
  const isKept = (seal: Buffer) =>
    readdirSync(profile, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isFile())
      .some((entry) => readFileSync(join(entry.parentPath, entry.name)).includes(seal));
  await call(page, 'core', 'generateAndStore', 128);
  await call(page, 'core', 'unlock', 'Dadu App');
  const open = await readSeal(page);
  await call(page, 'lock', 'setPin', '135790');
  await call(page, 'lock', 'setLockConfig', '{"method":"pin"}');
  const locked = await readSeal(page);
  // Finding the new seal proves that the search works; otherwise, not finding the old one would
  // mean little.
  expect([isKept(open), isKept(locked)]).toEqual([false, true]);
  await call(page, 'lock', 'resetVault');
  expect(isKept(locked)).toBe(false);
  await phone.close();
  rmSync(profile, { recursive: true });
});

journey("locking ends the vault's worker and answers all pending calls", async ({ browser }) => {
  const page = await openBridges(browser, served.address);
  await call(page, 'core', 'generateAndStore', 128);
  const token = await call(page, 'core', 'unlock', 'Dadu App');
  const [worker] = page.workers();
  // Nothing here is awaited yet, so the calls below are made while many others may still be
  // queued.
  const keys = Array.from({ length: 300 }, () => call(page, 'core', 'nostrEphemeral'));
  const signature = call(page, 'core', 'personalSign', token, 0, 'late');
  const config = call(page, 'lock', 'getLockConfig');
  await call(page, 'lock', 'setPin', '135790');
  await call(page, 'lock', 'setLockConfig', '{"method":"pin"}');
  const question = call(page, 'lock', 'stepUpBiometric', 'Add a device');
  const dialog = page.getByRole('dialog', { name: 'Add a device' });
  await dialog.waitFor();
  await call(page, 'core', 'lock', token);
  for (const key of await Promise.all(keys)) expect(key).toHaveProperty('priv');
  // Signing races with locking, so a signature and a session error are both fine. What matters is
  // that an answer comes.
  expect(await signature).toMatch(/^0x|session/);
  // The question was asked before the PIN was configured, so it gets the earlier state.
  expect(await config).toMatchObject({ method: 'none' });
  expect(await question).toMatch(/^rejected: cancel/i);
  await dialog.waitFor({ state: 'hidden' });
  expect(await call(page, 'core', 'personalSign', token, 0, 'too late')).toContain('session');
  expect(page.workers()).not.toContain(worker);
});

journey('ten wrong PINs erase the wallet', async ({ browser }) => {
  const page = await openBridges(browser, served.address);
  await call(page, 'core', 'generateAndStore', 128);
  const token = await call(page, 'core', 'unlock', 'Dadu App');
  await call(page, 'lock', 'setPin', '135790');
  await call(page, 'lock', 'setLockConfig', '{"method":"pin"}');
  await call(page, 'lock', 'setLockConfig', '{"wipeAfterFails":10}');
  await call(page, 'core', 'lock', token);
  const answers: unknown[] = [];
  for (let at = 0; at < 10; at += 1) {
    answers.push(await call(page, 'core', 'softCheck', 'pin', '000000'));
    // 3,600,000 ms is the 3600 s wait reported after the ninth try, so the next try isn't held
    // back. The shifts add up, since each one wraps the clock left by the one before.
    await moveVaultClock(page, 3_600_000);
  }
  expect(answers[8]).toEqual({ ok: false, retryAfterSec: 3600 });
  // Index 9 is the tenth try. It rejects, so the answer is text and not an object.
  expect(answers[9]).toContain('vault_wiped');
  await page.reload();
  expect(await call(page, 'core', 'hasStoredSeed')).toBe(false);
});

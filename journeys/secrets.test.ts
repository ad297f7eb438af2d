/*
 * Uses a wallet with a PIN and a chat, then searches everything that the phone has stored and sent
 * for its secrets. The expected keys are derived here from the known phrase with separate
 * libraries, not with the app's code. Recording starts before the import, so that the import's
 * requests are included, and the storage is read last, after a restart and an unlock.
 */
import { HDKey } from '@scure/bip32';
import { mnemonicToSeedSync } from '@scure/bip39';
import { expect } from 'vitest';
import { openTab, startChat, write } from './chat-steps.ts';
import { journey, type Phone } from './kit.ts';
import { readStored } from './read-stored.ts';
import {
  importWallet,
  inWallet,
  KNOWN_ADDRESSES,
  KNOWN_PHRASE,
  openSecurity,
  setPin,
  typePin,
} from './steps.ts';

/** Long enough that it can't occur in the files by chance. */
const PIN = '90817263';
const FRIEND = '2dca51aedb48120be746fa91442ae7b9d7a43d042d01e499b804d2223292faf8';

const seed = mnemonicToSeedSync(KNOWN_PHRASE);
const root = HDKey.fromMasterSeed(seed);
/**
 * Kept in a variable because both halves are used: the private key must not be found, the public
 * one must. The public key has 33 bytes in compressed form, and the search uses the 32 after the
 * first.
 */
const nostr = root.derive("m/44'/1237'/0'/0/0");
const KEYS = {
  seed,
  root: root.privateKey,
  ethereum: root.derive("m/44'/60'/0'/0/0").privateKey,
  bitcoin: root.derive("m/84'/0'/0'/0/0").privateKey,
  nostr: nostr.privateKey,
};
/** Public texts that must be found. They prove that the search works. */
const KNOWN = [
  'Lunch at noon',
  KNOWN_ADDRESSES.bitcoin,
  Buffer.from(nostr.publicKey?.slice(1) ?? []).toString('hex'),
];
/**
 * Two neighbouring words are enough to count as the phrase, either with a space between them or as
 * items of a JSON list. The five keys in three forms add 15 entries to the four written out, which
 * makes 19.
 */
const SECRETS: readonly (readonly [string, string])[] = [
  ['PIN', PIN],
  ['phrase', 'abandon abandon'],
  ['words', 'abandon","abandon'],
  ['xprv', root.privateExtendedKey],
  ...Object.entries(KEYS).flatMap(([name, key]) =>
    (['hex', 'base64', 'latin1'] as const).map(
      (form) => [`${name} in ${form}`, Buffer.from(key ?? []).toString(form)] as const,
    ),
  ),
];
/**
 * Returns the names of the secrets, so that a failed check tells which one was found and in which
 * form.
 */
const secretsIn = (text: string) =>
  SECRETS.flatMap(([name, secret]) => (text.includes(secret) ? [name] : []));

/** Records everything that the phone sends from now on. */
function listen({ context, page }: Phone): readonly string[] {
  const sent: string[] = [];
  context.on('request', (request) => sent.push(request.url(), request.postData() ?? ''));
  page.on('websocket', (socket) =>
    socket.on('framesent', ({ payload }) => sent.push(String(payload))),
  );
  // The array keeps growing after the return, so it has to be read at the end of the journey.
  return sent;
}

journey(
  'the phrase, its keys and the PIN are in no file of the phone and are never sent',
  async ({ world }) => {
    const phone = await world.openPhone();
    const sent = listen(phone);
    await importWallet(phone);
    const { press } = await openSecurity(phone);
    await setPin(phone, PIN);
    await press('Reveal recovery phrase');
    await typePin(phone, PIN);
    // Waits until the phrase is really on the screen, so that the app has handled it in plain text
    // before the search.
    await phone.page.getByText('about', { exact: true }).waitFor();
    await openTab(phone, 'Chat');
    await startChat(phone, FRIEND);
    await write(phone, 'Lunch at noon');

    await phone.restart();
    await typePin(phone, PIN);
    await inWallet(phone);
    const stored = await readStored(phone);
    for (const known of KNOWN) expect(stored).toContain(known);
    // The address must turn up among the requests. If it didn't, an empty recording would pass the
    // last check.
    expect(sent.join('\n')).toContain(KNOWN_ADDRESSES.bitcoin);
    expect(secretsIn(stored)).toEqual([]);
    expect(secretsIn(sent.join('\n'))).toEqual([]);
  },
);

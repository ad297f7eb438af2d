import type { Phone } from './kit.ts';
import { createWallet } from './steps.ts';

export const button = ({ page }: Phone, name: string | RegExp) =>
  page.getByRole('button', { name });
export const press = (phone: Phone, name: string | RegExp) => button(phone, name).click();
export const field = ({ page }: Phone, name: string) => page.getByRole('textbox', { name });
export const openTab = ({ page }: Phone, name: string) => page.getByRole('tab', { name }).click();

/** Creates a wallet and opens its chat. Returns the public key to which others write. */
export async function joinChat(phone: Phone): Promise<string> {
  await createWallet(phone);
  await openTab(phone, 'Chat');
  const label = await button(phone, /^Copy your chat key: npub1/).getAttribute('aria-label');
  return label?.split(': ')[1] ?? '';
}

export async function startChat(phone: Phone, peer: string): Promise<void> {
  await field(phone, 'npub or public key').fill(peer);
  await press(phone, 'Start a conversation');
}

/** Finds a message by its accessible name, which holds the writer, the text and the time. */
export const message = (phone: Phone, speaker: 'You' | 'npub', text: string) =>
  button(
    phone,
    new RegExp(`^${speaker === 'You' ? speaker : 'npub1\\w{5}…\\w{4}'}: .*${text}, \\d\\d:\\d\\d`),
  );

export async function write(phone: Phone, text: string): Promise<void> {
  await field(phone, 'Message').fill(text);
  await press(phone, /^Send$/);
  await message(phone, 'You', text).waitFor();
}

const PICTURE = 'src/assets/images/deepfield.webp';

/** Sends a picture and waits until it appears in the conversation. */
export async function sendPhoto(phone: Phone, file = PICTURE): Promise<void> {
  const choosing = phone.page.waitForEvent('filechooser');
  await press(phone, 'Send a photo');
  await (await choosing).setFiles(file);
  await photosOf(phone, 'You').last().waitFor({ timeout: 60_000 });
}

export const photosOf = ({ page }: Phone, speaker: 'You' | 'npub') =>
  page.getByRole('button', {
    name: speaker === 'You' ? /^You: Photo/ : /^npub1\w{5}…\w{4}: Photo/,
  });

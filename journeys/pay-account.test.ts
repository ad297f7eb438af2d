import { expect } from 'vitest';
import { DEFAULT_PATHS } from '../src/platform/default-paths.ts';
import { DERIVABLE } from '../src/wallet/accounts.ts';
import { journey, type Phone, type World } from './kit.ts';
import { importPhrase, importWallet, logIn } from './steps.ts';

const EMAIL = 'ann@example.com';
const PASSWORD = 'a password';

const accountIn = ({ sandbox }: World) => sandbox.services.payWallets.accountOf(EMAIL);

async function signInFirst({ page }: Phone): Promise<void> {
  await page.getByRole('button', { name: 'Get started' }).click();
  await logIn(page, EMAIL, PASSWORD);
  await page.getByText('Create your wallet').waitFor();
}

async function signInLater({ page }: Phone): Promise<void> {
  await page.getByRole('tab', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Login to Dadr Ovadodi' }).click();
  await logIn(page, EMAIL, PASSWORD);
  await page.getByText(`Signed in as ${EMAIL}`).waitFor();
}

async function comeBack({ page }: Phone): Promise<void> {
  const hide = (state: string) =>
    page.evaluate((next) => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value: next });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await hide('hidden');
  await hide('visible');
}

/** A list of twelve wallets, as an old phone has left it. */
const OLD_LIST = JSON.stringify({
  wallets: DERIVABLE.slice(0, 12).map(({ id, coinType }) => ({
    id: `w-${id}`,
    coinId: id,
    label: id === 'tron' ? 'Savings' : null,
    address: 'whatever it was',
    derivationPath: DEFAULT_PATHS[coinType],
    createdAt: 1,
  })),
  migrated: true,
  chains: [1, 8453],
  legacyTokens: false,
});

const countOf = (registry: string | null) =>
  JSON.parse(registry ?? '{"wallets":[]}').wallets.length;

async function seeOldList({ page }: Phone): Promise<void> {
  await page.getByRole('tab', { name: 'Wallet' }).click();
  await page.getByText('Savings').waitFor();
  await page.getByText('DOT', { exact: true }).first().waitFor();
}

journey(
  'the wallet list returns to a new phone, whenever its owner signs in',
  async ({ world }) => {
    const { pay } = world.sandbox.services;
    const account = accountIn(world);
    account.registry = OLD_LIST;
    const [first, later, unlucky] = await Promise.all([1, 2, 3].map(() => world.openPhone()));
    if (!first || !later || !unlucky) throw new Error('no phones');

    await signInFirst(first);
    await importPhrase(first);
    await seeOldList(first);
    expect(account.registry).toBe(OLD_LIST);

    await importWallet(later);
    await signInLater(later);
    await seeOldList(later);

    await signInFirst(unlucky);
    pay.behave('gone');
    await importPhrase(unlucky);
    await unlucky.page.waitForTimeout(6000);
    pay.behave('normal');
    await comeBack(unlucky);
    await seeOldList(unlucky);
    expect(countOf(account.registry)).toBe(12);
  },
);

// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { replaceHttpClient } from '../../../platform/http.ts';
import { nativeAssetForFamily } from '../../../wallet/assets.ts';
import type { SendAsset } from '../../../wallet/send-asset.ts';
import { AccountSendScreen } from './account/AccountSendScreen.tsx';

/**
 * Two different accounts, so that a field which merely kept its earlier value can't pass for one
 * that was filled in.
 */
const OWN = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe';
const FRIEND = 'rG1QQv2nh2gr7RCZ1P8YYcBUKCCN633jCn';
const xrp = nativeAssetForFamily('ripple') as SendAsset;

// Set once for all of the file: whatever the test sees must come from the pasted text and the
// form's own state, not from a node's answer.
replaceHttpClient(() => Promise.reject(new Error('no network')));
afterEach(cleanup);

const field = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name });
const enter = (name: string, value: string) => fireEvent.change(field(name), { target: { value } });
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
/**
 * Reads what the inputs show, so an amount of 1.50 in a link is expected back as 1.5.
 */
const filled = () => [field('Recipient address').value, field('Amount to send').value];

// The link for another coin is refused inside the scanner, which stays open: the next text is
// entered without pressing the scan button again. Afterwards both the ripple: and the xrpl: prefix
// have to work, and a link with a tag has to leave the review button disabled.
test('a scanned or pasted payment link fills in the form, unless it needs a tag', async () => {
  render(<AccountSendScreen asset={xrp} address={OWN} onBack={() => {}} />);
  press('Scan recipient QR code');
  await screen.findByText('No camera was found.');
  enter("The code's text", `bitcoin:${FRIEND}`);
  press('Continue');
  screen.getByText("This text isn't the code that is needed here.");
  enter("The code's text", `ripple:${FRIEND}?amount=1.50`);
  press('Continue');
  expect(filled()).toEqual([FRIEND, '1.5']);

  enter('Recipient address', `xrpl:${OWN}?amount=2`);
  expect(filled()).toEqual([OWN, '2']);

  enter('Recipient address', `${FRIEND}?dt=104`);
  await screen.findByText(/^This address needs a destination tag/);
  expect(screen.getByRole('button', { name: 'Review' }).getAttribute('aria-disabled')).toBe('true');
});

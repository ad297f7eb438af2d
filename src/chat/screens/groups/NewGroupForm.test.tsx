// @vitest-environment happy-dom
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { ThemeProvider } from '../../../ui/theme.tsx';
import { addContact } from '../../contacts.ts';
import { testKey } from '../../test-messages.ts';
import { NewGroupForm } from './NewGroupForm.tsx';

test('the name field is empty again after a member was chosen from the list', () => {
  addContact(testKey(2), 'Ann');
  render(
    <ThemeProvider>
      <NewGroupForm ownKey={testKey(1)} shortPub={() => 'Ann'} onCreated={() => {}} />
    </ThemeProvider>,
  );
  // The pattern looks for "npub" in the placeholder, which tells this field from the one for the
  // group name.
  const field = screen.getByPlaceholderText<HTMLInputElement>(/npub/);
  // Lower case on purpose: "an" finds "Ann" only because the matching ignores case.
  fireEvent.change(field, { target: { value: 'an' } });
  // A screen reader tells the contact from a stranger whose handle is "ann".
  fireEvent.click(screen.getByRole('button', { name: /^Ann ?contact$/ }));
  // getByRole throws if nothing matches, so this line also checks that the member's chip is there.
  screen.getByRole('button', { name: /^Ann ?×?$/ });
  expect(field.value).toBe('');
});

/*
 * Checks where the back button and the tabs lead, and which screens survive a change of user. Each
 * test makes its own navigation, so no state passes between them.
 */
import { expect, test } from 'vitest';
import { createNavigation } from './navigation.ts';

test('back leads through the stack to the wallet tab, and then out of the app', () => {
  const navigation = createNavigation();
  navigation.selectTab('profile');
  navigation.push({ kind: 'security' });
  navigation.push({ kind: 'security' });
  expect(navigation.get().stack).toHaveLength(2);
  // The first two calls close the two screens, the third goes from the profile tab to the wallet,
  // and the fourth finds nothing left to do.
  expect([1, 2, 3, 4].map(() => navigation.goBack())).toEqual([true, true, true, false]);
  expect(navigation.get()).toMatchObject({ tab: 'wallet', stack: [] });

  navigation.push({ kind: 'security' });
  navigation.selectTab('wallet');
  expect(navigation.get().stack).toEqual([]);
});

test('when the signed-in user changes, web apps close and other screens stay', () => {
  const navigation = createNavigation();
  const app = { key: 'a', name: 'A', url: 'https://a.example/', blurb: '', kind: 'sso' } as const;
  navigation.push({ kind: 'frame', app });
  navigation.push({ kind: 'security' });
  navigation.push({ kind: 'frame', app });
  navigation.closeFrames();
  expect(navigation.get().stack).toEqual([{ kind: 'security' }]);
});

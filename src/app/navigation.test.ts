import { expect, test } from 'vitest';
import { createNavigation } from './navigation.ts';

test('back leads through the stack to the wallet tab, and then out of the app', () => {
  const navigation = createNavigation();
  navigation.selectTab('profile');
  navigation.push({ kind: 'security' });
  navigation.push({ kind: 'security' });
  expect(navigation.get().stack).toHaveLength(2);
  expect([1, 2, 3, 4].map(() => navigation.goBack())).toEqual([true, true, true, false]);
  expect(navigation.get()).toMatchObject({ tab: 'wallet', stack: [] });

  navigation.push({ kind: 'security' });
  navigation.selectTab('wallet');
  expect(navigation.get().stack).toEqual([]);
});

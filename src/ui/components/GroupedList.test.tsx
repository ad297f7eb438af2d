// @vitest-environment happy-dom
import { cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test } from 'vitest';
import { GroupedList } from './GroupedList.tsx';

afterEach(cleanup);

/** The values that `condition && <Row />` can have when no row is drawn. */
const leftOvers = [0, '', null, undefined, false];

test('dividing lines appear only between existing rows', () => {
  render(
    <GroupedList>
      {leftOvers}
      <Text>a</Text>
      {leftOvers}
      <Text>b</Text>
    </GroupedList>,
  );
  const parts = [...(screen.getByText('a').parentElement?.children ?? [])];
  expect(parts.map((part) => part.textContent)).toEqual(['a', '', 'b']);
});

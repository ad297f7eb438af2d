// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { openLink } from './links.ts';

// The allowed schemes are in lower case, so 'HTTP:' passes only because parsing lowercases it. A
// link without a scheme is refused, too.
test.each([
  ['https://example.org/a?b#c', true],
  ['HTTP://example.org/', true],
  ['javascript:alert(1)', false],
  [' javascript:alert(1)', false],
  ['data:text/html,<script>alert(1)</script>', false],
  ['blob:https://example.org/1', false],
  ['file:///etc/hosts', false],
  ['sms:+15550100?body=hello', false],
  ['tel:+15550100', false],
  ['ethereum:0x0000000000000000000000000000000000000001', false],
  ['intent://scan/#Intent;scheme=https;end', false],
  ['//example.org/', false],
  ['example.org', false],
])('%s opens outside the app: %s', (link, opens) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  expect(openLink(link)).toBe(opens);
  // The return value alone wouldn't show whether a refused link had been opened anyway.
  expect(open).toHaveBeenCalledTimes(opens ? 1 : 0);
  open.mockRestore();
});

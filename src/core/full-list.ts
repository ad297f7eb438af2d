/**
 * Returns the list unchanged. It is a compile error if the list leaves out a member of the union `T`:
 * `fullList<Family>()(['evm', …])`. The two calls let TypeScript infer the list while `T` is given.
 */
export const fullList =
  <T extends string>() =>
  <const List extends readonly T[]>(
    list: List & ([T] extends [List[number]] ? unknown : { missing: Exclude<T, List[number]> }),
  ): readonly T[] =>
    list;

export type Comparison = {
  readonly name: string;
  readonly ours: () => unknown;
  readonly reference: () => unknown;
};

const ROUNDS = 15;
const ROUND_MS = 40;

/**
 * Runs our code and the reference library by turns, so that other load on the machine affects them equally.
 * Prints one row.
 */
export async function compare({ name, ours, reference }: Comparison): Promise<void> {
  const ratios: number[] = [];
  await timePerRun(ours);
  await timePerRun(reference);
  for (let round = 0; round < ROUNDS; round += 1) {
    ratios.push((await timePerRun(reference)) / (await timePerRun(ours)));
  }
  ratios.sort((a, b) => a - b);
  const median = ratios[Math.floor(ROUNDS / 2)] ?? Number.NaN;
  console.log(`${median.toFixed(2).padStart(8)} x  ${name}`);
}

/** Prints a value that is compared with a limit instead of a reference. */
export function report(name: string, value: number, limit: number, unit: string): void {
  console.log(`${(limit / value).toFixed(2).padStart(8)} x  ${name}: ${value} of ${limit} ${unit}`);
}

async function timePerRun(work: () => unknown): Promise<number> {
  const start = performance.now();
  let runs = 0;
  do {
    await work();
    runs += 1;
  } while (performance.now() - start < ROUND_MS);
  return (performance.now() - start) / runs;
}

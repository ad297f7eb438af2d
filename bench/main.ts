import { readdir } from 'node:fs/promises';

/** Runs the files "bench/<subject>.bench.ts". Words on the command line select some of them. */
const chosen = process.argv.slice(2);
const files = (await readdir(import.meta.dirname))
  .filter((file) => file.endsWith('.bench.ts'))
  .sort();

console.log(
  'speed as a multiple of the reference or of the limit: above 1 is faster than asked for',
);
for (const file of files) {
  if (chosen.length > 0 && !chosen.some((word) => file.includes(word))) continue;
  console.log(`\n${file.replace('.bench.ts', '')}`);
  await import(`./${file}`);
}

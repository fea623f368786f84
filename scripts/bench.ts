// Measures what users feel. Name a part (start, lists, reading) to run only that.
const parts = { start: () => import('./bench/start.ts'), lists: () => import('./bench/lists.ts'), reading: () => import('./bench/reading.ts') };

const named = process.argv.slice(2);
for (const [name, part] of Object.entries(parts)) {
  if (named.length > 0 && !named.includes(name)) continue;
  for (const line of await (await part()).default()) console.log(`${name.padEnd(8)} ${line}`);
}

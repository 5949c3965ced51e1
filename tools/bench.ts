// npm run bench [-- NAME ...]: the figures that matter on a cheap phone, as ratios measured side by side in one run.
// Each file of tools/bench/ exports its own `benches`.
import type { Browser } from 'playwright-core';
import { launch, openSite, type Site } from './browser';
import { fromRooms } from './rooms';

export interface BenchFigure {
  name: string;
  value: number;
  unit: string;
  /** The worst value that still passes. */
  limit?: { least?: number; most?: number };
}
export interface Bench {
  name: string;
  run(at: { browser: Browser; site: Site }): Promise<BenchFigure[]>;
}

const wanted = process.argv.slice(2);
const benches = (await fromRooms<{ benches: Bench[] }>(['tools/bench'], '.ts')).flatMap((file) => file.benches);
const unknown = wanted.filter((name) => !benches.some((bench) => bench.name.includes(name)));
if (unknown.length) {
  console.log(`There is no bench ${unknown.map((name) => `"${name}"`).join(', ')}. There are:`);
  for (const { name } of benches) console.log(`  ${name}`);
  process.exit(1);
}

const site = await openSite();
const browser = await launch(['--enable-precise-memory-info']);
let missed = 0;
try {
  for (const bench of benches.filter((b) => !wanted.length || wanted.some((name) => b.name.includes(name)))) {
    console.log(`\n${bench.name}`);
    for (const { name, value, unit, limit } of await bench.run({ browser, site })) {
      const bad =
        (limit?.least !== undefined && value < limit.least) || (limit?.most !== undefined && value > limit.most);
      if (bad) missed++;
      const bound = limit
        ? `  (${limit.least !== undefined ? `at least ${limit.least}` : `at most ${limit.most}`})`
        : '';
      console.log(`  ${bad ? '✗' : ' '} ${name.padEnd(48)} ${value.toFixed(2)} ${unit}${bound}`);
    }
  }
} finally {
  await browser.close();
  await site.close();
}
process.exitCode = missed ? 1 : 0;

// The parent's page in front of the home server, with two years of daily lessons, on a processor slowed four times.
import { writeFileSync } from 'node:fs';
import { familyKey } from '../../server/keys';
import * as store from '../../server/store';
import type { Bench } from '../bench';
import { openPage } from '../browser';

const DAY = 86_400_000;

/** A family with a reading and a retelling on each of 730 days; gives its key. */
function twoYears(dataDir: string): string {
  const kept = store.openStore(dataDir);
  const family = store.newFamily(kept);
  store.writeState(kept, family, '', { savedTs: 1, base: 10 });
  for (let i = 0; i < 2 * 730; i++) {
    const at = Date.now() - (i * DAY) / 2;
    const kind = i % 2 ? 'read' : 'retell';
    const read = { mode: 'read', wpm_net: 90 - Math.floor(i / 30), acc_pct: 100 } as const;
    const told = { mode: 'retell', stars: 3, coverage: 80, facts_caught: 5, facts_total: 6, by_length: false } as const;
    const score = { score: i % 2 ? read : told };
    const file = `${at}-00000000`;
    const row: store.Recording = { file, at, child: '', kind, dur: 20, story: '', title: '', type: '', score };
    writeFileSync(store.audioPath(kept, family, row).replace(/audio$/, 'json'), JSON.stringify(row));
  }
  return familyKey(kept, family.id);
}

/** Notes when each card first holds its figures, counted from the reload. */
const WATCH = `window.filled = {};
new MutationObserver(() => {
  for (const card of ['#season .tile', '#chart svg', '#recs audio'])
    if (document.querySelector(card)) filled[card] = filled[card] || performance.now();
}).observe(document, { childList: true, subtree: true });`;

export const benches: Bench[] = [
  {
    name: 'parent',
    async run({ browser, site }) {
      const before = `localStorage.pk = '${twoYears(site.dataDir)}'; ${WATCH}`;
      const { page } = await openPage(browser, site, { page: 'parent', before });
      await page.waitForSelector('#recs audio');
      const device = await page.context().newCDPSession(page);
      await device.send('Emulation.setCPUThrottlingRate', { rate: 4 });
      await page.reload();
      await page.waitForSelector('#recs audio');
      const times = Object.values(await page.evaluate<Record<string, number>>('filled'));
      await page.context().close();
      return [
        { name: 'first figures after a reload', value: Math.min(...times), unit: 'ms', limit: { most: 1000 } },
        { name: 'all cards', value: Math.max(...times), unit: 'ms' },
      ];
    },
  },
];

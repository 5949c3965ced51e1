// The careers' celebrations on a processor slowed four times: do they show as many frames as a page at rest?
import type { Page } from 'playwright-core';
import { act, playMatch } from '../../app/career/look';
import { HUMMING, onWeekday } from '../../app/lessons/trial';
import type { Bench } from '../bench';
import { openPage } from '../browser';

const WATCHED_MS = 1300;

/** Frames shown in a second. */
function framesASecond(page: Page): Promise<number> {
  return page.evaluate(
    (ms) =>
      new Promise<number>((done) => {
        const began = performance.now();
        let frames = -1;
        const next = (now: number) => {
          frames++;
          if (now - began < ms) requestAnimationFrame(next);
          else done((frames * 1000) / (now - began));
        };
        requestAnimationFrame(next);
      }),
    WATCHED_MS,
  );
}

export const benches: Bench[] = [
  {
    name: 'careers',
    async run({ browser, site }) {
      const before = onWeekday(2) + HUMMING;
      const { page } = await openPage(browser, site, { page: 'app', saved: 'career-nineTours', before });
      await playMatch(page, 3, 6);
      const device = await page.context().newCDPSession(page);
      await device.send('Emulation.setCPUThrottlingRate', { rate: 4 });
      // The match's own confetti has fallen by then.
      await page.waitForTimeout(4500);

      let slide = 0;
      let party = 0;
      // Other programs on the machine cost frames too: the best of several turns tells what the page itself needs.
      for (let turn = 0; turn < 4; turn++) {
        const rest = await framesASecond(page);
        await act(page, 'table', 'rw3-match-cta');
        // The rows set off 400 ms after the screen has opened.
        await page.waitForTimeout(350);
        slide = Math.max(slide, (await framesASecond(page)) / rest);
        await act(page, 'final');
        await page.waitForTimeout(400);
        party = Math.max(party, (await framesASecond(page)) / rest);
        await page.waitForTimeout(3500);
      }
      const limit = { least: 0.95 };
      return [
        { name: 'frames while the table’s rows slide, of those at rest', value: slide, unit: '×', limit },
        { name: 'frames while the confetti falls, of those at rest', value: party, unit: '×', limit },
      ];
    },
  },
];

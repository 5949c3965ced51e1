import { expect, it } from 'vitest';
import { testBrowser } from '../../../tools/testing';

const browser = testBrowser();

it('takes fingers on a stage that is shown smaller in its own pixels, and leaves the buttons on it alone', async () => {
  const { page } = await browser.open({ page: 'games' });
  await page.waitForFunction(() => !!window.G3?.gfx?.canvas);
  await page.evaluate(() => {
    const stage = document.createElement('div');
    stage.style.cssText =
      'position:fixed;left:20px;top:30px;width:300px;height:400px;z-index:999;transform:scale(.5);transform-origin:0 0';
    stage.innerHTML =
      '<button data-ui style="position:absolute;left:0;top:0;width:80px;height:80px"><b>II</b></button>';
    document.body.append(stage);
    G3.input.attach(stage);
    G3.input.enabled = true;
    const seen: unknown[] = [];
    Object.assign(window, { seen });
    stage.querySelector('button')!.onclick = () => seen.push('button');
    G3.input.drag({ onDown: ({ x, y }) => seen.push([x, y]), onUp: ({ x, y }) => seen.push([x, y]) });
  });
  await page.mouse.click(40, 50);
  await page.mouse.move(120, 130);
  await page.mouse.down();
  // The stage holds on to a finger that leaves it.
  await page.mouse.move(350, 600, { steps: 5 });
  await page.mouse.up();
  expect(await page.evaluate('seen')).toEqual(['button', [200, 200], [660, 1140]]);
  expect(await page.evaluate(() => G3.input.pointers().size)).toBe(0);
});

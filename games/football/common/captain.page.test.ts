import { expect, it } from 'vitest';
import { RW3_DECK } from '../../../shared/names';
import { OWN_CLOCK } from '../../../tools/clock';
import { testBrowser } from '../../../tools/testing';
import { DRESS, launchRound, playFor, until } from '../../core/testing';

const browser = testBrowser();

it('the longest surname of the deck stands whole on a captain’s card', async () => {
  const short = RW3_DECK.map(({ name }) => name.split(' ').pop()!).sort((a, b) => b.length - a.length)[0]!;
  const captain = { ...DRESS.football!.captain!, short };
  const { page } = await browser.open({ page: 'games', query: 'nointro=1&mute=1&quality=low', before: OWN_CLOCK });
  await until(page, () => G3.meta?.lesson?.());
  const written = await page.evaluateHandle(() => {
    const texts = new Set<string>();
    const { text } = G3.gfx;
    G3.gfx.text = (g, words, ...more) => {
      texts.add(String(words));
      return text(g, words, ...more);
    };
    return texts;
  });
  for (const id of ['fb-keeper', 'fb-crossbar']) {
    await launchRound(page, id, {}, { captain });
    await playFor(page, 1);
    const texts = await written.evaluate((texts) => [...texts]);
    const beginnings = texts.filter((text) => text.length > 3 && short.toUpperCase().startsWith(text));
    expect(beginnings, id).toEqual([short.toUpperCase()]);
    await written.evaluate((texts) => texts.clear());
  }
});

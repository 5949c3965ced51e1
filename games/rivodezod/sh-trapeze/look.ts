// Where to look at «Трапеция»: npm run look -- trapeze:catch/gold, trapeze:flight/a3, trapeze:bow/s-cel-heart …
import type { Page } from 'playwright-core';
import { freeze, OWN_CLOCK } from '../../../tools/clock';
import type { Places } from '../../../tools/look';
import type { G3Root } from '../../core/types';
import type { Snap } from './snapshot';
import { BOWS, THEME, VENUE } from './tables';

declare const G3: G3Root;

/** The synthetic player plays until the moment is there: told by the last replay snapshot and the play second. */
const MOMENTS: Record<string, (v: Snap, t: number, phase: string) => boolean> = {
  hint: () => true,
  letgo: (v) => v.r[2]! > 0.75,
  stand: (_, t) => t > 0.1,
  push: (_, t) => t > 0.25,
  swing: (v, t) => t > 1 && v.fr?.s === 1 && v.fr.f === 3 && v.r[2]! > 0.3,
  release: (v) => v.fr?.s === 0 && v.fr.f === 7,
  flight: (v) => v.fl > 0 && v.fr?.k === 0 && v.fr.f > 7,
  reach: (v) => v.fr?.s === 1 && v.fr.f === 15,
  catch: (v) => v.fr?.s === 1 && v.fr.f === 17,
  catcher: (v, t) => t > 31 && v.r[3] === 1 && v.fr?.s === 1 && v.fr.f === 17,
  fall: (v) => v.fr?.s === 0 && v.fr.f === 10,
  net: (v) => v.fr?.s === 0 && v.fr.f === 12,
  hop: (v) => v.fr?.s === 0 && v.fr.f === 14,
  final: (v) => v.r[9] === 1 && v.fr?.s === 1 && v.fr.f === 3 && v.r[2]! > 0.3 && v.cz < 0.85,
  finale: (v) => v.r[4] === 1 && v.fr?.f !== 16,
  bow: (v) => v.fr?.s === 2 && v.fr.f === 2,
  end: (_v, _t, phase) => phase !== 'play',
  poster: (_v, _t, phase) => phase === 'poster',
};
const KINDS: string[] = VENUE.map(({ id }) => id);
/** The first career step at each venue. */
const STEP = [0, 1, 3, 4, 7];

/** Starts a round with the words of the place's name: an arena, a venue, gold, master, a theme, worn items. */
export async function begin(page: Page, words: string[]): Promise<void> {
  const of = (list: string[]) => words.find((word) => list.includes(word));
  const kind = of(KINDS) ?? 'club';
  const setting = {
    arena: of(['a2', 'a3', 'dream']) ?? 'club',
    gold: words.includes('gold'),
    mode: of(['master', 'train', 'trial:1', 'trial:2', 'trial:3', 'trial:4', 'trial:5']) ?? 'base',
    venue: {
      name: 'Клуб «Сова»',
      stage: 'base' as const,
      step: STEP[KINDS.indexOf(kind)]!,
      tier: KINDS.indexOf(kind) + 1,
      kind,
    },
    theme: of(Object.keys(THEME)) ?? null,
    items: words.filter((word) => word.startsWith('s-')),
    cel: words.find((word) => word in BOWS) ?? null,
    star: words.includes('star'),
  };
  await page.waitForFunction(() => G3.meta?.lesson?.(), null, { polling: 50 });
  await page.evaluate((o) => {
    const { meta } = G3;
    window.frozen = false;
    meta.venue = () => o.venue as ReturnType<typeof meta.venue>;
    meta.theme = () => o.theme;
    meta.dream = () => ({ name: 'Облачный цирк', color: '#22b8d8' });
    meta.look = () => ({ items: o.items, cel: o.cel });
    const star = { id: 'mira', name: 'Мира Звонкая', short: 'Мира', num: 7, role: '', photo: null, cel: null };
    if (o.star) meta.captain = () => star;
    meta.isOpen = () => true;
    meta.spend = async () => ({ gold: o.gold, index: 0, mode: o.mode as 'base', arena: o.arena as 'club' });
    void G3.shell.launch('sh-trapeze');
  }, setting);
  await page.waitForFunction(() => G3.run?.phase === 'play', null, { polling: 50 });
  await freeze(page);
  // The sheets arrive on the machine's own time.
  await page.waitForTimeout(1000);
}

/** A child's finger instead of the synthetic player's: it waits, or it holds until it should let go. */
async function byHand(page: Page, hold: boolean): Promise<void> {
  await page.evaluate((hold) => {
    G3.params.bot = false;
    window.tick(hold ? 30 : 190);
    if (hold) G3.input._down(1, 180, 620, performance.now());
  }, hold);
}

/** Moves the round on until the moment is there. */
export async function playUntil(page: Page, name: string): Promise<void> {
  await page.evaluate(
    (test) => {
      const isThere = new Function(`return ${test}`)() as (v: unknown, t: number, phase: string) => boolean;
      const run = G3.run!;
      const { render } = run.inst;
      for (let i = 0; i < 60 * 90; i++) {
        // Nobody looks on the way: a few frames a second show that all of it can be drawn.
        run.inst.render = i % 15 ? () => {} : render;
        window.tick();
        const last = run.rec[run.rec.length - 1];
        if (last && isThere(last.s, run.playSec, run.phase)) break;
      }
      run.inst.render = render;
      window.tick();
      // Words move by the machine's time: they wait for the picture in their full size.
      for (const motion of document.querySelector('.banner')?.getAnimations() ?? []) {
        motion.pause();
        motion.currentTime = 450;
      }
    },
    String(MOMENTS[name] ?? MOMENTS.swing),
  );
}

export const places: Places = {
  trapeze: {
    about: `«Трапеция»: ${Object.keys(MOMENTS).join(', ')}; then /a2, /gold, /stadium, /winter, /s-cape, /s-cel-heart …`,
    page: 'games',
    query: 'mute=1&quality=high&bot=1&skill=1&nointro=1&seed=5&world=rivodezod',
    before: OWN_CLOCK,
    async go(page, { moment }) {
      const [name = '', ...words] = moment.split('/');
      if (name === 'bow' && !words.some((word) => word in BOWS)) words.push('s-cel-bow');
      await begin(page, words);
      if (name === 'hint' || name === 'letgo') await byHand(page, name === 'letgo');
      await playUntil(page, name);
      if (name === 'poster') {
        await page.evaluate(() => {
          window.frozen = false;
        });
      }
      await page.waitForTimeout(name === 'poster' ? 5000 : 250);
    },
  },
};

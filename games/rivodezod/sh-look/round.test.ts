import { describe, expect, it, vi } from 'vitest';
import { copyOf } from '../../../shared/values';
import type { Setting } from '../../core/headless';
import type { Item } from './catalogue';
import { applyEquip, unequip } from './dressing';
import { evalLook, lookOf, wornIn } from './judging';
import { goPodium, qualityOf } from './podium';
import { cellPos, hintOf, offered, ringOf } from './studio';
import { SLOTS } from './tables';
import { newRound, type Played } from './testing';
import { FEATS, TRIALS } from './trials';

const wearing = ({ state }: Played) => wornIn(state.eq).map(({ id }) => id);
const onOffer = ({ state }: Played) => state.cellSt.flatMap((cell) => offered(cell) ?? []);

function press(played: Played, it: Item, id?: number): void {
  const { x, y } = cellPos(played.state, it);
  played.finger.down(x, y, id);
}
function tap(played: Played, it: Item): void {
  press(played, it);
  played.finger.up();
  played.step(30);
}
function tapGo(played: Played): void {
  played.finger.down(played.state.at.goB.x, played.state.at.goB.y);
  played.finger.up();
}

describe('dressing', () => {
  it('wears a tapped thing when it lands, and takes it off with the next tap', () => {
    const played = newRound();
    const [it] = onOffer(played) as [Item];
    press(played, it);
    played.finger.up();
    expect(wearing(played.step(5))).toEqual([]);
    expect(wearing(played.step(10))).toEqual([it.id]);
    expect(played.run.score).toBeGreaterThanOrEqual(200);
    // A double tap is haste, no change of mind.
    tap(played, it);
    expect(wearing(played)).toEqual([it.id]);
    tap(played, it);
    expect([wearing(played), played.run.score]).toEqual([[], 0]);
  });

  it.each<[string, number, (played: Played) => void]>([
    ['a drop anywhere above the rail', 1, ({ finger }) => [finger.move(20, 200), finger.up()]],
    ['a drop on the rail', 0, ({ finger }) => [finger.move(300, 700), finger.up()]],
    ['a cancelled drag', 0, ({ finger }) => [finger.move(180, 300), finger.cancel()]],
    ['a pause', 0, (played) => played.pause().finger.up()],
    ['a hold for the tags', 0, (played) => played.step(24).finger.up()],
    ['a drag after the tags', 1, (played) => [played.step(24).finger.move(180, 300), played.finger.up()]],
    ['a second finger', 0, (played) => [press(played, onOffer(played)[5]!, 2), played.finger.up(2)]],
    [
      'a second finger while a card is read',
      0,
      (played) => [press(played.step(240), onOffer(played)[5]!, 2), played.finger.up(2)],
    ],
    [
      'the second tap beside a thumb that lies on a thing',
      1,
      (played) => [2, 3].map((id) => [press(played.step(60), onOffer(played)[5]!, id), played.finger.up(id)]),
    ],
    ['a landing after the podium began', 0, (played) => [played.finger.up(), goPodium(played.state)]],
  ])('%s puts on %i', (_, count, act) => {
    const played = newRound();
    press(played, onOffer(played)[0]!);
    act(played);
    expect(wearing(played.step(20))).toHaveLength(count);
  });

  it('offers 8, 12 and 13 things, and lets go only a hero who wears three', () => {
    const played = newRound();
    const s = played.state;
    expect([1, 15.5, 29].map((sec) => onOffer(played.until(() => s.t > sec)).length)).toEqual([8, 12, 13]);
    for (const i of [0, 4]) tap(played, s.rail.cells[i]!);
    tapGo(played);
    expect(s.phase).toBe('build');
    tap(played, s.rail.cells[8]!);
    tapGo(played.until(() => s.t >= 38.49));
    expect([s.phase, s.speedPts]).toEqual(['podium', 100]);
  });

  it.each([
    [1, []],
    [0, ['Перегруз']],
  ])('with %i of three loud things taken off before the word has its turn, says %j', (off, words) => {
    const played = newRound();
    const s = played.state;
    const loud = ['hoodie-led', 'visor', 'wings-neon'].map((id) => s.M.byId.get(id)!);
    s.wordT = s.t + 1;
    for (const it of loud) applyEquip(s, it);
    for (const it of loud.slice(0, off)) unequip(s, it);
    played.step(240);
    expect(played.said.filter((word) => word === 'Перегруз')).toEqual(words);
  });

  it('takes the rare thing by its lower edge on a short screen, without leaving', () => {
    const played = newRound({ size: { w: 360, h: 640 } });
    const s = played.state;
    played.until(() => s.t > 29, 40).finger.down(s.at.ped.x, s.at.ped.y + 1.3 * s.at.ped.r);
    played.finger.up();
    expect(wearing(played.step(15))).toEqual([s.rail.rare.id]);
  });

  it.each([780, 640])("thanks the star friend once for the friend's thing, on a screen of %i px", (h) => {
    const captain = { id: 'kip', name: 'Кип Ловкий', short: 'Кип', num: 7, role: '', photo: null, cel: null };
    const played = newRound({ captain, size: { w: 360, h } });
    played.until(() => played.state.t > 29, 40);
    for (let i = 0; i < 3; i++) tap(played, played.state.rail.rare);
    expect(played.said.filter((word) => word === '★ Кип' || word === '125')).toHaveLength(2);
    expect(played.play().result?.stats?.capMove).toBe(1);
  });
});

describe('the podium', () => {
  it.each([1, 0.85, 0.7])(
    'gives a good pose to a child who copies the hand 0.25 to 0.45 s later, at speed %f',
    (speed) => {
      for (const late of [0.25, 0.45]) {
        const played = newRound({ speed });
        const s = played.state;
        goPodium(s);
        played.until(() => hintOf(s) === 'presses').step(60 * late);
        played.finger.down(180, 400);
        expect(s.poses[0]).toBeGreaterThan(0.6);
        expect(hintOf(s)).toBeNull();
      }
    },
  );

  it.each([
    [-0.05, 0, 1],
    [0.175, 0, 0.5],
    [0.25, 0, 0.2],
    [-0.5, 0, 0],
    [0.06, 0.2, 1],
    [0.36, 0.2, 0],
  ])('gives a tap %f s off, with help %f, the quality %f', (off, assist, q) => {
    expect(qualityOf(off, assist)).toBeCloseTo(q);
  });

  it.each<[Setting, number]>([
    [{}, 0.82],
    [{ mode: 'trial:5' }, 0.697],
    [{ mode: 'master', speed: 0.7 }, 0.879],
  ])('judges each mark once, and in %j closes the last ring in %f s', (setting, sec) => {
    const played = newRound(setting);
    const s = played.state;
    const touch = () => [played.finger.down(180, 400), played.finger.up()];
    goPodium(s);
    touch();
    played.until(() => ringOf(s)! >= 1);
    touch();
    touch();
    played.until(() => s.pod!.i === 2 && ringOf(s) !== null);
    expect(s.pod!.dur).toBeCloseTo(sec);
    touch();
    expect(played.play().result).toMatchObject({ score: 700, stats: { jury: [0, 0, 4], podium: 100, speed: 200 } });
  });
});

describe('a round', () => {
  it("has the intro's hand drag a thing that is there, be it only shoes", () => {
    const played = newRound();
    for (const cell of played.state.cellSt) if (cell.it?.slot !== 'shoes') cell.pop = 0;
    const { x, y } = cellPos(played.state, onOffer(played)[0]!);
    expect(played.inst.ghost!()!.path![0]).toEqual([x, y]);
  });

  it('deals the same rail whether its theme was drawn or came from the story', () => {
    const drawn = newRound({ seed: 7, params: { look: 'no such theme' } }).state;
    const ids = ({ rail }: typeof drawn) => [rail.cells.map(({ id }) => id), rail.wave, rail.wish];
    expect(ids(newRound({ seed: 7, params: { look: drawn.theme } }).state)).toEqual(ids(drawn));
    const themes = (['base', 'trial:4'] as const).map(
      (mode) => newRound({ mode, round: { theme: 'sea' } }).state.theme,
    );
    expect(themes).toEqual(['neon', 'rock']);
  });

  it.each([2, 3, 4] as const)('deals trial %i only rails on which one look meets its three conditions', (n) => {
    const look = { items: ['s-kometa-shoes', 's-siyanie-costume', 's-neon-mic'] };
    for (let seed = 1; seed <= 40; seed++) {
      const { rail, theme, CFG, round } = newRound({ seed, mode: `trial:${n}`, look, round: { theme: 'sea' } }).state;
      // The pedestal's thing comes too late for a child who must leave by the twentieth second.
      const pool = n === 2 ? rail.cells : [...rail.cells, rail.rare];
      const looks = SLOTS.reduce<Item[][]>(
        (all, slot) => all.flatMap((on) => [on, ...pool.filter((it) => it.slot === slot).map((it) => [...on, it])]),
        [[]],
      );
      const won = looks.some((on) => {
        const summary = { ...evalLook(lookOf(on), theme, rail.wish, CFG), exit: 19 };
        return round.trial!.conds.every((cond) => cond.test(summary));
      });
      expect([seed, won]).toEqual([seed, true]);
    }
  });

  it.each(['sh-look-body', 'sh-look-items'])('gives the round back without %s', async (missing) => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    expect(await newRound({}, missing).inst.ready?.()).toBe(false);
    warn.mockRestore();
  });

  it("shows a record on the podium in the record's clothes, whatever today's theme is", () => {
    const played = newRound({ bot: true, skill: 1, gold: true, round: { theme: 'space' } }).play();
    const clothes = wearing(played);
    expect(clothes.join()).toContain('~');
    const data = copyOf(played.inst.clipData!()) as unknown[];
    const replay = newRound({ round: { theme: 'winter', replay: { data: [null, { id: 'gone' }, ...data] } } });
    expect([wearing(replay), replay.state.phase]).toEqual([clothes, 'podium']);
  });

  it('spreads medals by skill, ends with the result on the display, and lets every feat and condition be reached', () => {
    const reached = new Set<string>();
    const medals = (setting: Setting, rounds: number) => {
      let sum = 0;
      for (let seed = 1; seed <= rounds; seed++) {
        const { result, run, round, medal } = newRound({ ...setting, seed, bot: true }).play();
        expect(run.score).toBe(result!.score);
        for (const feat of result!.feats!) reached.add(feat);
        for (const [i, { icon }] of (round.trial?.conds ?? []).entries()) if (result!.conds![i]) reached.add(icon);
        sum += medal;
      }
      return sum / rounds;
    };
    const [weak, fair, best] = [0.3, 0.7, 1].map((skill) => medals({ skill, look: { celebrate: true } }, 12));
    expect(weak).toBeLessThan(1);
    expect(fair).toBeGreaterThan(1);
    expect(fair).toBeLessThan(2.5);
    expect(best).toBeGreaterThan(2.5);
    expect(medals({ skill: 1, mode: 'master' }, 4)).toBeGreaterThan(2.5);
    for (const n of [1, 2, 3, 4, 5] as const) medals({ skill: 1, mode: `trial:${n}` }, 10);
    const all = [...FEATS.map(({ id }) => id), ...TRIALS.flatMap(({ conds }) => conds.map(({ icon }) => icon))];
    expect(all.filter((one) => !reached.has(one))).toEqual([]);
  });
});

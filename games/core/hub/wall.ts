// The showcase: what the day has brought, and how far the child has come in every game of the world.
import './wall.css';
import { COMMON } from '../common';
import { G3, Game } from '../g3';
import type { GameView, ManifestEntry } from '../shell/types';
import { gameIcon, gameTitle } from '../titles';
import type { RegisteredGame } from '../types';
import { box, el, measure, pic } from '../ui';
import { util } from '../util';
import { gamesOf } from './games';
import { legendsOf, trialGolds } from './lists';
import { sheet } from './sheet';
import { roundPicture } from './tokens';

const { fmt } = util;
const MEDALS = [3, 2, 1] as const;
const KEYS_SHOWN = 6;

const chip = (icon: string, text: string, className = '') => box(`wall-chip ${className}`, pic(icon), text);

/** A chip for each kind of progress (feats, trials, legends …) that the game has and the child has begun. */
function chips(def: RegisteredGame, game: GameView): HTMLElement[] {
  const { meta } = G3;
  const { level } = game.level;
  const list: HTMLElement[] = [];
  if (def.feats.length) {
    const earned = def.feats.filter((feat) => game.feats[feat.id]).length;
    list.push(chip(COMMON.spark, `${earned}/${def.feats.length}`));
  }
  if (level >= meta.OPEN.master || game.bestMaster)
    list.push(chip(COMMON.crown, game.bestMaster ? fmt(game.bestMaster) : '—', 'is-master'));
  for (const medal of MEDALS) {
    const count = game.medalsMaster[medal] ?? 0;
    if (count > 0) list.push(chip(COMMON.medal[medal]!, `×${count}`));
  }
  const keys = Object.entries(game.byKey);
  if (def.recordKey && keys.length) {
    list.push(chip(COMMON.medal[3]!, `С золотом: ${keys.filter(([, own]) => own.medal === 3).length}`));
    for (const [key, own] of keys.sort(([, a], [, b]) => b.best - a.best).slice(0, KEYS_SHOWN)) {
      const second = own.rec2 !== null && def.rec2 ? ` · ${measure(own.rec2, def.rec2.unit)}` : '';
      list.push(chip(COMMON.crown, `${own.name || key} ${fmt(own.best)}${second}`));
    }
  }
  if (def.trials?.length && level >= meta.OPEN.trials) list.push(chip(COMMON.trial, trialGolds(def)));
  if (game.goldRounds) list.push(chip(COMMON.medal[game.goldMedal]!, `×${game.goldRounds}`, 'is-gold'));
  const legends = legendsOf(def);
  if (legends.open.length) list.push(chip(COMMON.legend, legends.count));
  if (game.rec2 !== null && def.rec2) list.push(chip(def.rec2.icon || COMMON.spark, measure(game.rec2, def.rec2.unit)));
  return list;
}

function line(entry: ManifestEntry): HTMLElement {
  const { meta } = G3;
  const { id } = entry;
  const def = Game.get(id);
  const game = meta.game(id);
  const { level, frac } = game.level;
  const frame = meta.frame(level);
  const done = el('i');
  done.style.transform = `scaleX(${frac.toFixed(3)})`;
  const own = def ? chips(def, game) : [];
  return box(
    `wall-game ${def ? '' : 'is-dim'}`,
    pic(gameIcon(id, def, entry), `wall-icon ${frame && `is-${frame}`}`),
    box(
      'wall-facts grow',
      el('b', 'wall-name', gameTitle(id, def, entry)),
      box('wall-level', box('wall-shield num', pic(COMMON.shield), String(level)), box('bar grow', done)),
      level > 1 &&
        box(
          'wall-unlocks',
          ...meta.UNLOCKS.filter((u) => u.level <= level).map((u) => pic(COMMON.unlock[u.icon] ?? COMMON.spark)),
        ),
      box(
        'wall-medals num',
        ...MEDALS.map((medal) => {
          const count = game.medals[medal] ?? 0;
          return box(count ? '' : 'is-dim', pic(COMMON.medal[medal]!), String(count));
        }),
        box('wall-best', pic(COMMON.crown), game.best ? fmt(game.best) : '—'),
      ),
    ),
    own.length > 0 && box('wall-chips', ...own),
  );
}

export function wall(): void {
  const { meta, hub, world } = G3;
  const stage = hub.world === 'rivodezod';
  const { points, pointsCap, coins, coinsCap, rounds, roundsCap } = meta.today();
  const cell = (icon: string, value: number, cap?: number) =>
    box('wall-cell num', pic(icon), el('b', null, value), !!cap && el('small', null, `/ ${cap}`));
  const { body } = sheet('Витрина');
  body.append(
    el('h3', null, 'Сегодня'),
    box(
      'wall-today',
      cell(COMMON.points, points, pointsCap),
      cell(stage ? COMMON.spark : COMMON.coin, coins, coinsCap),
      cell(roundPicture(), rounds, roundsCap),
    ),
    el('h3', null, world?.words.wall || (stage ? 'Стена номеров' : 'Стена рекордов')),
    ...gamesOf(hub.world).map(line),
  );
}

// What stands on the poster. Every line takes its place at once and waits unseen, so that nothing jumps when it comes.
import type { Award } from '../../../shared/bridge';
import { unbroken } from '../../../shared/text';
import { COMMON } from '../common';
import { G3 } from '../g3';
import { conditions, meritText } from '../merit';
import { mascot } from '../screens/mascot';
import type { Run } from '../shell/types';
import { box, el, measure, pic, word } from '../ui';
import { util } from '../util';

const { fmt } = util;

const TITLES = ['Почти!', 'Бронза', 'Серебро', 'Золото'];
/** The genitive of what a game keeps its records by. */
const KEY_WORDS: Record<string, string> = { track: 'трека', theme: 'темы' };

const line = (className: string, icon: string | undefined, text: string) =>
  box(`poster-line waits ${className}`, icon && pic(icon), el('span', null, unbroken(text)));
const news = (isNew?: boolean) => (isNew ? 'is-new' : '');

/** How near the round came to its legend: called the best try when another percentage (`merit`) decides the medal. */
const matchText = ({ merit, result }: Run): string =>
  `${merit === null ? '' : 'Лучшая попытка — '}${result!.match ?? 0} %`;

/** The game's record, then that of the round's key, then the second one. */
function records(run: Run, { record, legend, byKey, rec2 }: Award): HTMLElement[] {
  const { def, round } = run;
  const text = round.legend ? matchText(run) : record.beaten ? word('record') : fmt(record.now);
  const look = `${news(round.legend ? legend?.isNew : record.beaten)} ${run.merit === null ? '' : 'is-long'}`;
  const lines = [line(`poster-record ${look}`, COMMON.crown, text)];
  if (byKey && def.recordKey) {
    // No line ends inside a name («Неон-ночь») or before the number.
    const name = byKey.name ? ` «${byKey.name.replace(/-/g, '-\u2060')}»` : '';
    const what = `${def.recordKeyTitle ?? KEY_WORDS[def.recordKey] ?? ''}${name}`;
    const isNew = byKey.isNew && !byKey.first;
    const own = isNew ? `Новый рекорд ${what}!` : `Рекорд ${what}\u00a0—\u00a0${fmt(byKey.best)}`;
    lines.push(line(`is-small is-key ${news(isNew)}`, COMMON.crown, own));
  }
  if (rec2?.isNew && rec2.prev !== null) lines.push(line('is-new', def.rec2?.icon, measure(rec2.now, def.rec2?.unit)));
  return lines;
}

function badge({ def }: Run, award: Award, id: string): HTMLElement {
  const feat = def.feats.find((own) => own.id === id);
  const sign = feat?.icon ? pic(feat.icon) : el('i', null, '★');
  return box(`feat waits ${news(award.newFeats.includes(id))}`, sign, feat?.name);
}

function unlockLine({ levelUp, level, unlocked }: Award): HTMLElement | null {
  const opened = unlocked[unlocked.length - 1];
  if (!levelUp || !opened) return null;
  const icon = COMMON.unlock[opened.icon] ?? COMMON.spark;
  return line('is-small', icon, `${word('level')} ${level.level} · ${opened.text}`);
}

/** The card, and the parts of it that the poster's steps move. */
export function buildCard(run: Run, award: Award) {
  const { trial, mode } = run.round;
  const won = award.medal > 0;
  const coin = G3.world?.id === 'rivodezod' ? COMMON.spark : COMMON.coin;
  const missing = Math.ceil(Math.max(0, run.ctx.thresholds.bronze - (run.merit ?? award.score)));

  const level = el('b', 'num', award.levelBefore.level);
  const shield = box('poster-shield', pic(COMMON.shield), level);
  const expBar = el('i');
  const gain = box('poster-gain num', `+${award.xpGained}`, award.gold && pic(COMMON.x2));
  const earnings = [
    award.points > 0 && box('row', `+${award.points}`, pic(COMMON.points)),
    award.coins > 0 && box('row', `+${award.coins}`, pic(coin)),
  ];
  const parts = {
    medal: box('poster-medal', pic(COMMON.medal[award.medal] ?? COMMON.medal[0]!), el('i', 'sheen')),
    score: el('b', 'poster-score num', '0'),
    records: trial ? [] : records(run, award),
    bronzeBar: el('i'),
    badges: run.result!.feats.map((id) => badge(run, award, id)),
    level,
    shield,
    expBar,
    exp: box('card row poster-exp waits', shield, box('bar grow', expBar), gain),
    unlock: unlockLine(award),
    earned: earnings.some(Boolean) ? box('poster-line poster-earned num waits', ...earnings) : null,
    goals: (award.goalsDone ?? []).flatMap(({ t, text }) =>
      text ? line(`is-small is-${t}`, t === 'set' ? COMMON.pack : COMMON.done, text) : [],
    ),
  };
  const top = box('poster-top', parts.medal, mascot(won ? 'joy' : 'sad'));
  const title = box('poster-title inked', mode === 'master' && pic(COMMON.crown), TITLES[award.medal]);
  const head = box(
    'poster-head',
    top,
    box('poster-result', title, trial ? conditions(trial, 'poster-conds', run.result!.conds) : parts.score),
  );
  const lines = box(
    'poster-lines',
    ...parts.records,
    !trial &&
      !won &&
      box('poster-distance', `${word('toBronze')} — ${meritText(run, missing)}`, box('bar', parts.bronzeBar)),
    box('poster-badges', ...parts.badges),
    parts.exp,
    parts.unlock,
    parts.earned,
    ...parts.goals,
  );
  return { ...parts, top, lines, body: box('poster-body', head, lines) };
}

export type Card = ReturnType<typeof buildCard>;

// The end of every rewarded lesson: the retelling told as a match, or as a performance before a jury.

import { rw3Esc, rw3Pl } from '../../../shared/text';
import { STORIES } from '../../content/shelf';
import { g3BtnHTML } from '../../games/frame/button';
import { g3EvHTML, g3GoalsHTML, g3NewGameHTML } from '../../games/texts/goals-card';
import { g3ItemIcon } from '../../games/texts/items';
import { g3MatchVoice } from '../../games/texts/say';
import { mainButton } from '../../rewards/bar';
import { rw3, rw3T } from '../../rewards/bound';
import { cardFace, rw3CardInfo } from '../../rewards/cards';
import { rw3Crest, rw3Judge, rw3Mark, rw3Pet } from '../../rewards/crest';
import { rw3ShopIcon } from '../../rewards/goods/goods';
import { RW3_ICON } from '../../rewards/icons';
import { rw3BotName, rw3CupName, rw3League } from '../../rewards/names';
import { cupIcon, rw3CupDots } from '../../rewards/trophies';
import { starRow, words } from '../../rewards/words';
import { RW3_SHOP } from '../../rules/careers/catalogue';
import type { LessonResult } from '../../rules/careers/lesson';
import { RW3 } from '../../rules/careers/tables';
import { g3GoalItem } from '../../rules/rounds/goals';
import { lesson } from '../../shell/lesson';
import { $, calm, setHTML, show } from '../../shell/page';
import { scMascot, scMascotFill } from '../../shell/pet/mascot';
import { onStage, state } from '../../shell/record/state';
import { sndCoin, sndWhistle } from '../../shell/sound';
import { confetti } from '../../shell/wallet/wallet';
import { lineId, rw3Line } from '../voice';
import { chronicle, kindName } from './chronicle';
import { matchScene } from './scene';
import './match.css';

type Verdict = 'rest' | 'draw' | 'win' | 'big';

function verdict({ tour, counted, stars }: LessonResult): Verdict {
  if (!tour && !counted) return 'rest';
  return (['draw', 'win', 'big'] as const)[stars - 1]!;
}

function board(out: LessonResult): string {
  const t = rw3T().match;
  const { season, pick } = rw3();
  const { tour } = out;
  const quiet = out.counted ? t.topFriendly : t.topRest;
  const top = tour ? words(t.top, { lg: rw3League(season.step, pick.football), n: tour.n }) : rw3Esc(quiet);
  const kind = verdict(out);
  return `<section class="board"><p class="line">${top}</p>${starRow(out.stars)}${onStage() ? jury(out.stars) : score(out)}<b class="stamp ${kind}">${rw3Esc(t[kind])}</b></section>`;
}

/** How many goals the sparring partner stays behind, by stars. */
const FRIENDLY_MARGIN = [0, 0, 1, 3];

function score({ tour, goals, stars }: LessonResult): string {
  const t = rw3T().match;
  const { season, pick } = rw3();
  const theirs = tour ? tour.oppGoals : Math.max(0, goals - FRIENDLY_MARGIN[stars]!);
  const rival = tour ? rw3BotName(tour.opp, season) : t.friendOpp;
  const mark = tour ? rw3Mark(tour.opp, 50) : rw3Crest(rival, 50);
  const spoken = rw3Esc(`${t.me} ${goals}, ${rival} ${theirs}`);
  return `<div class="teams"><div class="team">${rw3Mark('me', 50)}<span>${rw3Esc(pick.football)}</span></div><div class="score num" role="img" aria-label="${spoken}"><span>${goals}</span><i>:</i><span>${theirs}</span></div><div class="team">${mark}<span>${rw3Esc(rival)}</span></div></div>`;
}

function jury(stars: number): string {
  const t = rw3T().match;
  const judges = t.jury.map(([, name, listens], i) => {
    const lit = i < stars;
    const delay = `style="animation-delay:${(0.2 + 0.3 * i).toFixed(1)}s"`;
    return `<div class="judge-seat${lit ? ' lit' : ''}" ${delay}><span class="chair">${rw3Judge(i, 52)}</span><em>${rw3Esc(lit ? t.chairOn : t.chairOff)}</em><b>${rw3Esc(name)}</b><small>${rw3Esc(listens)}</small></div>`;
  });
  return `<div class="jury">${judges.join('')}</div>`;
}

/** A photo whose frame follows the stars, and what the lesson did to the album. */
function photo({ stars, album }: LessonResult): string {
  if (!onStage()) return '';
  const t = rw3T().match;
  const story = album && STORIES.find(({ id }) => id === album.sid);
  const kept = story ? `<small>${words(t[`album_${album.res}`], { t: story.title })}</small>` : '';
  const frame = words(t.photoSub, { f: t.frame[stars], x: stars >= 3 ? t.photoGold : t.photoNext });
  return `<section class="card photo-card"><div class="photo-frame f${stars}">${rw3Pet({ look: rw3().look })}${scMascot(stars >= 2 ? 'joy' : 'sad', 52)}</div><p><b>${rw3Esc(t.photo)}</b><span>${frame}</span>${kept}</p></section>`;
}

const banner = (text: string, kind = '', picture = ''): string =>
  `<p class="banner ${kind}">${picture}<span class="grow">${text}</span></p>`;

function celebration(stars: number): string {
  const { world } = state;
  const worn = rw3().cel?.[world];
  if (stars < 2 || !worn) return '';
  const bought = RW3_SHOP[world].find(({ id }) => id === worn);
  const won = g3GoalItem(worn);
  const name = (bought ?? won)?.n;
  if (!name) return '';
  const picture = bought ? rw3ShopIcon(worn, 64) : g3ItemIcon(won, world, 64);
  // Only «Молния» out of «Празднование «Молния»»: the text around it says the rest.
  return banner(words(rw3T().shop.celShow, { n: name.slice(name.indexOf('«')) }), 'cel', picture);
}

function cardBanner({ cardUp }: LessonResult): string {
  if (!cardUp) return '';
  const { squad, level } = rw3T();
  const { name, from, to } = cardUp;
  const n = rw3CardInfo(name).n;
  if (to <= from) return banner(words(squad.upSame, { n, l: level[to] }), 'up', cardFace(name));
  return (
    banner(words(squad.upTo[to] ?? '', { n }), `up l${to}`, cardFace(name)) + rw3Line(lineId(to === 3 ? '32' : '31'))
  );
}

function secondHalf({ again, delta, dGoals }: LessonResult): string {
  if (!again) return '';
  const { match: t, ptW } = rw3T();
  if (delta > 0) return banner(words(t.secondDone, { n: delta, w: rw3Pl(delta, ptW) }));
  return banner(dGoals > 0 ? words(t.secondGoals, { n: dGoals }) : words(t.secondSame));
}

function narratorLine(out: LessonResult): string {
  const { tour, counted, again, delta, stars, told, total, heard } = out;
  if (!counted) return rw3Line(lineId('10'));
  if (again && delta > 0) return rw3Line(lineId('07'));
  // Football's lines for three stars speak of facts told. When none were heard, the line for two stars is said.
  if (stars === 3 && !onStage() && !heard) return rw3Line(lineId('04'));
  if (stars === 3 && !onStage() && told === total) return rw3Line(lineId('08'));
  // The line 03 speaks of a point in the table, which only a tour's draw brings.
  return rw3Line(lineId([tour ? '03' : '06', '04', '05'][stars - 1]!));
}

function ledger(out: LessonResult): string {
  const { p, tour, stars, told, total, heard, goals } = out;
  if (!p) return '';
  const { match: t, pts } = rw3T();
  const row = (label: string, value: string, note = ''): string =>
    `<li${note && ` class="${note}"`}><span>${label}</span><b${note === 'note' ? '' : ' class="num"'}>${value}</b></li>`;
  const facts = heard ? words(t.goals, { n: told, m: total }) : words(t.goalsNon, { k: kindName(out), g: goals });
  const draw = tour ? row(words(t.drawLine), rw3Esc(t.drawPts), 'note') : '';
  const result = stars === 1 ? draw : row(rw3Esc(stars === 2 ? t.winLine : t.bigLine), `+${p.result}`);
  const icon = onStage() ? RW3_ICON.fans : RW3_ICON.pts;
  return `<section class="card ledger" aria-label="${rw3Esc(pts)}"><ul>${row(rw3Esc(t.play), `+${p.play}`)}${row(facts, `+${p.goals}`)}${result}${row(rw3Esc(t.team), `+${p.team}`)}<li class="total">${icon}<span>${rw3Esc(t.total)}</span><b class="num">+${p.total}</b></li></ul></section>`;
}

function cupPanel({ tour, cup }: LessonResult): string {
  if (!tour || !cup) return '';
  const t = rw3T().match;
  const text = { won: t.cupWon, round: t.cupRound, replay: t.cupReplay }[cup];
  return `<section class="card cup-panel${cup === 'won' ? ' won' : ''}">${cupIcon(36)}<span class="grow">${words(text, { cup: rw3CupName() })}</span>${rw3CupDots()}</section>`;
}

const MINUTES = ['минута', 'минуты', 'минут'] as const;

function earned({ min, coins }: LessonResult): string {
  const t = rw3T().match;
  const minutes = words(t.min, { n: min, mw: rw3Pl(min, MINUTES) });
  return `<p class="gain"><svg viewBox="0 0 24 24" aria-hidden="true"><use href="#ic-clock"/></svg><span>${minutes} · ${coins ? words(t.coins, { n: coins }) : rw3Esc(t.coinsCap)}</span></p>`;
}

export function rw3MatchHTML(out: LessonResult): string {
  const t = rw3T();
  // A second half needs `undo`, the careers before the reward. It is missing when another tab has taken the reward.
  const more = out.kind === 'retell' && out.stars < 3 && lesson.undo;
  // Made before the banners: a raised card has a line too, and of two lines on a screen the one made last is heard.
  const line = narratorLine(out);
  return [
    matchScene(out.stars),
    board(out),
    out.feast ? banner(words(t.feast, { n: out.feast }), 'feast') : '',
    g3EvHTML(out.goalsDone ?? []),
    g3NewGameHTML(),
    photo(out),
    celebration(out.stars),
    cardBanner(out),
    secondHalf(out),
    line,
    ledger(out),
    cupPanel(out),
    chronicle(out),
    more ? `<button class="soft second" data-rw3="again">${rw3Esc(t.match.second)}</button>` : '',
    earned(out),
    g3GoalsHTML(),
    g3BtnHTML('match'),
    out.tour
      ? mainButton('table', t.match.toTable, 'id="rw3-match-cta"')
      : mainButton('done', t.match.home, 'id="rw3-match-cta"'),
  ].join('');
}

export function rw3ShowMatch(out: LessonResult | null): void {
  if (!out) return;
  setHTML('s-match', rw3MatchHTML(out));
  scMascotFill($('s-match') ?? undefined);
  show('s-match');
  // After `show`, which drops the queued lines unless a reward line is being spoken.
  g3MatchVoice(out);
  sndWhistle();
  countGoals(Math.min(out.goals, RW3.GOALS_MAX));
  if (out.stars >= 2 || out.trophies.length) setTimeout(confetti, 700);
}

/** Counts the goals one by one: for each a coin sounds, the score grows and a fan jumps. */
function countGoals(goals: number): void {
  const counters = Array.from(document.querySelectorAll('#s-match .score span'));
  const final = counters.map(({ textContent }) => Number(textContent));
  // The opponent's goals come with the child's, so that the board never shows a match being lost.
  const showScore = (scored: number): void =>
    counters.forEach((counter, side) => {
      counter.textContent = String(Math.floor((final[side]! * scored) / goals));
    });
  const fans = Array.from(document.querySelectorAll('#s-match .fan'));
  const still = calm();
  if (goals && !still) showScore(0);
  for (let i = 0; i < goals; i++) {
    setTimeout(
      () => {
        sndCoin();
        if (still) return;
        showScore(i + 1);
        const bounce = [{ transform: 'none' }, { transform: 'translateY(-9px)' }, { transform: 'none' }];
        fans[i % fans.length]?.animate(bounce, { duration: 260, easing: 'ease-out' });
      },
      500 + i * 160,
    );
  }
}

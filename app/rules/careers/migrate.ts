// Careers of older versions. Each step runs only while something old is there, so a second run changes nothing.

import type { ChildState, FeedEntry, FootballCard, Rw3 } from '../../../shared/child-state';
import { copyOf } from '../../../shared/values';
import { rw3Default, rw3NewSeason, rw3Starter, rw3SyncLineup } from './record';
import { RW3, RW3_ALIAS, RW3_ARTISTS, RW3_RPL, RW3_SC_STARTER, RW3_STEPS, YARD_TEAM } from './tables';

// ---------------------------------------------------------------- careers from before the rewards record

/** The older save's fields; a copy from the server may hold the card list as `owned`. */
type OldCareer = Partial<Pick<ChildState, 'transfers' | 'match' | 'stars' | 'cards' | 'leagues' | 'clubHistory'>> & {
  owned?: FootballCard[];
};

/** The career step after 0 to 6 transfers of the older career. */
const STEP_OF_TRANSFERS = [0, 1, 3, 5, 6, 8, 9];
const OLD_SEASON = 9;
const POINTS_OF_MATCH = 15;

const whole = (x: unknown): number => Math.max(0, Math.trunc(Number(x)) || 0);

/** Builds a rewards record from an older career; the given record stays as it is. */
export function rw3Migrate(old: OldCareer): Rw3 {
  const transfers = Math.min(6, whole(old.transfers));
  const matches = OLD_SEASON * transfers + Math.max(0, whole(old.match) - 1);

  const rw = rw3Default();
  rw.step = STEP_OF_TRANSFERS[transfers]!;
  rw.pts = RW3.LADDER[rw.step]! + POINTS_OF_MATCH * matches;
  rw.coins = whole(old.stars);
  rw.days = matches;

  rw.cards = {};
  for (const card of old.cards?.owned ?? old.owned ?? []) if (card?.name) rw.cards[card.name] = 1;
  rw3Starter(rw);

  const clubs = [...(old.leagues ?? []), ...(old.clubHistory ?? []).map((move) => move?.club).reverse()];
  // The yard team stands in every save, also in those of a child who has long left it.
  const known = clubs.map(rw3KnownClub).find((club) => club && club !== YARD_TEAM);
  rw.pick = {
    football: known ?? RW3_STEPS.football[rw.step]!.home,
    rivodezod: RW3_STEPS.rivodezod[rw.step]!.home,
  };
  rw.season = rw3NewSeason(1, rw.step, rw.pts);
  return rw;
}

/** The child's rewards record; built from the older fields when there is none yet. */
export function rw3Of(state: ChildState): Rw3 {
  state.rw3 ??= rw3Migrate(state);
  return state.rw3;
}

/** A club name in its current form, or null when the football ladder doesn't know it. */
export function rw3KnownClub(name: string): string | null {
  const club = RW3_ALIAS[name] ?? name;
  const known =
    club === YARD_TEAM ||
    RW3_RPL.includes(club) ||
    RW3_STEPS.football.some((step) => step.offers.some((offer) => offer.n === club && !offer.keep));
  return known ? club : null;
}

// ---------------------------------------------------------------- stage cards from before the artists

/** Cards of the older stage collection: id and name. */
const OLD_CARDS: readonly (readonly [id: string, name: string])[] = [
  ['sh-melodiya', 'Мелодия'],
  ['sh-pa', 'Па'],
  ['sh-glyanets', 'Глянец'],
  ['sh-eho', 'Эхо'],
  ['sh-bit', 'Бит'],
  ['sh-lira', 'Лира'],
  ['sh-akkord', 'Аккорд'],
  ['sh-avrora', 'Аврора'],
  ['sh-nota', 'Нота'],
  ['sh-sonata', 'Соната'],
  ['sh-dzhaz', 'Джаз'],
  ['sh-ariya', 'Ария'],
  ['sh-polka', 'Полька'],
  ['sh-rumba', 'Румба'],
  ['sh-salsa', 'Сальса'],
  ['sh-samba', 'Самба'],
  ['sh-tango', 'Танго'],
  ['sh-blyuz', 'Блюз'],
  ['sh-fank', 'Фанк'],
  ['sh-opera', 'Опера'],
  ['sh-kantri', 'Кантри'],
  ['sh-svet', 'Свет'],
  ['sh-kadr', 'Кадр'],
  ['sh-bant', 'Бантик'],
  ['sh-tembr', 'Тембр'],
  ['sh-ritm', 'Ритм'],
  ['sh-zvonok', 'Звонок'],
  ['sh-barhat', 'Бархат'],
  ['sh-iskra', 'Искра'],
  ['sh-strunka', 'Струнка'],
  ['sh-vesna', 'Весна'],
  ['sh-briz', 'Бриз'],
  ['sh-zvezdochka', 'Звёздочка'],
  ['sh-efir', 'Эфир'],
  ['sh-podium', 'Подиум'],
  ['sh-sufler', 'Суфлёр'],
  ['sh-kamerton', 'Камертон'],
  ['sh-tsimbal', 'Цимбал'],
  ['sh-mikrofonchik', 'Микрофончик'],
];
const RW3_SH_OLD: readonly string[] = OLD_CARDS.map(([id]) => id);
const RW3_SH_OLD_N: readonly string[] = OLD_CARDS.map(([, name]) => name);

/** The older collection's first cards become the first artists. */
const OLD_HOME = ['sh-bant', 'sh-kadr', 'sh-sufler'];

let sceneMap: ReadonlyMap<string, string> | null = null;

/** Old stage card id to artist id: the first cards to the first artists, the others in turn to the rest. */
export function rw3SceneMap(): ReadonlyMap<string, string> {
  if (!sceneMap) {
    const map = new Map(OLD_HOME.map((id, i) => [id, RW3_SC_STARTER[i]!]));
    const artists = RW3_ARTISTS.map((artist) => artist.id).filter((id) => !RW3_SC_STARTER.includes(id));
    const others = RW3_SH_OLD.filter((id) => !map.has(id));
    others.forEach((id, i) => {
      map.set(id, artists[i % artists.length]!);
    });
    sceneMap = map;
  }
  return sceneMap;
}

/** Moves older stage cards onto artists, and gives an older venue its new name. */
export function rw3SceneMigrate(rw: Rw3): Rw3;
export function rw3SceneMigrate(rw: Rw3 | null): Rw3 | null;
export function rw3SceneMigrate(rw: Rw3 | null): Rw3 | null {
  if (!rw) return null;
  const venue = rw.dream?.rivodezod;
  if (venue?.name === OLD_VENUE) venue.name = NEW_VENUE;
  if (!/"sh-[a-z]+"/.test(JSON.stringify(rw))) return rw;

  const map = rw3SceneMap();
  const moved = copyOf(rw);
  moved.cards = {};
  for (const [id, level] of Object.entries(rw.cards)) {
    const artist = map.get(id) ?? id;
    moved.cards[artist] = Math.max(moved.cards[artist] ?? 0, level);
  }
  // Several old cards may have become one, so the lineup is filled up again.
  rw3SyncLineup(moved);
  const text = JSON.stringify(moved).replace(/"(sh-[a-z]+)"/g, (quoted, id) =>
    map.has(id) ? `"${map.get(id)}"` : quoted,
  );
  return JSON.parse(text) as Rw3;
}

// ---------------------------------------------------------------- older wordings in the feed

const OLD_VENUE = 'Зал «Vivezi-шоу»';
const NEW_VENUE = 'Зал «Овация»';

const STAGES: Readonly<Record<string, string>> = {
  Vezorori: 'Репетиционная',
  Vivezi: 'Клубная сцена',
  Doreduv: 'Концертный зал',
  Легенда: 'Стадион',
};
const WORDINGS: readonly (readonly [string, string])[] = [
  ['три сердечка', 'три звезды'],
  ['Дрессировка · трюк удался!', 'Репетиция · номер удался!'],
  ['Дрессировка дня', 'Репетиция дня'],
  ['Читаю Viveziу', 'Читаю со сцены'],
  ['Друг на выбор', 'Артист на выбор'],
  [OLD_VENUE, NEW_VENUE],
];

/** Rewrites older stage wordings in the feed, in place. */
export function sceneMigrateEvents(events: FeedEntry[]): FeedEntry[] {
  if (Array.isArray(events)) {
    for (const event of events) if (typeof event?.t === 'string') event.t = newWording(event.t);
  }
  return events;
}

function newWording(old: string): string {
  let text = old.replace(
    /Vivezi подрос! Теперь он — (Vezorori|Vivezi|Doreduv|Легенда)!/,
    (_, stage: string) => `Твоя сцена выросла: ${STAGES[stage]}!`,
  );
  for (const [from, to] of WORDINGS) text = text.replace(from, to);
  return text.replace(/^(История артиста · |Покупка в лавке: )(.+)$/, (line, prefix: string, name: string) => {
    const artist = rw3SceneMap().get(RW3_SH_OLD[RW3_SH_OLD_N.indexOf(name)] ?? '');
    const found = RW3_ARTISTS.find(({ id }) => id === artist);
    return found ? prefix + found.n : line;
  });
}

// The games page's one source of settings, levels, budget and progress. Inside the child's app
// the app answers for the progress; alone, the standalone model does. Callers need not know which.
import { COMFORT, GAMES_KEY } from '../../shared/bridge';
import { arenasAt, frameAt, LEVELS, levelOf, OPEN, roundOpts, UNLOCKS } from '../../shared/levels';
import { ROUND_LIMITS } from '../../shared/rounds';
import { type DeviceLesson, openDevice } from './device';
import { G3 } from './g3';
import { hostModel } from './host';
import type { Meta, MetaLink } from './shell/types';

const { host, child } = G3.params;
const device = host ? openDevice(GAMES_KEY, 'zw_ghost_v1', child) : openDevice('g3_proto_v1', 'g3_proto_ghost_v1');
let lesson: DeviceLesson | null = null;

const link: MetaLink = {
  rollDay: device.rollDay,
  get m() {
    return device.record ?? device.load();
  },
  get c() {
    return lesson;
  },
  set c(now) {
    lesson = now;
  },
};

const STANDALONE = 'core/proto/meta.js';

/** What does not depend on who keeps the progress. */
const own = {
  _p: link,
  get storage() {
    return device.storage;
  },
  CAP: {
    lessonPoints: ROUND_LIMITS.LESSON_PTS,
    dayPoints: ROUND_LIMITS.DAY_PTS,
    lessonCoins: ROUND_LIMITS.LESSON_COINS,
    dayCoins: ROUND_LIMITS.DAY_COINS,
    dayRounds: ROUND_LIMITS.DAY_ROUNDS,
    roundLessons: ROUND_LIMITS.LESSONS,
  },
  LEVELS,
  UNLOCKS,
  OPEN,
  COMFORT,

  arenas: arenasAt,
  frame: frameAt,
  roundOpts: (level, mode, arena) => roundOpts(level, mode || 'base', arena || 'club', !!meta.dream()),
  level: levelOf,

  load() {
    const record = device.load();
    lesson = record.lesson;
    return record;
  },
  save: device.save,
  state: () => link.m,
  reset() {
    device.wipe();
    lesson = null;
  },

  settings: () => device.record?.settings ?? null,
  setSetting(key, value) {
    link.m.settings[key] = value;
    device.save();
  },
  async setComfort(changes) {
    Object.assign(link.m.settings, changes);
    device.save();
  },

  ghost(id, mode) {
    const { best, bestMaster } = meta.game(id);
    return device.ghost(id, mode, mode === 'master' ? bestMaster : best);
  },
  saveGhost: device.saveGhost,
  ghostOn: (id, value) => !!device.mark(link.m.settings.ghost, id, value),
  mark: (kind, key, value) => device.mark(link.m[kind], key, value),
  introSeen: (id) => device.mark(link.m.intro, id) ?? 0,
  markIntro: (id) => void device.mark(link.m.intro, id, meta.introSeen(id) + 1),
} satisfies Partial<Meta>;

/** The rest comes from the app's client or from the standalone model. */
export const meta = own as unknown as Meta;

if (host) Object.assign(meta, hostModel(meta, G3.bridge.post));
else {
  meta.ready = G3.load.script(STANDALONE).then(
    () => {},
    () => G3.reportError(`нет ${STANDALONE}`),
  );
}

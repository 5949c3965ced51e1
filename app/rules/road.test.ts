import { expect, test } from 'vitest';
import { DEFAULT_STORIES } from '../content/stories';
import {
  bestOf,
  freshLesson,
  type Heard,
  isDue,
  isOver,
  isPaidAs,
  joinLesson,
  type Lesson,
  noteDone,
  noteHeard,
  notePaid,
  noteStored,
  phaseOf,
  type Take,
} from './road';

const [STORY, NEXT] = DEFAULT_STORIES as [(typeof DEFAULT_STORIES)[0], (typeof DEFAULT_STORIES)[0]];

/** A walk along the road, one step after the other. */
function walker() {
  const lesson: Lesson = freshLesson(STORY, null);
  const takes: Take[] = [];
  const steps = {
    tell: (about = 'retell') => {
      const take = {
        about: { kind: about, take: `t${takes.length}` },
        audio: new Blob(['a']),
        file: '',
      } as unknown as Take;
      takes.push(take);
      lesson.takes.push(take);
    },
    store: (n = 0) => noteStored(takes[n]!, `${n}.webm`),
    hear: (stars: number, n = 0) => {
      const facts = STORY.facts.map((fact, i) => ({ fact, ok: i < 2 * stars }));
      noteHeard(lesson, takes[n]!, stars < 0 ? '' : ({ mode: 'retell', stars, facts_detail: facts } as Heard));
    },
    done: () => noteDone(lesson, 2, '', '2027-01-20'),
    pay: () => notePaid(lesson, 1),
  };
  return { lesson, ...steps };
}
type Walk = ReturnType<typeof walker>;

test.each<[string, (walk: Walk) => void, string, number, boolean]>([
  ['a lesson just begun', () => {}, 'open', 0, true],
  ['a retelling on the phone alone', ({ tell }) => tell(), 'told', 0, false],
  ['one that the server has', ({ tell, store }) => [tell(), store()], 'stored', 0, false],
  ['one with stars', ({ tell, store, hear }) => [tell(), store(), hear(2)], 'heard', 2, false],
  ['one without a star', ({ tell, store, hear }) => [tell(), store(), hear(0)], 'open', 0, true],
  ['one that nobody will ever hear', ({ tell, hear }) => [tell(), hear(-1)], 'open', 0, true],
  [
    'the second of two, when the first was better',
    ({ tell, hear }) => [tell(), tell(), hear(3), hear(1, 1)],
    'heard',
    3,
    false,
  ],
  ['a better one that is still on its way', ({ tell, hear }) => [tell(), tell(), hear(1)], 'heard', 1, false],
  ['a lesson that was paid', ({ tell, hear, pay }) => [tell(), hear(2), pay()], 'paid', 2, true],
  ['a second half on its way', ({ tell, hear, pay }) => [tell(), hear(2), pay(), tell()], 'told', 2, false],
  [
    'a second half told better',
    ({ tell, hear, pay }) => [tell(), hear(2), pay(), tell(), hear(3, 1)],
    'heard',
    3,
    false,
  ],
  ['a second half told worse', ({ tell, hear, pay }) => [tell(), hear(2), pay(), tell(), hear(1, 1)], 'paid', 2, true],
  ['a text that was read, and its recording', ({ tell, done }) => [tell('read'), done()], 'heard', 2, false],
  ['the same after its reward', ({ tell, done, pay }) => [tell('read'), done(), pay()], 'paid', 2, false],
])('%s', (_, go, phase, stars, over) => {
  const walk = walker();
  go(walk);
  expect([phaseOf(walk.lesson), walk.lesson.best.stars, isOver(walk.lesson)]).toEqual([phase, stars, over]);
});

test('a telling keeps the facts that were heard apart from the missed ones', () => {
  const { lesson, tell, hear } = walker();
  tell();
  hear(2);
  expect(lesson.best).toMatchObject({ caught: STORY.facts.slice(0, 4), missed: STORY.facts.slice(4) });
});

test('the best telling stays; one as good only says anew what is missing', () => {
  const told = (stars: number, facts: string, missed = '') => ({
    stars,
    told: facts.length,
    total: 8,
    caught: [...facts],
    missed: [...missed],
  });
  const best = told(2, 'abc', 'x');
  expect(bestOf(best, told(1, 'abcde'))).toEqual(best);
  expect(bestOf(best, told(2, 'def', 'y'))).toEqual({ ...best, missed: ['y'] });
  expect(bestOf(best, told(2, 'defg'))).toEqual(told(2, 'defg'));
});

test.each<[string, Partial<Lesson>, boolean]>([
  ['a retelling of the story that is due', {}, true],
  ['a retelling of one that was told since', { story: NEXT }, false],
  ["a card's story", { story: { ...NEXT, card: 'Лев' } }, true],
  ['a reading on its own day', { kind: 'read', day: '2027-01-20' }, true],
  ['a problem on the next day', { kind: 'task', day: '2027-01-19' }, false],
  ['a second half whose careers have gone on', { paid: freshLesson(STORY, null).best }, false],
])('%s can be paid: %s', (_, fields, due) => {
  expect(isDue({ ...freshLesson(STORY, null), ...fields }, STORY.id, '2027-01-20')).toBe(due);
});

test.each<[string, (walk: Walk) => void, (walk: Walk) => void, string, number, number]>([
  ['a better telling', ({ tell, hear }) => [tell(), hear(1)], ({ tell, hear }) => [tell(), hear(3)], 'heard', 3, 0],
  ['a recording that is on its way there', () => {}, ({ tell }) => tell(), 'told', 0, 1],
  [
    'a recording that has arrived from there',
    ({ tell }) => tell(),
    ({ tell, store }) => [tell(), store()],
    'stored',
    0,
    1,
  ],
  ['an older copy of what was heard here', ({ tell, hear }) => [tell(), hear(2)], ({ tell }) => tell(), 'heard', 2, 0],
  [
    'the reward',
    ({ tell, hear }) => [tell(), hear(2)],
    ({ tell, hear, pay }) => [tell(), hear(2), pay()],
    'paid',
    2,
    0,
  ],
  [
    'an older copy of what was paid here',
    ({ tell, hear, pay }) => [tell(), hear(2), pay()],
    ({ tell, hear }) => [tell(), hear(2)],
    'paid',
    2,
    0,
  ],
])('a tab takes over from another one: %s', (_, here, there, phase, stars, takes) => {
  const [mine, other] = [walker(), walker()];
  here(mine);
  there(other);
  joinLesson(mine.lesson, other.lesson);
  const { lesson } = mine;
  expect([phaseOf(lesson), lesson.best.stars, lesson.takes.length]).toEqual([phase, stars, takes]);
});

const problem = { t: 'Упражнение 5', a: 7, s: '' };

test.each<[string, Partial<Lesson>, boolean, Partial<Lesson>?]>([
  ['the same story, told side by side', {}, true],
  ['another story', { story: NEXT }, false],
  ['the same story, begun after it', { since: 30 }, false],
  ['a reading', { kind: 'read' }, false],
  ['the same problem, solved side by side', {}, true, { kind: 'task', problem }],
  ['another one under the same heading', { problem: { ...problem, a: 12 } }, false, { kind: 'task', problem }],
])('a reward that was taken before, and %s', (_, fields, stands, both = {}) => {
  const paid = { ...freshLesson(STORY, null), since: 10, paidAt: 20, ...both };
  expect(isPaidAs({ ...freshLesson(STORY, null), since: 15, ...both, ...fields }, paid)).toBe(stands);
});

// `npm run content`: checks every text bank against its form and says what is wrong, a sentence each.

import { readdirSync } from 'node:fs';
import { CARD_STORIES } from '../../app/content/card-stories';
import { PROBLEMS, PROBLEMS_SCENE } from '../../app/content/problems';
import { READING_BANK } from '../../app/content/reading';
import { DEFAULT_STORIES, WORKS } from '../../app/content/stories';
import { STAGE_TEXTS } from '../../app/shell/skins/stage';
import { GAME_LINES } from '../../shared/lines';
import { recordingFaults } from '../narrate/recordings';
import { cardFaults, lineFaults, problemFaults, readingFaults } from './lessons';
import { storyFaults } from './stories';

const placed = WORKS.map((work) => `${work.slug}.ts`);
const unplaced = readdirSync('app/content/stories').filter((file) => !placed.includes(file));
const { home, al } = STAGE_TEXTS;
const miscounted = [home.pet.counter, al.progress, al.full].filter(
  (text) => !text?.includes(`${DEFAULT_STORIES.length}`),
);
const titles = WORKS.map((work) => work.title);
const faults = [
  ...unplaced.map((file) => `stories/${file}: no work in app/content/stories.ts has this slug.`),
  ...storyFaults(WORKS, DEFAULT_STORIES),
  ...miscounted.map((text) => `app/shell/skins/stage.ts: «${text}» There are ${DEFAULT_STORIES.length} stories.`),
  ...readingFaults(READING_BANK, titles),
  ...problemFaults(PROBLEMS, PROBLEMS_SCENE),
  ...cardFaults(CARD_STORIES),
  ...lineFaults(GAME_LINES),
  ...recordingFaults(),
];
for (const fault of faults) console.log(fault);
console.log(
  faults.length
    ? `\nFaults: ${faults.length}.`
    : `All is well: ${DEFAULT_STORIES.length} stories, ${READING_BANK.length} reading texts, ${PROBLEMS.length * 2} word problems, ${CARD_STORIES.length} card stories, ${Object.keys(GAME_LINES).length} lines.`,
);
process.exitCode = faults.length ? 1 : 0;

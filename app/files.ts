// The content files that lie beside the app page, by name.

import { INSTRUCTIONS } from '../shared/lines';
import { CARD_STORIES } from './content/card-stories';
import { RW3_TXT } from './content/careers';
import { READING_BANK } from './content/reading';
import { DEFAULT_STORIES } from './content/stories';
import { PORTRAITS } from './rewards/portraits';

export const files: Record<string, unknown> = {
  ...PORTRAITS,
  'stories.json': DEFAULT_STORIES,
  'reading.json': READING_BANK,
  'card-stories.json': CARD_STORIES,
  // What the narrator has recorded beside the library. Card stories have no recordings: the child reads them.
  'voice-rewards.json': {
    lines: Object.values(RW3_TXT).flatMap(({ say }) => Object.keys(say)),
    stories: [],
    ui: Object.keys(INSTRUCTIONS),
  },
};

// The content files that lie beside the app page, by name.

import { PORTRAITS } from '../career/pictures/portraits';
import { CARD_STORIES } from './card-stories';
import { READING_BANK } from './reading';
import { DEFAULT_STORIES } from './stories';

export const files: Record<string, unknown> = {
  ...PORTRAITS,
  'stories.json': DEFAULT_STORIES,
  'reading.json': READING_BANK,
  'card-stories.json': CARD_STORIES,
  'voice-rewards.json': { lines: [], stories: [], ui: [] },
};

// The sheet of one card: its level, how to raise it, and the story to retell.

import { rw3Esc } from '../../../shared/text';
import { rw3, rw3T } from '../../rewards/bound';
import { cardPicture, rw3CardInfo } from '../../rewards/cards';
import { words } from '../../rewards/words';
import { rw3WorldOf } from '../../rules/careers/record';
import { RW3_ARTIST_CREDIT } from '../../rules/careers/tables';
import { rw3CardStory } from '../card-stories';
import { openSheet } from '../sheet';

export function rw3OpenCard(id: string): void {
  const level = rw3().cards[id];
  if (!level) return;
  const { squad: t, level: levels } = rw3T();
  const { role, full } = rw3CardInfo(id);
  const rises = { 1: t.lv1, 2: t.lv2, 3: t.lv3 }[level] ?? t.lv3;
  const story = rw3CardStory(id);
  const credit = RW3_ARTIST_CREDIT[id];
  const eyebrow = rw3WorldOf(id) === 'rivodezod' ? t.storyA : t.storyP;
  openSheet(`<div class="sheet-head">${cardPicture(id)}<div class="grow"><p class="tag">${rw3Esc(role)} · ${rw3Esc(levels[level])}</p><h2>${rw3Esc(full)}</h2></div></div>
<p>${words(rises)}</p>
${story ? `<p class="tag over">${rw3Esc(eyebrow)}</p><p class="tale">${rw3Esc(story.text)}</p>` : ''}
${story && level < 3 ? `<button class="go" data-rw3="card-retell" data-card="${rw3Esc(id)}">${rw3Esc(t.retell)}</button>` : ''}
${credit ? `<p class="credit">Фото: ${rw3Esc(credit)}</p>` : ''}
<button class="soft" data-rw3="sheet-close">${rw3Esc(t.close)}</button>`);
}

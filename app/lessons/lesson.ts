// What a lesson's screens leave for its reward.

import { rw3DropAttempt } from '../career/lesson';
import { $ } from '../shell/page';
import { state } from '../shell/state';

/** Id of the story whose retelling was scored by its facts, or "". */
export let __albumSid = '';

export function setAlbumSid(id: string): void {
  __albumSid = id;
}

/** The reward takes the scored story once, so that no later lesson is credited to it. */
export function takeAlbumSid(): string {
  const id = __albumSid;
  __albumSid = '';
  return id;
}

/** The reading day and the task earn the common reward. An earlier retelling that was never rewarded
 *  must not share in it, so its story, best attempt and second half are forgotten first. */
export function rewardWithoutStory(stars: number, label: string): void {
  setAlbumSid('');
  rw3DropAttempt();
  state.sessionStars = stars;
  state.sessionLabel = label;
  $('btn-reward')?.click();
}

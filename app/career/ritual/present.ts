// Signing carries out the child's choice; then the new player or performer is presented.

import { rw3Esc } from '../../../shared/text';
import { g3Say } from '../../games/texts/say';
import { mainButton } from '../../rewards/bar';
import { rw3, rw3SyncOwned, rw3T, rw3Today } from '../../rewards/bound';
import { rw3CardHTML } from '../../rewards/cards';
import { rw3Pet } from '../../rewards/crest';
import { rw3MyName, rw3TrophyName } from '../../rewards/names';
import { evening, supporters } from '../../rewards/scenes';
import { filled, safeColor, words } from '../../rewards/words';
import { FIRST_LOOK, FIRST_NUMBER, RW3_STEPS } from '../../rules/careers/tables';
import { type ChoiceResult, partnersOf, rw3Choose } from '../../rules/careers/transfer';
import { setHTML, show } from '../../shell/page';
import { noteEvent, onStage, saveState, state } from '../../shell/record/state';
import { sndStar, sndWhistle } from '../../shell/sound';
import { confetti, renderWallet } from '../../shell/wallet/wallet';
import { noteTrophy } from '../claim';
import { renderCareer } from '../panel/panel';
import { lineId, rw3Line } from '../voice';
import { rw3RitualClub } from './offers';
import { greeters, newShirt, premiere } from './scenes';

/** The last choice and the club or venue it was about; the presentation shows it. */
let RW3_CHOSEN: (ChoiceResult & { club: string }) | null = null;

export function rw3Sign(): void {
  const rw = rw3();
  if (!rw.window) return;
  const { idx = null, number, look } = rw.ritual ?? {};
  if (number) rw.num = number;
  if (look) rw.look = look;
  // Read before the choice, which closes the window and with it the offers.
  const club = rw3RitualClub();
  const choice = rw3Choose(rw, idx, { date: rw3Today() });
  if (!choice) return;
  RW3_CHOSEN = { ...choice, club };

  const { ev } = rw3T();
  // A call brings a trophy and leaves the child at the old club: no move to tell of.
  if (choice.trophy) noteTrophy(choice.trophy);
  else noteEvent(filled(choice.stay ? ev.stay : ev.move, { club }));
  state.match = 1;
  rw3SyncOwned();
  saveState();
  renderWallet();
  renderCareer();
  rw3ShowPresent();
}

export function rw3PresentHTML(): string {
  const { present: t } = rw3T();
  const rw = rw3();
  const { world } = state;
  const chosen = RW3_CHOSEN ?? { stay: true, club: rw3MyName(), trophy: null, cards: { football: [], rivodezod: [] } };
  const { stay, club, trophy } = chosen;
  const caption = stay ? t.capStay : trophy ? t.capTrophy : t.cap;
  // After a call the child is still at the old club: line 21 greets the new season, line 28 would greet a newcomer.
  const line = stay ? '23' : trophy ? '21' : '28';
  const name = trophy ? `${rw3TrophyName(trophy)}!` : club;
  const number = rw.num || FIRST_NUMBER;
  const sub = words(t.capSub, { n: number, s: RW3_STEPS[world][rw.step]?.name });
  const cards = chosen.cards[world];
  const partners = partnersOf(world, club);
  const mates = cards.filter((id) => partners.includes(id));
  const others = cards.filter((id) => !partners.includes(id));
  const block = (title: string, ids: string[], first: number): string =>
    ids.length
      ? `<p class="tag over">${rw3Esc(title)}</p><div class="cards">${ids.map((id, i) => rw3CardHTML(id, first + i)).join('')}</div>`
      : '';
  const hero = onStage()
    ? `${evening(premiere(safeColor(rw.look, FIRST_LOOK)))}<div class="premiere">${rw3Pet({ look: rw.look })}</div>`
    : evening(newShirt(club, number, stay) + (cards.length ? greeters(club) : ''));
  return `${hero}<div class="ceremony below"><p class="tag">${rw3Esc(stay || trophy ? t.eyebrowStay : t.eyebrow)}</p><h2>${words(caption, { club: name })}</h2><p class="sub">${sub}</p></div>
${rw3Line(lineId(line))}
${block(t.mates, mates, 0)}${block(t.more, others, mates.length)}
${cards.length ? `<p class="note">${words(t.grow)}</p>` : supporters(club)}
${mainButton('done', t.home)}`;
}

export function rw3ShowPresent(): void {
  setHTML('s-present', rw3PresentHTML());
  show('s-present');
  sndWhistle();
  setTimeout(sndStar, 500, 2);
  setTimeout(confetti, 600);
  // All games now play in the new club's arena or on the new stage.
  if (RW3_CHOSEN && !RW3_CHOSEN.stay && !RW3_CHOSEN.trophy) g3Say(onStage() ? '130' : '129');
}

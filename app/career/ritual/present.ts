// Signing carries out the child's choice; then the new player or performer is presented.

import { dayMonth } from '../../../shared/dates';
import { rw3Esc } from '../../../shared/text';
import { g3Say } from '../../games/texts/say';
import { setHTML, show } from '../../shell/page';
import { sndStar, sndWhistle } from '../../shell/sound';
import { onStage, saveState, state } from '../../shell/state';
import { confetti, renderWallet } from '../../shell/wallet/wallet';
import { rw3, rw3SyncOwned, rw3T, rw3Today } from '../accessor';
import { renderCareer } from '../panel/panel';
import { evening, mainButton } from '../pictures/bar';
import { rw3CardHTML } from '../pictures/cards';
import { rw3Colors, rw3Me, rw3Pet } from '../pictures/crest';
import { rw3MyName, rw3TrophyName } from '../pictures/names';
import { RW3_STEPS } from '../rules/tables';
import { type ChoiceResult, rw3Choose } from '../rules/transfer';
import { lineId, rw3Line } from '../voice';
import { filled, words } from '../words';
import { FIRST_NUMBER } from './contract';
import { rw3RitualClub } from './offers';
import { partnersOf } from './window';

/** The last choice and the club or venue it was about; the presentation shows it. */
export let RW3_CHOSEN: (ChoiceResult & { club: string }) | null = null;

export function rw3Sign(): void {
  const rw = rw3();
  if (!rw.window) return;
  const { idx = null, number, look } = rw.ritual ?? {};
  if (number) rw.num = number;
  if (look) rw.look = look;
  // Before the choice: it ends the ritual.
  const club = rw3RitualClub();
  const choice = rw3Choose(rw, idx, { date: rw3Today() });
  if (!choice) return;
  RW3_CHOSEN = { ...choice, club };

  const { ev } = rw3T();
  const tell = (t: string): void => void state.events.unshift({ t, v: '', d: dayMonth() });
  tell(filled(choice.stay ? ev.stay : ev.move, { club }));
  if (choice.trophy) tell(`+ ${rw3TrophyName(choice.trophy)}!`);
  state.match = 1;
  rw3SyncOwned();
  saveState();
  renderWallet();
  renderCareer();
  rw3ShowPresent();
}

/** The new shirt in the stadium's light; who stays wears the captain's armband. */
function shirt(club: string, captain: boolean): string {
  const [, body, trim, dark] = rw3Colors(club);
  const ink = dark ? '#1b1b1b' : '#fff';
  const band = captain
    ? `<path d="M226 108L246 118L240 132L220 122Z" fill="#FFCB3D" stroke="#12322A" stroke-width="2.8" stroke-linejoin="round"/><text x="233" y="125" text-anchor="middle" style="font-family:var(--font-display)" font-size="12" fill="#12322A">C</text>`
    : '';
  const sleeve = (side: number): string =>
    `<path transform="translate(180 0) scale(${side} 1)" d="M32 78L74 106L56 140L38 130Z" fill="${rw3Esc(trim)}" stroke="#12322A" stroke-width="3.4" stroke-linejoin="round"/>`;
  return `<ellipse cx="180" cy="226" rx="86" ry="9" fill="#06140f" opacity=".4"/>${sleeve(1)}${sleeve(-1)}<path d="M152 74Q180 92 208 74L220 82V216H140V82Z" fill="${rw3Esc(body)}" stroke="#12322A" stroke-width="3.4" stroke-linejoin="round"/><path d="M157 80Q180 93 203 80" fill="none" stroke="${rw3Esc(trim)}" stroke-width="6"/><path d="M148 92V150" stroke="#fff" stroke-opacity=".3" stroke-width="5" stroke-linecap="round"/><text x="180" y="172" text-anchor="middle" style="font-family:var(--font-display)" font-size="56" fill="${ink}"${dark ? '' : ' stroke="#000" stroke-opacity=".3" stroke-width="2" paint-order="stroke"'}>${rw3().num || FIRST_NUMBER}</text>${band}`;
}

export function rw3PresentHTML(): string {
  const { present: t } = rw3T();
  const rw = rw3();
  const { world } = state;
  const chosen = RW3_CHOSEN ?? { stay: true, club: rw3MyName(), trophy: null, cards: { football: [], rivodezod: [] } };
  const { stay, club, trophy } = chosen;
  const caption = stay ? t.capStay : trophy ? t.capTrophy : t.cap;
  const name = trophy ? `${rw3TrophyName(trophy)}!` : club;
  const sub = words(t.capSub, { n: rw.num || FIRST_NUMBER, s: RW3_STEPS[world][rw.step]?.name });
  const cards = chosen.cards[world];
  const partners = partnersOf(club);
  let shown = 0;
  const block = (title: string, ids: string[]): string =>
    ids.length
      ? `<p class="tag over">${rw3Esc(title)}</p><div class="cards">${ids.map((id) => rw3CardHTML(id, shown++)).join('')}</div>`
      : '';
  const hero =
    world === 'rivodezod'
      ? `${evening()}<div class="premiere">${rw3Pet({ look: rw.look })}${rw3Me(70)}</div>`
      : evening(`<g class="hero-shirt">${shirt(trophy ? rw.pick.football : club, stay)}</g>`);
  return `${hero}<div class="ceremony below"><p class="tag">${rw3Esc(stay ? t.eyebrowStay : t.eyebrow)}</p><h2>${words(caption, { club: name })}</h2><p class="sub">${sub}</p></div>
${rw3Line(lineId('28'))}
${block(
  t.mates,
  cards.filter((id) => partners.includes(id)),
)}${block(
  t.more,
  cards.filter((id) => !partners.includes(id)),
)}${cards.length ? `<p class="note">${words(t.grow)}</p>` : ''}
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

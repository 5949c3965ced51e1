// The library of texts to retell, in the order in which the child meets them. Each work has its own file in stories/.

import { factsOf } from './facts';
import { chetvertyyChemodan } from './stories/chetvertyy-chemodan';
import { denShepota } from './stories/den-shepota';
import { devyatKlyucheyMarty } from './stories/devyat-klyuchey-marty';
import { drakonDoObeda } from './stories/drakon-do-obeda';
import { ekspeditsiyaZaGarazhi } from './stories/ekspeditsiya-za-garazhi';
import { gorodBezPonedelnika } from './stories/gorod-bez-ponedelnika';
import { ktoMorgnul } from './stories/kto-morgnul';
import { ktoSelPirog } from './stories/kto-sel-pirog';
import { kuzmichUchitsyaShutit } from './stories/kuzmich-uchitsya-shutit';
import { levyyValenok } from './stories/levyy-valenok';
import { matchDoUzhina } from './stories/match-do-uzhina';
import { nahodkaVOchkah } from './stories/nahodka-v-ochkah';
import { oselProfessor } from './stories/osel-professor';
import { ostrovSKozoy } from './stories/ostrov-s-kozoy';
import { ozeroVoDvore } from './stories/ozero-vo-dvore';
import { paltoPrihoditPoSredam } from './stories/palto-prihodit-po-sredam';
import { pereezd } from './stories/pereezd';
import { pirogDlyaPodrugi } from './stories/pirog-dlya-podrugi';
import { pismoVButylke } from './stories/pismo-v-butylke';
import { pochtaBezAdresa } from './stories/pochta-bez-adresa';
import { polosatayaLuna } from './stories/polosataya-luna';
import { polovinaFonarya } from './stories/polovina-fonarya';
import { propavshiyZvonok } from './stories/propavshiy-zvonok';
import { sapogZanyat } from './stories/sapog-zanyat';
import { semGolubinyhMinut } from './stories/sem-golubinyh-minut';
import { shestdesyatGostey } from './stories/shestdesyat-gostey';
import { shtangaIBabochka } from './stories/shtanga-i-babochka';
import { snegovikSBiletom } from './stories/snegovik-s-biletom';
import { trinadtsatayaOstanovka } from './stories/trinadtsataya-ostanovka';
import { trubaDlyaTumana } from './stories/truba-dlya-tumana';
import { velikanshaDora } from './stories/velikansha-dora';
import { velosipedNaTroih } from './stories/velosiped-na-troih';
import { voynaZaPolholma } from './stories/voyna-za-polholma';
import { zayatsSBiletom } from './stories/zayats-s-biletom';
import type { Story, Telling, Work } from './types';

export const WORKS: readonly Work[] = [
  sapogZanyat,
  ktoSelPirog,
  oselProfessor,
  pismoVButylke,
  ozeroVoDvore,
  snegovikSBiletom,
  ktoMorgnul,
  polosatayaLuna,
  trubaDlyaTumana,
  matchDoUzhina,
  shtangaIBabochka,
  denShepota,
  paltoPrihoditPoSredam,
  polovinaFonarya,
  nahodkaVOchkah,
  drakonDoObeda,
  semGolubinyhMinut,
  voynaZaPolholma,
  velosipedNaTroih,
  ostrovSKozoy,
  pereezd,
  propavshiyZvonok,
  zayatsSBiletom,
  shestdesyatGostey,
  kuzmichUchitsyaShutit,
  chetvertyyChemodan,
  ekspeditsiyaZaGarazhi,
  levyyValenok,
  velikanshaDora,
  gorodBezPonedelnika,
  pochtaBezAdresa,
  trinadtsatayaOstanovka,
  pirogDlyaPodrugi,
  devyatKlyucheyMarty,
];

/** Characters the narrator reads in a minute. */
const PACE = 650;

type Draft = Omit<Story, 'order'>;

/** A whole short story is one record; a longer one is a record for each part and one for all of it. */
function recordsOf({ slug, title, series: author, level, parts, whole }: Work): Draft[] {
  const id = `w3-${slug}`;
  const length = parts.reduce((sum, part) => sum + part.text.length, 0);
  const desc = `Целый рассказ · ~${Math.max(1, Math.round(length / PACE))} мин прослушки`;
  if (!whole) return parts.map((part) => ({ id, title, author, desc, ...tellingOf(part), level }));

  const parts_total = parts.length;
  const told = parts.map((telling, i): Draft => {
    const part = i + 1;
    return { id: `${id}-p${part}`, title, author, desc, ...tellingOf(telling), level, part, parts_total };
  });
  const bonus: Draft = {
    id: `${id}-bonus`,
    title,
    author,
    desc: 'Бонус: пересказ всего рассказа — двойная награда',
    ...tellingOf(whole),
    level: 4,
    parts_total,
    bonus: true,
  };
  return [...told, bonus];
}

function tellingOf({ text, facts, missQ, aliases }: Telling) {
  return {
    text,
    ...factsOf(facts),
    missQ,
    ...(aliases && {
      aliases: Object.fromEntries(Object.entries(aliases).map(([word, others]) => [word, others.split(' ')])),
    }),
  };
}

export const DEFAULT_STORIES: Story[] = WORKS.flatMap(recordsOf).map((story, order) => ({ ...story, order }));

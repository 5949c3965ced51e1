import { expect, test } from 'vitest';
import { CARD_STORIES } from '../app/content/card-stories';
import { READING_BANK } from '../app/content/reading';
import { DEFAULT_STORIES } from '../app/content/stories';
import type { Score } from '../shared/wire';
import { sameWord, wordsOf } from './forms';
import { factsTold, scoreReading, scoreRetelling, speechOf, type Told } from './scoring';

/**
 * How children of seven to ten retell, as a recogniser writes it down: no signs, no capitals, names misheard, and words
 * that the story doesn't have.
 */
const RETELLINGS: readonly [story: string, said: string][] = [
  [
    'w3-sapog-zanyat',
    `ну там короче была ёжиха и она искала себе домик чтобы перезимовать и она э нашла сапог красный на дорожке лежал
    и она туда листиков натаскала и заснула а потом пришла тётя на одной ноге прыгала и взяла сапог а он храпит и она
    такая ой занято и сняла второй сапог и рядом оставила и домой в носках пошла а весной ёжик проснулась а в другом
    сапоге лягушка сидит с чаем и теперь эта тётя всегда две пары сапогов покупает`,
  ],
  [
    'w3-kto-sel-pirog',
    `это рассказывает шкаф бабушка сделала пирог с вишней и в шкаф его засунула и забыла потом гости пришли а пирога
    нету все подумали что это кот съел а шкаф знал он скрипел скрипел а папа говорит надо его выкинуть и тогда шкаф как
    чихнёт и дверь открылась а там пирог и на нём шляпа и все смеялись а ночью бабушка ему кусок пирога дала самый
    большой чтобы он никому не сказал`,
  ],
  [
    'w3-pismo-v-butylke',
    `девочка жила у моря и она хотела найти друга и написала письмо и положила в бутылку и кинула в воду а бутылка всё
    время обратно приплывала каждый день она её кидает а она опять лежит а потом там другая записка была от мальчика
    паши он живёт прям рядом за углом и это он бутылку кидал назад потому что чужие письма нельзя читать и потом они
    подружились и чай пили а дедушка записал что устья открыла пашу`,
  ],
  [
    'w3-polosataya-luna',
    `на комете там всё улетает если не привяжешь и девочка лёля посадила арбуз и он вырос огромный больше дома а верёвка
    была тоненькая и ночью порвалась и арбуз улетел они за ним полетели на тачке но не догнали и она плакала а потом
    робот говорит арбуз возвращается и он стал летать вокруг них как луна полосатая и бабушка теперь каждый вечер лезет
    на лестницу и отрезает по кусочку и они едят`,
  ],
  [
    'w3-match-do-uzhina',
    `ну дети играли во дворе в футбол и там такое правило пока кого нибудь домой кушать не позовут и мама зарины
    крикнула иди ужинать а она говорит ещё минутку и мама сама пришла в тапках и как даст по мячу и забила гол а гена
    говорит так нечестно и побежал маму свою звать и потом уже все взрослые играли весь дом и у всех еда сгорела и они
    ели хлеб с вареньем на улице а на следующий день уже зарина маму из окна зовёт а мама говорит ещё минуту`,
  ],
  [
    'w3-den-shepota',
    `у учительницы голос пропал и она только шептала и дети тоже начали шептать ну просто так за компанию а другой класс
    испугался и тоже шепчет и потом вся школа шептала и повара и физрук и никто не знал зачем думали что проверка а
    директор говорит а кто у вас спит а потом у неё голос появился и она как крикнет спасибо и тут все как заорут и сова
    с крыши улетела она оказывается там правда спала`,
  ],
  [
    'w3-polovina-fonarya',
    `там девочка дуня боялась темноты а фонарь у неё под окном каждую ночь выключался и они с другой девочкой которая
    часы чинит решили посмотреть кто это делает спрятались за бочку и видят из окна удочка вылезла а на ней ведро и
    надевается на фонарь это пекарь был ему вставать рано а свет в глаза светит и тогда она ведро пополам разрезала и с
    одной стороны повесила и дуне светло а пекарю темно а ночью он ведро переворачивает ну и пахнет булочками и она
    больше не боится`,
  ],
  [
    'w3-drakon-do-obeda',
    `в общем у них был один охранник и не было дракона потому что денег мало и дракон сам пришёл зимой он замёрз и
    говорит возьмите меня и королева сказала только до обеда нам хватит и он утром рычал и принцессу воровал а потом
    готовил блинчики и варежки сушил а ещё рыцарь приехала девочка агния сражаться с ним а он говорит уже обед прошёл
    приходи завтра и в баню её позвал и утром они не стали драться потому что подружились и теперь он до обеда работает
    а она после`,
  ],
  [
    'w3-ostrov-s-kozoy-p1',
    `устя проснулась а в море остров новый вчера его не было и они с пашей поплыли туда на лодке и дедушкин платок
    повесили как флаг а остров назвали пустя это устя и паша вместе и там рос лук и бельё висело на верёвке и вышла коза
    и съела флаг прям с палкой потом они сидели завтракали а паша говорит а почему маяк уезжает а это остров поплыл и
    они побежали к лодке а коза верёвку сжевала и лодки нету`,
  ],
  [
    'w3-propavshiy-zvonok-p3',
    `звонок взял мальчик из первого класса лёня потому что у него папа моряк и он уплывает сегодня и лёня думал если
    звонка не будет то уроки не кончатся и папа никуда не уедет а учительница говорит смотри папа тебя уже ждёт на улице
    два часа и тогда папу пустили и они вдвоём звонили по всей школе долго долго одиннадцать минут а потом папа прислал
    большой колокол с корабля и когда лёня скучает он звонит`,
  ],
  [
    'w3-levyy-valenok-bonus',
    `мальчик ехал на поезде и у него валенок упал а девочка аглая нашла и написала записку и отправила его на поезде и на
    всех станциях туда чего нибудь клали варежки там мёд а мальчик ей в это время свой второй валенок прислал и они опять
    отправили друг другу и валенки всё время мимо проезжали и тогда он написал давай встретимся посередине и они приехали
    а валенки уже маленькие нога выросла а в одном цветок вырос потому что там луковица была`,
  ],
  [
    'pl-rinkaldo',
    `он футболист и у него есть кактус капитан и он его возит с собой на все игры и поливает а один раз кактус потерялся
    и он стал плохо играть мяч не тем отдавал а кактус оказывается в чужом автобусе уехал у соперников и когда нашёлся он
    три паса голевых отдал и те тоже себе купили кактус`,
  ],
  [
    'pl-oreshnikov',
    `перед игрой белка у судьи свистелку стащила и на дерево залезла а он вокруг бегает и никто его не слушает а у назара
    орешки всегда в кармане он ей дал орех и она отдала свисток и потом сидела на воротах всю игру`,
  ],
  [
    'pl-brizeyra',
    `тиаго вырос на пляже и воротами у них были две рыбацкие лодки иногда посреди игры рыбаки уплывали на работу и ворота
    уходили в море а тиаго бежал за ними вдоль берега и всё равно забивал теперь он играет на больших стадионах и
    скучает ворота тут какие то ленивые стоят и стоят`,
  ],
  [
    'ar-freya',
    `она на скрипке играла в сарае с овечками потому что дома не разрешали и овцы сначала убегали а потом привыкли а потом
    баран подошёл и голову на неё положил и она поняла что можно на концерт и на афише след от копыта`,
  ],
];

const LIBRARY: readonly Told[] = [...DEFAULT_STORIES, ...CARD_STORIES];
const story = (id: string): Told => LIBRARY.find((one) => one.id === id)!;
const retelling = (id: string): string => RETELLINGS.find(([one]) => one === id)![1];
const score = (said: string, id: string, seconds = 40): Score => scoreRetelling(said, story(id), LIBRARY, seconds);

test.each(RETELLINGS)('a child is heard in its own words: %s', (id, said) => {
  const { stars, facts_detail = [] } = score(said, id);
  expect(facts_detail.filter(({ ok }) => !ok).length).toBeLessThan(2);
  expect(stars).toBe(3);
});

test('facts without lists are heard by their own words', () => {
  const bare = { ...story('pl-oreshnikov'), keywords: undefined };
  expect(factsTold(retelling('pl-oreshnikov'), bare, []).filter(Boolean).length).toBeGreaterThan(3);
  expect(factsTold(retelling('ar-freya'), bare, [])).not.toContain(true);
});

test('a retelling tells next to nothing of other stories', () => {
  const told = RETELLINGS.flatMap(([id, said]) =>
    DEFAULT_STORIES.filter(({ title }) => title !== story(id).title).flatMap((other) =>
      factsTold(said, other, LIBRARY),
    ),
  );
  expect(told.filter(Boolean).length / told.length).toBeLessThan(0.03);
});

/** What a child says who knows a text nearly by heart: every eighth word is gone, and each sentence has a joint. */
const nearlyByHeart = (text: string): string =>
  text
    .split(/[.!?…]+/)
    .map((sentence) => wordsOf(sentence).join(' '))
    .join(' а потом ')
    .split(' ')
    .filter((_, i) => i % 8 !== 3)
    .join(' ');

test('who knows a story by heart and tells it is no reader, in any text; who reads it is', () => {
  const texts = LIBRARY.filter(({ bonus }) => !bonus);
  expect(texts.filter(({ id, text }) => !score(nearlyByHeart(text), id).facts_total)).toEqual([]);
  expect(texts.filter(({ id, text }) => !score(text, id).read_aloud)).toEqual([]);
});

const OUTING = `мы вчера с мамой ездили в магазин и купили мне новые кроссовки а потом поехали к бабушке и там собака
  и я с ней гулял а вечером мультики смотрел`;
test('who begins with the last part and then tells this one has told it', () => {
  const last = retelling('w3-ostrov-s-kozoy-p1');
  const begins = story('w3-ostrov-s-kozoy-p2').facts.slice(0, 3).join(' и ');
  expect(score(`${last} ${begins}`, 'w3-ostrov-s-kozoy-p2').stars).toBeGreaterThan(0);
});

test('half of a part earns its star in any work, also after the whole last part', () => {
  const inVain = DEFAULT_STORIES.filter(({ id, facts, part = 0 }, i) => {
    const half = facts.slice(0, facts.length / 2);
    return part > 1 && !score([...DEFAULT_STORIES[i - 1]!.facts, ...half].join(' и '), id).stars;
  });
  expect(inVain.map(({ id }) => id)).toEqual([]);
});

test.each<[string, string, string, Partial<Score>]>([
  ['another story', retelling('w3-polosataya-luna'), 'w3-kto-sel-pirog', { off_story: true }],
  ['something else', OUTING, 'w3-kto-sel-pirog', { off_story: true }],
  ['another part', retelling('w3-ostrov-s-kozoy-p1'), 'w3-ostrov-s-kozoy-p2', { other_part: true }],
  ['another part, read aloud', story('w3-ostrov-s-kozoy-p1').text, 'w3-ostrov-s-kozoy-p2', { other_part: true }],
  ['the text itself', story('w3-kto-morgnul').text, 'w3-kto-morgnul', { read_aloud: true }],
  ['a part for the whole', story('w3-pereezd-p2').text, 'w3-pereezd-bonus', { read_aloud: true }],
  ['a few words', 'ну там был сапог', 'w3-sapog-zanyat', { too_short: true }],
  ['nothing', '', 'w3-sapog-zanyat', { too_short: true }],
])('%s earns no star, and the child learns why', (_, said, id, flag) => {
  expect(score(said, id, 10)).toEqual({ mode: 'retell', stars: 0, coverage: 0, ...flag });
});

test('a minute in which next to nothing was understood is no retelling that is too short', () => {
  expect(score('ну там', 'w3-sapog-zanyat', 60)).toEqual({ mode: 'retell', error: expect.any(String) });
});

test('a child who told how it began is asked what came then', () => {
  const said = 'Ёжиха Фима искала дом на зиму. Нашла на тропинке красный сапог. И всё, дальше не помню';
  expect(score(said, 'w3-sapog-zanyat')).toMatchObject({ facts_caught: 2, hint_pos: 'middle' });
});

test.each([
  ['start', 'а весной ёжик проснулась', 'а весной ёжик проснулась'],
  ['end', 'ну там', 'а весной ёжик проснулась'],
])('the first fact that is missing lies at the %s', (place, from, to) => {
  const said = retelling('w3-sapog-zanyat').replace(/\s+/g, ' ');
  const part = place === 'end' ? said.slice(said.indexOf(from), said.indexOf(to)) : said.slice(said.indexOf(from));
  expect(score(part, 'w3-sapog-zanyat').hint_pos).toBe(place);
});

test.each([
  ['every word', 'мама мыла раму а папа мыл кота', 7, 100],
  ['a word put right, a word said twice', 'мама мила мыла раму раму а папа мыл кота', 7, 100],
  ['other endings', 'мамы мыли раму а папе мыл котам', 7, 100],
  ['every second word', 'мыла а мыл', 3, 50],
  ['one wrong word', 'мама мыла рану а папа мыл кота', 6, 86],
  ['the beginning', 'мама мыла раму', 3, 100],
])('reading %s', (_, said, wpm_net, acc_pct) => {
  expect(scoreReading(said, 'Мама мыла раму, а папа мыл кота.', 60)).toEqual({ mode: 'read', wpm_net, acc_pct });
});

test('a reading of which hardly a word was heard has no figures', () => {
  expect(scoreReading('кхм кот', READING_BANK[0]!.text, 60)).toEqual({ mode: 'read', error: expect.any(String) });
});

test('no more words are right than the text has on the screen', () => {
  expect(scoreReading('кто то где то поёт', 'Кто-то где-то поёт.', 60)).toMatchObject({ wpm_net: 3, acc_pct: 100 });
});

test.each([
  ['привязал', 'привяжешь улетел', 'привяжешь'],
  ['бабушка', 'бабочка бабушке', 'бабушке'],
  ['зайцы', 'зайцам заехал', 'зайцам'],
  ['летел', 'прилетел улетела лето', 'прилетел улетела'],
  ['открыл', 'открыла закрыл открывает', 'открыла открывает'],
  ['кусок', 'куска кусочек куст', 'куска кусочек'],
  ['стол', 'столе стоял', 'столе'],
  ['апельсин', 'апильсины апрель', 'апильсины'],
])('forms of «%s» among «%s»', (word, others, forms) => {
  expect(others.split(' ').filter((other) => sameWord(other, word))).toEqual(forms.split(' '));
});

test('words are the same in any spelling', () => {
  expect(wordsOf('Ещё 42 шага…')).toEqual(wordsOf('еще сорок два шага'));
});

test('in the time of a reading a stop is as long as a breath, so that whoever stops more reads no faster', () => {
  // A child who begins after 20 s, breathes once, is asked something for 5 s and stops once more.
  expect(speechOf([20, 21, 22.4, 27.4, 28, 30, 30.5])).toEqual({ seconds: 6.5, pauses: 2, pause_max: 5 });
  expect(speechOf([3])).toEqual({ seconds: 0, pauses: 0, pause_max: 0 });
});

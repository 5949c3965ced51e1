import { expect, test } from 'vitest';
import { RATE } from './festival';
import { periodsOf, sing } from './pitch';
import { recordingFaults } from './recordings';
import { sentencesOf } from './speech';
import { type Piece, timesOf } from './timing';

test('every text of the narrator has its recording, of this very text and as long as the app believes', () => {
  expect(recordingFaults()).toEqual([]);
});

test.each([
  ['Он жил в лесу. У окна — окна!', 'он жил в лес+у .| у окн+а ,| +окна !'],
  ['«Ну, — сказал Лука. — Пора?» Все встали', '"ну ,| сказал лук+а .| "пора ?| все встали .'],
  ['Остров «Пустя» уплыл, как кит.\nТихо…', 'остров п+устя уплыл ,| как кит .| тихо .'],
])('«%s» is read as %s', (text, read) => {
  const told = sentencesOf(text).flatMap(({ phrases, mark }) =>
    phrases.map(({ words, quoted }, i) => {
      const said = words.map(({ say }) => say).join(' ');
      return `${quoted ? '"' : ''}${said} ${i === phrases.length - 1 ? mark : ','}`;
    }),
  );
  expect(told.join('| ')).toBe(read);
});

test('the voice stays near the lit word, though some phrases are spoken faster than others', () => {
  let start = 0;
  const pieces = Array.from({ length: 80 }, (_, i): Piece => {
    const length = 12 + ((i * 37) % 50);
    const piece: Piece = {
      start,
      length,
      seconds: length * (0.06 + ((i * 13) % 7) / 300),
      pause: i % 3 ? 'sentence' : 'comma',
    };
    start += length;
    return piece;
  });
  const { starts, seconds } = timesOf(pieces, true);
  const away = pieces.map((piece, i) => {
    const lit = ((piece.start + piece.length / 2) / start) * seconds;
    return Math.abs(starts[i]! + piece.seconds / 2 - lit);
  });
  expect(Math.max(...away)).toBeLessThan(1);
  starts.slice(1).forEach((at, i) => {
    expect(at - starts[i]! - pieces[i]!.seconds).toBeGreaterThan(0.05);
  });
});

test('speech gets another pitch and keeps its length', () => {
  // A voice of 125 beats a second: each beat rings out.
  const voice = Float32Array.from({ length: RATE }, (_, i) => {
    const since = i % (RATE / 125);
    return 0.5 * Math.exp(-since / 40) * Math.sin((2 * Math.PI * 500 * since) / RATE);
  });
  const higher = sing(voice, (_, old) => old * 1.25);
  const middle = periodsOf(higher).slice(50, 150).sort();
  expect(higher.length).toBe(voice.length);
  expect(1 / middle[50]!).toBeCloseTo(156, -1);
});

// The six tunes. A line is a bar, from the second bar of the form on; a word is a note: its sixteenth, its lane
// (l, m, r), then its pitch or swipe, and after "~" the sixteenths it is held. Lanes follow the tune: left is low.
// The builder evens every chart out to the same counts: after a change here, run chart/chart.test.ts.
import type { ChartEntry } from './track';

const tune = (bars: string): ChartEntry[] =>
  bars
    .trim()
    .split('\n')
    .flatMap((bar, i) =>
      bar
        .trim()
        .split(/\s+/)
        .map((word): ChartEntry => {
          const [, step, lane, note, hold] = /^(\d+)([lmr]):([^~]+)(?:~(\d+))?$/.exec(word)!;
          const entry: ChartEntry = [i + 2, Number(step), 'lmr'.indexOf(lane!), note!];
          if (hold) entry.push(Number(hold));
          return entry;
        }),
    );

/** Three calls on one note, a dip and a step back up; the answer falls. */
export const neon = tune(`
  0l:A4 8r:C5
  0l:G4 4l:G4 6m:C5 8r:E5~4
  0r:D5 6m:B4 8l:G4 14m:B4
  0l:A4 4l:A4 6m:C5 8r:E5~6
  0r:F5 6m:C5 8l:A4 14m:C5
  0l:G4 4m:C5 6m:E5 8r:G5~4
  0r:D5 6l:B4 8r:D5 12l:B4
  0l:A4 2m:C5 6r:E5 8m:C5 12m:>
  0l:A4 2m:C5 6r:F5 8m:C5 12m:<
  0l:G4 2m:C5 6m:E5 8r:G5~4
  0l:D5 2m:E5 4r:F5 6m:G5 8l:D5 10m:E5 12r:G5
  0m:> 3r:E5 6r:E5 8l:C5 10m:D5 12r:E5
  0r:F5 3r:F5 6m:C5 8l:A4~4 14m:C5
  0m:E5 3m:E5 6m:E5 8l:C5 10m:E5 12r:G5
  0r:D5 4r:D5 6m:B4 8l:G4 12m:<
  0r:E5 3r:E5 6r:E5 8l:C5 10m:D5 12r:E5
  0r:F5 3r:F5 6m:C5 8l:A4~4 14m:C5
  0m:E5 3m:E5 6r:G5 8m:E5~3 12l:C5 14m:E5
  0m:D5 4l:B4 6m:D5 8r:G5 12m:>
  0l:A4 2m:C5 4r:E5 6m:C5 8l:A4 10m:C5 12r:E5 14m:D5
  0m:C5~10 4l:A4 8r:F5 12l:A4 14r:C5
  0r:D5 2m:B4 4l:G4 6m:B4 8r:D5 10m:B4 12r:D5~3
  0m:>`);

/** A chant that struts up the chord and strolls down again. */
export const kvartal = tune(`
  0l:F4 8r:Bb4
  0l:G4 4l:G4 6m:Bb4 8r:D5 12m:Bb4
  0l:A4 4l:A4 6m:C#5 8r:E5~4 14m:C#5
  0r:D5 2r:D5 4m:A4 8l:F4 10m:A4 12r:D5
  0r:D5 2r:D5 4m:Bb4 8l:F4~4 14m:Bb4
  0l:G4 4l:G4 6m:Bb4 8r:D5 10m:Bb4 12l:G4
  0l:A4 2l:A4 4m:C#5 6r:E5 8m:C#5 12m:>
  0l:A4 2l:A4 4m:D5 6r:F5 8m:D5 12m:<
  0l:A4 2l:A4 4m:C#5 6m:C#5 8r:E5 10r:E5 12r:G5
  0m:> 3l:A4 6m:D5 8r:F5 10r:E5 12m:D5 14l:A4
  0l:Bb4 3l:Bb4 6m:D5 8r:F5~3 12m:D5 14l:Bb4
  0l:G4 3l:G4 6m:Bb4 8r:D5 10r:C5 12m:Bb4 14l:G4
  0l:A4~3 4m:C#5 6r:E5 8m:C#5 10l:A4 12m:<
  0l:A4 3l:A4 6m:D5 8r:F5 10r:E5 12m:D5 14l:A4
  0l:Bb4~3 4m:D5 6r:F5 8m:D5 10l:Bb4 12m:>
  0l:A4 2m:D5 4r:F5 6m:D5 8l:A4 10m:D5 12r:F5 14m:E5
  0m:D5~10 4l:Bb4 8r:F5 12l:Bb4 14r:D5
  0r:E5 2m:C#5 4l:A4 6m:C#5 8r:E5 10m:C#5 12r:E5~3
  0m:>`);

/** A riff on five notes, with a shout at the top of every second bar. */
export const drive = tune(`
  0l:E4 8r:G4
  0l:E4 4m:G4 6m:A4 8r:B4 12l:G4
  0r:C5 4m:B4 6m:A4 8l:G4~6
  0l:G4 4m:B4 6m:C5 8r:D5 14m:B4
  0r:D5 4m:B4 6l:G4 8m:A4~6
  0l:E4 4m:G4 6m:A4 8r:B4 14r:D5
  0r:E5 6m:D5 8l:C5~4 14l:B4
  0l:A4 2m:B4 6m:C5 8r:E5 12m:>
  0l:C5 2m:D5 6m:E5 8r:G5 12m:<
  0l:D5 2m:E5 6m:F#5 8r:A5 12m:F#5
  0l:D5 2l:D5 4m:E5 6m:E5 8r:F#5 10r:F#5 12r:A5
  0m:> 4m:E5 6l:D5 8m:E5 10r:G5 14l:D5
  0r:E5 3m:D5 6l:B4 8m:C5~4 14l:B4
  0m:D5 4m:D5 6l:B4 8m:D5 10r:E5 14m:B4
  0m:A4 3r:B4 6l:G4 8m:A4 10r:B4 12m:<
  0m:E5 4m:E5 6l:D5 8m:E5 10r:G5 14l:D5
  0r:E5 3m:D5 6l:B4 8l:C5~3 12m:E5 14r:G5
  0r:F#5 4r:F#5 6m:E5 8l:D5 10r:E5 12m:>
  0l:B4 2m:D5 4r:E5 6m:D5 8l:B4 10m:D5 12r:G5 14m:F#5
  0m:E5~10 4l:C5 8r:G5 12l:C5 14r:E5
  0r:F#5 2m:E5 4l:D5 6m:E5 8r:F#5 10m:E5 12r:F#5~3
  0m:>`);

/** Two knocks and a leap, moved from chord to chord. */
export const pulse = tune(`
  0l:F4 8r:Ab4
  0l:Ab4 4m:C5 8r:Eb5 14m:C5
  0r:Bb4 6l:G4 8r:Bb4~6
  0l:F4 4m:Ab4 8r:C5 14m:Ab4
  0r:Ab4 6l:F4 8r:Ab4~6
  0l:Ab4 4m:C5 8r:Eb5 14m:C5
  0l:Bb4 6r:Eb5 10m:Bb4 14l:G4
  0r:Ab4 6m:G4 8l:F4~4
  0l:Ab4 6m:Db5 10l:Ab4 12m:Db5
  0l:Bb4 6r:Eb5 8l:Bb4 12m:>
  0m:C5 6r:F5 10m:C5 12r:F5
  0l:Db5 2l:Db5 6m:F5 8r:Ab5 12m:<
  0l:Bb4 2l:Bb4 4m:Eb5 6m:Eb5 8m:F5 10r:G5 12r:G5
  0m:> 3m:C5 6r:F5 8m:C5 12l:Ab4 14m:C5
  0m:Db5 3m:Db5 6r:F5 8m:Db5~4 14l:Ab4
  0m:C5 3m:C5 6r:Eb5 8m:C5 12l:Ab4
  0m:Bb4 3r:C5 5m:Bb4 8l:G4 12m:<
  0m:C5 3m:C5 6r:F5 8m:C5 12l:Ab4 14m:C5
  0l:Db5 3l:Db5 6m:F5 8r:Ab5~4 14m:F5
  0r:Eb5 4r:Eb5 6m:C5 8r:Eb5 12m:C5 14l:Ab4
  0l:Bb4 3l:C5 5m:Eb5 8r:G5 12m:>
  0l:Ab4 2m:C5 4r:F5 6m:C5 8l:Ab4 10m:C5 12r:F5 14m:Eb5
  0m:Db5~10 4l:Ab4 8r:F5 12l:Ab4 14r:Db5
  0r:G5 2m:Eb5 4l:Bb4 6m:Eb5 8r:G5 10m:Eb5 12r:G5~3
  0m:>`);

/** Runs down the chord and up again. */
export const wave = tune(`
  0l:G4 8r:D5
  0r:E5 4m:C5 6l:A4 8m:C5 12r:E5
  0r:C5 4m:A4 6l:F4 8m:A4~4 14r:C5
  0r:E5 4m:C5 6l:G4 8m:C5 12r:E5
  0r:D5 4m:B4 6l:G4 8m:B4~4 14r:D5
  0r:E5 6m:C5 8l:A4~4 14l:G4
  0l:F4 3m:A4 6r:C5 8m:A4 12m:>
  0l:G4 3m:B4 6r:D5 8m:B4 12m:<
  0l:A4 3m:C5 6r:E5 8m:C5 12r:E5
  0l:G4 2m:B4 4r:D5 6l:B4 8m:D5 10r:F5 12r:G5
  0m:> 4r:G5 6m:E5 8l:C5 10m:E5 14r:G5
  0r:G5 3m:D5 6l:B4 8m:D5~4 14m:D5
  0r:E5 4r:E5 6m:C5 8l:A4 10m:C5 14r:E5
  0r:F5 3m:C5 6l:A4 8m:C5 10r:D5 12m:<
  0r:G5 4r:G5 6m:E5 8l:C5 10m:E5 14r:G5
  0r:G5 3m:D5 6l:B4 8r:D5~3 12m:B4 14l:G4
  0l:A4 4m:C5 6m:D5 8r:F5 10r:A5 12m:>
  0l:C5 2m:E5 4r:G5 6m:E5 8l:C5 10m:E5 12r:G5 14m:E5
  0m:C5~10 4l:A4 8r:F5 12l:A4 14r:C5
  0r:D5 2m:B4 4l:G4 6m:B4 8r:D5 10m:B4 12r:D5~3
  0m:>`);

/** A fanfare that rises to its top note off the beat, and comes down again. */
export const salute = tune(`
  0l:A4 8r:D5
  0r:B4 4l:G4 6m:A4 8m:B4 12r:E5
  0r:E5 4l:C5 6m:D5 8r:E5~4
  0m:D5 4l:B4 6m:C5 8m:D5 12r:G5
  0r:F#5 4m:D5 6m:B4 8l:A4~4
  0m:B4 2m:B4 6l:G4 8m:B4 14r:E5
  0r:E5 6m:C5 8l:G4~4 14l:G4
  0l:A4 3m:C5 6r:E5 10l:C5 12m:>
  0l:C5 3m:E5 6r:G5 10r:E5 12m:<
  0l:D5 3m:F#5 6r:A5 10m:F#5 14l:D5
  0l:A4 2l:A4 4m:D5 6m:D5 8r:F#5 10r:F#5 12r:A5
  0m:> 4m:D5 6r:G5 10m:D5 12l:B4 14m:D5
  0m:D5 3r:F#5 6m:D5 8l:A4~3 12l:A4 14m:D5
  0m:B4 4m:B4 6r:E5 10m:B4 12l:G4 14m:B4
  0m:C5 3r:E5 6m:C5 10l:G4 12m:<
  0m:D5 4m:D5 6r:G5 10m:D5 12l:B4 14m:D5
  0l:D5 3m:F#5 6r:A5 8m:F#5~3 12l:D5 14m:F#5
  0r:G5 4r:G5 6m:E5 10l:B4 12m:E5 14r:G5
  0r:G5 3m:E5 6l:C5 10r:E5 12m:>
  0l:B4 2m:D5 4r:G5 6m:D5 8l:B4 10m:D5 12r:G5 14m:D5
  0m:E5~10 4l:C5 8r:G5 12l:C5 14r:E5
  0r:F#5 2m:D5 4l:A4 6m:D5 8r:F#5 10m:D5 12r:F#5~3
  0m:>`);

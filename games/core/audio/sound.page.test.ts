// The sounds as the child's speaker gets them: rendered offline through the page's whole graph, and measured.
import type { Page } from 'playwright-core';
import { beforeAll, describe, expect, it } from 'vitest';
import type { GameLine } from '../../../shared/lines';
import { testBrowser } from '../../../tools/testing';
import { SONGS } from '../../test-game/songs';

const browser = testBrowser();

/** Opens the games page with a graph that renders `seconds` of sound as fast as it can. */
async function offline(seconds: number, rate = 44100): Promise<Page> {
  const before = `{
    const Offline = OfflineAudioContext;
    window.AudioContext = class extends Offline {
      constructor() { super(1, ${seconds * rate}, ${rate}); }
      get state() { return 'running'; }
      resume() { return Promise.resolve(); }
      // Renders; on the way the page's timers for the music are called every 0.1 s of sound.
      async render() {
        for (let t = 0.1; t < ${seconds}; t += 0.1) {
          super.suspend(t).then(() => { window.musicTimer?.(); super.resume(); });
        }
        return (await super.startRendering()).getChannelData(0);
      }
    };
    const every = window.setInterval;
    window.setInterval = (fn, ms) => ms === 25 ? ((window.musicTimer = fn), 0) : every(fn, ms);
    window.measure = (samples) => {
      const sound = samples.map(Math.abs);
      const first = sound.findIndex((v) => v > 1e-4);
      let last = sound.length - 1;
      while (last > 0 && sound[last] <= 1e-4) last--;
      const peak = (from, to) => sound.subarray(from, to).reduce((most, v) => Math.max(most, v), 0);
      return {
        peak: peak(0),
        seconds: (last - first) / ${rate},
        starts: peak(first, first + 3),
        ends: peak(last - 20, last + 1),
      };
    };
  }`;
  const { page } = await browser.open({ page: 'games', before });
  await page.waitForFunction(() => !!window.G3?.audio?.ok);
  return page;
}

interface Measured {
  peak: number;
  seconds: number;
  /** Loudness of the very first and the very last samples. */
  starts: number;
  ends: number;
}
declare global {
  interface AudioContext {
    render(): Promise<Float32Array>;
  }
  function measure(samples: Float32Array): Measured;
  /** Waits by the graph's own clock, which a busy machine slows down too. */
  function listen(seconds: number): Promise<void>;
}

/** A sound that begins or ends in the middle of a swing clicks. */
const clicks = (s: Measured) => s.starts > 0.1 || s.ends > 0.005;

it('no sound is silent, clips or clicks', async () => {
  const SLOT = 4;
  const page = await offline(36 * SLOT);
  const sounds = await page.evaluate(async (slot) => {
    const { audio } = G3;
    audio.define('a click', (kit, t, _o, out) => {
      const g = kit.gain(0, out);
      g.gain.setValueAtTime(0.3, t + 0.0101);
      g.gain.setValueAtTime(0, t + 0.2003);
      kit.osc('sine', 300, t, 0.3, g);
    });
    const names = Object.keys(audio.recipes);
    names.forEach((name, i) => {
      audio.play(name, { at: (i + 1) * slot });
    });
    const all = await audio.ctx!.render();
    const rate = audio.ctx!.sampleRate;
    return names.map((name, i) => ({
      name,
      ...measure(all.subarray((i + 1) * slot * rate, (i + 2) * slot * rate - 100)),
    }));
  }, SLOT);
  await page.context().close();

  expect(sounds).toHaveLength(33);
  expect(sounds.filter(clicks).map((s) => s.name)).toEqual(['a click']);
  expect(sounds.filter((s) => s.peak < 0.05 || s.peak >= 1)).toEqual([]);
  expect(sounds.filter((s) => s.seconds < 0.04 || s.seconds > 3)).toEqual([]);
});

it('a narrator line lowers the music until it ends, and leaves the effects as loud as they are', async () => {
  const page = await offline(6);
  const levels = await page.evaluate(async () => {
    const { audio, voice } = G3;
    // Music, then an effect: once while the narrator speaks, and once after the line's end.
    const tone = (at: number, bus?: AudioNode) => audio.kit.osc('sine', 200, at, 0.2, audio.kit.gain(0.05, bus));
    for (const at of [0.4, 5.2]) {
      tone(at, audio.musicBus);
      tone(at + 0.4, audio.sfxBus);
    }
    await voice.play('043');
    const all = await audio.ctx!.render();
    return [0.4, 0.8, 5.2, 5.6].map((at) => measure(all.subarray((at + 0.05) * 44100, (at + 0.15) * 44100)).peak);
  });
  await page.context().close();
  const [music, effects, musicAfter, effectsAfter] = levels as [number, number, number, number];
  expect(music / musicAfter).toBeCloseTo(0.35, 2);
  expect(effects / effectsAfter).toBeCloseTo(1, 2);
});

it('after a narrator line the music returns to the volume set meanwhile', async () => {
  const page = await offline(4);
  const levels = await page.evaluate(async () => {
    const { audio } = G3;
    audio.setVolume('sfx', 0.2);
    audio.duck(0.5, 1500);
    audio.setVolume('music', 0.2);
    const tone = (at: number, bus?: AudioNode) => audio.kit.osc('sine', 200, at, 0.2, audio.kit.gain(0.05, bus));
    tone(0.6, audio.musicBus);
    tone(3, audio.musicBus);
    tone(3.4, audio.sfxBus);
    const all = await audio.ctx!.render();
    return [0.6, 3, 3.4].map((at) => measure(all.subarray((at + 0.05) * 44100, (at + 0.15) * 44100)).peak);
  });
  await page.context().close();
  const [during, after, wanted] = levels as [number, number, number];
  expect(during / wanted).toBeCloseTo(0.5, 2);
  expect(after / wanted).toBeCloseTo(1, 2);
});

describe('songs', () => {
  it.each(Object.entries(SONGS))('%s sounds in every bar, and never clips or clicks', async (_, song) => {
    const page = await offline(22);
    const { bars, whole } = await page.evaluate(async (song) => {
      const { audio, seq } = G3;
      const start = seq.play(song, { at: 1 });
      // Stopped in the middle of a bar, as at the end of a round.
      seq.onStep((step) => step === song.bars! * 16 + 5 && seq.stop());
      const all = await audio.ctx!.render();
      const length = Math.floor(16 * seq.stepDur * audio.ctx!.sampleRate);
      const bars = Array.from({ length: song.bars! }, (_, bar) => {
        const from = start * audio.ctx!.sampleRate + bar * length;
        return measure(all.subarray(from, from + length)).peak;
      });
      return { bars, whole: measure(all) };
    }, song);
    await page.context().close();
    expect(bars.filter((peak) => peak < 0.2)).toEqual([]);
    expect(whole.peak).toBeLessThan(1);
    expect(clicks(whole)).toBe(false);
  });

  it('keep their beat for five minutes', async () => {
    const page = await offline(310, 22050);
    const late = await page.evaluate(async () => {
      const { audio, seq } = G3;
      const start = seq.play({ bpm: 113, swing: 0.1, tracks: { kick: { inst: 'kick', pat: 'X...............' } } });
      const bar = 4 * seq.beatDur();
      const all = await audio.ctx!.render();
      const rate = audio.ctx!.sampleRate;
      /** When the kick of a bar is heard, against the bar's time on the grid. */
      const onset = (n: number) => {
        const from = Math.floor((start + n * bar - 0.05) * rate);
        return (
          (from + all.subarray(from, from + rate / 5).findIndex((v) => Math.abs(v) > 0.02)) / rate - start - n * bar
        );
      };
      const last = Math.floor(300 / bar);
      return [1, Math.floor(last / 2), last].map((n) => onset(n) - onset(0));
    });
    await page.context().close();
    for (const seconds of late) expect(Math.abs(seconds)).toBeLessThan(0.001);
  });
});

it.each([
  ['from a server', false],
  ['from the disk', true],
])('every line of the narrator plays %s', async (_, file) => {
  const { page } = await browser.open({ page: 'games', file });
  await page.waitForFunction(() => G3.meta.lesson?.());
  const silent = await page.evaluate(async () => {
    const silent: string[] = [];
    for (const id of Object.keys(G3.voice.map))
      if (!(await G3.voice.play(id as GameLine, { force: true }))) silent.push(id);
    return silent;
  });
  await page.context().close();
  expect(silent).toEqual([]);
});

describe('on the running page', () => {
  let page: Page;
  beforeAll(async () => {
    ({ page } = await browser.open({ page: 'games' }));
    await page.waitForFunction(() => !!window.G3?.audio?.ok);
    await page.mouse.click(5, 5);
    await page.waitForFunction(() => G3.audio.running());
    await page.evaluate(() => {
      window.listen = async (seconds) => {
        const until = G3.audio.now() + seconds;
        while (G3.audio.now() < until) await new Promise((done) => setTimeout(done, 10));
      };
    });
  });

  it('a pause holds the song, whatever is pressed', async () => {
    const { held, still, before, after } = await page.evaluate(async () => {
      const { audio, seq } = G3;
      let steps = 0;
      seq.onStep(() => steps++);
      seq.play({ bpm: 120, tracks: { pad: { inst: 'pad', chords: ['C4'] } } });
      await listen(0.5);
      seq.hold();
      audio.hold();
      const [held, before] = [seq.time(), steps];
      window.dispatchEvent(new Event('pointerdown'));
      await listen(0.5);
      const [still, after] = [seq.time(), steps];
      audio.release();
      seq.reset();
      return { held, still, before, after };
    });
    expect(before).toBeGreaterThan(0);
    expect([still, after]).toEqual([held, before]);
  });

  it('a touch readies the player for the first line, and cuts no line off', async () => {
    const outcome = await page.evaluate(async () => {
      const touch = () => window.dispatchEvent(new Event('pointerup'));
      const player = G3.voice.current!;
      let loads = 0;
      player.load = () => {
        loads++;
        HTMLMediaElement.prototype.load.call(player);
      };
      touch();
      const line = G3.voice.play('043');
      touch();
      const spoken = await line;
      touch();
      return { loads, spoken };
    });
    expect(outcome).toEqual({ loads: 1, spoken: true });
  });

  it('a line that is stopped while it is fetched never begins, also where only the page can fetch it', async () => {
    await page.route('**/044.mp3', async (route) => {
      if (route.request().resourceType() === 'media') return route.abort();
      await page.evaluate(() => G3.voice.stop());
      return route.continue();
    });
    expect(await page.evaluate(() => G3.voice.play('044', { force: true }))).toBe(false);
  });

  it('a sleeping graph is not heard beyond its last sample', async () => {
    const late = await page.evaluate(async () => {
      const { audio } = G3;
      await audio.ctx!.suspend();
      await new Promise((done) => setTimeout(done, 300));
      return audio.heardNow() - audio.now();
    });
    expect(late).toBeLessThanOrEqual(0);
  });
});

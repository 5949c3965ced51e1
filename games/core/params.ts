// The address parameters of the games page.
import type { ArenaId, RoundMode } from '../../shared/bridge';
import { clamp } from '../../shared/values';
import type { Params, Tier } from './types';

/** Every parameter as text; one without "=" is "1", the last of repeated ones wins. */
function readRaw(search: string): Record<string, string> {
  const raw: Record<string, string> = Object.create(null);
  const text = (coded: string) => {
    const plain = coded.replace(/\+/g, ' ');
    try {
      return decodeURIComponent(plain);
    } catch {
      return plain;
    }
  };
  for (const part of search.replace(/^\?/, '').split('&')) {
    if (!part) continue;
    const eq = part.indexOf('=');
    raw[text(eq < 0 ? part : part.slice(0, eq))] = eq < 0 ? '1' : text(part.slice(eq + 1));
  }
  return raw;
}

export function readParams(search: string): Params {
  const raw = readRaw(search);
  const flag = (name: string) => raw[name] === '1';
  const list = (name: string) => raw[name]?.split(',').filter(Boolean) ?? null;
  const oneOf = <T extends string>(name: string, values: readonly T[]) => values.find((v) => v === raw[name]) ?? null;
  const speed = Number.parseFloat(raw.speed ?? '');
  const skill = Number.parseFloat(raw.skill ?? '');

  return {
    raw,
    host: flag('host'),
    child: raw.child ?? '',
    world: oneOf('world', ['football', 'rivodezod']),
    game: raw.game || null,
    grade: /^[123]$/.test(raw.grade ?? '') ? Number(raw.grade) : null,
    quality: oneOf<Tier>('quality', ['high', 'mid', 'low']) ?? 'auto',
    seed: raw.seed === undefined ? null : Number(raw.seed) >>> 0,
    debug: flag('debug'),
    bot: flag('bot'),
    reset: flag('reset'),
    gold: flag('gold'),
    mute: flag('mute'),
    speed: Number.isNaN(speed) ? null : speed,
    skill: Number.isNaN(skill) ? 0.7 : clamp(skill, 0, 1),
    nointro: flag('nointro'),
    mode: /^(base|master|train|(trial|legend):\d+)$/.test(raw.mode ?? '') ? (raw.mode as RoundMode) : null,
    arena: oneOf<ArenaId>('arena', ['club', 'a2', 'a3', 'dream']),
    ghost: flag('ghost'),
    club: flag('club'),
    venue: flag('venue'),
    dream: flag('dream'),
    wall: flag('wall'),
    items: list('items'),
    cel: raw.cel || null,
    players: list('players'),
    hero: raw.hero === 'rivodezod' ? 'rivodezod' : 'artist',
    theme: /^[a-z]+$/.test(raw.theme ?? '') ? raw.theme! : null,
  };
}

// Reading the fields of a message from the games page, any of which may be missing or of the wrong kind.

/** A text or a number, as a text of at most `max` characters; "" for anything else. */
export function textOf(value: unknown, max: number): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value).slice(0, max) : '';
}

/** A finite number, which may be written as a text; null for anything else. */
export function numberOf(value: unknown): number | null {
  const n = typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : Number.NaN;
  return Number.isFinite(n) ? n : null;
}

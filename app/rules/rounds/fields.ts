// Reading the fields of a message from the games page, any of which may be missing or of the wrong kind.

/** A text of at most so many characters; anything else but a number reads as "". */
export function textOf(value: unknown, max: number): string {
  return typeof value === 'string' || typeof value === 'number' ? String(value).slice(0, max) : '';
}

/** A finite number, or null: nothing, texts that are no number and endless values don't count. */
export function numberOf(value: unknown): number | null {
  const n = typeof value === 'number' || (typeof value === 'string' && value.trim()) ? Number(value) : Number.NaN;
  return Number.isFinite(n) ? n : null;
}

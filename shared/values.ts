// Small questions about values, mostly about those that came from storage, the network or another window.

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);

export const clamp = (value: number, from: number, to: number): number => Math.min(to, Math.max(from, value));

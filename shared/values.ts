// Small questions about values, mostly about those that came from storage, the network or another window.

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const isNumber = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value);

/** What a JSON text holds; null for no text and for a broken one. */
export function parseJson(text: string | null): unknown {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
}

/** A copy that shares nothing with the data, as storage would give it back. */
export const copyOf = <T>(data: T): T => JSON.parse(JSON.stringify(data));

export const clamp = (value: number, from: number, to: number): number => Math.min(to, Math.max(from, value));

/** Sets several fields of a record at once. Unlike `Object.assign`, the compiler checks their names and types. */
export const assign = <T extends object>(record: T, fields: NoInfer<Partial<T>>): T => Object.assign(record, fields);

/** A stored value in the shape of its model: whatever is of another kind, at any depth, becomes the model's.
 *  Fields that the model lacks or leaves null, and the entries of lists, stay as they are. */
export function shaped<T>(value: unknown, model: T): T {
  if (model === null) return (value ?? null) as T;
  if (Array.isArray(model)) return (Array.isArray(value) ? value : model) as T;
  if (!isRecord(model)) return (typeof value === typeof model ? value : model) as T;
  if (!isRecord(value)) return model;
  const fields = Object.entries(model).map(([key, inner]) => [key, shaped(value[key], inner)]);
  return { ...value, ...Object.fromEntries(fields) };
}

/** The records of a stored list, each in the model's shape. */
export const shapedRows = <T>(list: unknown[], model: T): T[] => list.filter(isRecord).map((row) => shaped(row, model));

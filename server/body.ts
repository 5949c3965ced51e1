// Takes in what is sent: never more than this machine can hold.
import type { IncomingMessage, ServerResponse } from 'node:http';

const MB = 1024 * 1024;
/** Largest bodies, in bytes; everything else is a small record. */
const SIZES: Record<string, number> = { '/upload': 32 * MB, '/ocr': 16 * MB, '/state': MB };
const SMALL = 64 * 1024;
/** Bytes of unanswered requests that one network address may have here; a school can stand behind it. */
const MOST_HELD = 128 * MB;
const held = new Map<string, number>();
/** Bytes for all addresses together: one device can take many addresses. Each may hold only as much as is still free,
 *  so that the next one finds room, too. */
const MOST_OF_ALL = 512 * MB;
let all = 0;

function hold(from: string, bytes: number): number {
  const sum = (held.get(from) ?? 0) + bytes;
  all += bytes;
  if (sum) held.set(from, sum);
  else held.delete(from);
  return sum;
}

/** The whole body, or the status that refuses it. */
export function readBody(
  ask: IncomingMessage,
  answer: ServerResponse,
  pathname: string,
  from: string,
): Promise<Buffer | 413 | 503> {
  return new Promise((done, fail) => {
    const parts: Buffer[] = [];
    let size = 0;
    const take = (part: Buffer): void => {
      parts.push(part);
      size += part.length;
      const isTooLarge = size > (SIZES[pathname] ?? SMALL);
      if (hold(from, part.length) <= Math.min(MOST_HELD, MOST_OF_ALL - all) && !isTooLarge) return;
      parts.length = 0;
      hold(from, -size);
      size = 0;
      ask.off('data', take).resume();
      done(isTooLarge ? 413 : 503);
    };
    ask.on('data', take);
    ask.on('end', () => done(Buffer.concat(parts)));
    ask.on('error', fail);
    answer.on('close', () => hold(from, -size));
  });
}

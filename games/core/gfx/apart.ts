// Sheets are decoded, dyed and cut apart from the page's thread: a worker does it where the web view lets it. Where it
// doesn't (a page on the disk that may not read its neighbours, an old browser), the answer is null, and the page paints.
import { masksOf, remasked } from '../../kit/dye';
import { G3 } from '../g3';
import { load } from '../load';
import type { ApartOrder } from '../types';
import type { Delivery, Order } from './painter';

let hired: Promise<Worker | null> | undefined;
/** Orders that the worker has, by their numbers. */
const ordered = new Map<number, (pictures: ImageBitmap[] | null) => void>();
let lastId = 0;

function giveUp(): void {
  hired = Promise.resolve(null);
  for (const answer of ordered.values()) answer(null);
  ordered.clear();
}

async function hire(): Promise<Worker | null> {
  try {
    // As text, because a page on the disk may start no worker from a file.
    const code = new Blob([await load.buffer('core/gfx/painter.js')], { type: 'text/javascript' });
    const worker = new Worker(URL.createObjectURL(code));
    await new Promise((greeted, failed) => {
      worker.onmessage = greeted;
      worker.onerror = failed;
    });
    worker.onerror = giveUp;
    worker.onmessage = ({ data }: MessageEvent<Delivery>) => {
      ordered.get(data.id)?.(data.pictures);
      ordered.delete(data.id);
    };
    return worker;
  } catch {
    return null;
  }
}

// ── Three at a time ─────────────────────────────────────────────────────────

const AT_ONCE = 3;
/** A second and third one begin only while all decoded graphics stay below this. */
const ROOM_MB = 56;

interface Job extends ApartOrder {
  paths: string[];
  bytes: number;
  done(pictures: ImageBitmap[] | null): void;
}
const waiting: Job[] = [];
const running = new Set<Job>();

/** Bytes of the pictures that the worker has decoded now. */
export const bytesApart = (): number => [...running].reduce((sum, { bytes }) => sum + bytes, 0);

async function run(job: Job): Promise<ImageBitmap[] | null> {
  const worker = await (hired ??= hire());
  if (!worker || !job.wanted()) return null;
  const { paths, passes = [], layout, cuts } = job;
  const files = await Promise.all(paths.map((path) => load.buffer(path)));
  const order: Order = {
    id: ++lastId,
    files,
    passes: remasked(passes, (path) => paths.indexOf(path)),
    layout,
    cuts,
  };
  return new Promise((resolve) => {
    ordered.set(order.id, resolve);
    worker.postMessage(order, files);
  });
}

const fits = (job: Job): boolean => G3.gfx.memoryMB() + job.bytes / 1048576 < ROOM_MB;

function startNext(): void {
  while (waiting[0] && running.size < AT_ONCE && (!running.size || fits(waiting[0]))) {
    const job = waiting.shift()!;
    running.add(job);
    void run(job)
      .catch(() => null)
      .then((pictures) => {
        running.delete(job);
        startNext();
        job.done(pictures);
      });
  }
}

export function paintApart(order: ApartOrder): Promise<ImageBitmap[] | null> {
  const paths = [...new Set([order.image, ...masksOf(order.passes ?? [])])];
  const w = Math.max(...order.frames.map((f) => f.x + f.w));
  const h = Math.max(...order.frames.map((f) => f.y + f.h));
  const made = order.layout ?? { w, h };
  return new Promise((done) => {
    waiting.push({ ...order, paths, bytes: 4 * (w * h * paths.length + made.w * made.h), done });
    startNext();
  });
}

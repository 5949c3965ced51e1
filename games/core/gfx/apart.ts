// Decodes, dyes and cuts sheets in a worker, so that the page's thread stays free. Where no worker can do it (in an old
// browser, or in a page opened from the disk that may not read files), the answer is null, and the caller paints.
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
/** A second and a third group of jobs begin only while all decoded graphics stay below this. */
const ROOM_MB = 56;

interface Job extends ApartOrder {
  /** The files it needs. */
  paths: string[];
  /** Bytes of the decoded files, and of the pictures that the job makes: `made` is 0 once others count them. */
  decoded: number;
  made: number;
  done(pictures: ImageBitmap[] | null): void;
}
let waiting: Job[] = [];
/** Groups of jobs that need the same files. A group runs together: a large sheet is decoded once for all colours. */
const running = new Set<Job[]>();

const bytesOf = (jobs: Job[]): number => jobs.reduce((sum, { made }) => sum + made, jobs[0]!.decoded);

/** Bytes of the pictures that the worker has decoded now. */
export const bytesApart = (): number => [...running].reduce((sum, jobs) => sum + bytesOf(jobs), 0);

async function run(jobs: Job[]): Promise<void> {
  const worker = await (hired ??= hire());
  const wanted = jobs.filter((job) => job.wanted());
  if (!worker || !wanted.length) return;
  const { paths } = jobs[0]!;
  const files = await Promise.all(paths.map((path) => load.buffer(path)));
  const order: Order = { files, paintings: [] };
  const painted = wanted.map((job) => {
    const { passes = [], layout, cuts } = job;
    const id = ++lastId;
    order.paintings.push({ id, passes: remasked(passes, (path) => paths.indexOf(path)), layout, cuts });
    return new Promise<void>((resolve) => {
      ordered.set(id, (pictures) => {
        job.made = 0;
        job.done(pictures);
        resolve();
      });
    });
  });
  worker.postMessage(order, files);
  await Promise.all(painted);
}

const fits = (jobs: Job[]): boolean => G3.gfx.memoryMB() + bytesOf(jobs) / 1048576 < ROOM_MB;

function startNext(): void {
  while (waiting[0] && running.size < AT_ONCE) {
    const files = String(waiting[0].paths);
    const jobs = waiting.filter(({ paths }) => String(paths) === files);
    if (running.size && !fits(jobs)) return;
    waiting = waiting.filter((job) => !jobs.includes(job));
    running.add(jobs);
    void run(jobs)
      .catch(() => {})
      .then(() => {
        running.delete(jobs);
        startNext();
        // This ends the jobs that got no pictures. For the others it changes nothing.
        for (const job of jobs) job.done(null);
      });
  }
}

export function paintApart(order: ApartOrder): Promise<ImageBitmap[] | null> {
  const paths = [...new Set([order.image, ...masksOf(order.passes ?? [])])];
  const w = Math.max(...order.frames.map((f) => f.x + f.w));
  const h = Math.max(...order.frames.map((f) => f.y + f.h));
  const made = order.layout ?? { w, h };
  return new Promise((done) => {
    waiting.push({ ...order, paths, decoded: 4 * w * h * paths.length, made: 4 * made.w * made.h, done });
    // Begun a moment later, so that other requests for the same files can join this one.
    queueMicrotask(startNext);
  });
}

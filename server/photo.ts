// Reads the printed text of a photo, for a problem from the school notebook. The photo is never stored.
import type { OcrReply } from '../shared/wire';
import { converter, run } from './run';
import { inTurn } from './turns';

/** On several threads tesseract mostly waits for itself: on a busy machine a second becomes a minute. */
const OPTIONS = { limit: 30, env: { OMP_THREAD_LIMIT: '1' } };

/** Whether this machine has what it takes. */
export async function canRead(): Promise<boolean> {
  const languages = await run('tesseract', ['--list-langs'], OPTIONS).catch(() => '');
  return /^rus$/m.test(String(languages));
}

interface Photo {
  data: Buffer;
  /** The network address that it came from. */
  from: string;
  /** Tells that its sender has gone. */
  gone: AbortSignal;
  answer(reply: OcrReply): void;
}

/** Photos are read one after another: on a small machine ten at once would all come too late. */
const queue: Photo[] = [];
const served: string[] = [];
let busy = false;

export function readPhoto(data: Buffer, from: string, gone: AbortSignal): Promise<OcrReply> {
  return new Promise((answer) => {
    const photo = { data, from, gone, answer };
    queue.push(photo);
    gone.addEventListener('abort', () => {
      if (queue.includes(photo)) queue.splice(queue.indexOf(photo), 1);
      answer({ ok: false }); // nobody gets this reply, but the request must end
    });
    if (!busy) void work();
  });
}

async function work(): Promise<void> {
  busy = true;
  while (queue.length) {
    const photo = inTurn(queue, ({ from }) => from, served);
    queue.splice(queue.indexOf(photo), 1);
    photo.answer(await read(photo));
  }
  busy = false;
}

/** How a JPEG, a PNG and a WebP begin, in hex. */
const PICTURE = /^(?:ffd8ff|89504e470d0a1a0a|52494646.{8}57454250)/;

/** A phone's photo with more pixels would be too large to send. In memory each pixel takes up to ten bytes. */
const MOST_PIXELS = 110_000_000;

type Sides = (photo: Buffer, at: number) => [number, number];
/** JPEG, PNG and both kinds of WebP: first character, what stands before width and height, and how to read those. */
const SIDES: [start: string, before: RegExp, read: Sides][] = [
  [
    '\xff',
    /\xff[\xc0-\xc3\xc5-\xcf]\0[^ -\xff][\b]/g,
    (photo, at) => [photo.readUInt16BE(at), photo.readUInt16BE(at + 2)],
  ],
  ['\x89', /\0\0\0\rIHDR/g, (photo, at) => [photo.readUInt32BE(at), photo.readUInt32BE(at + 4)]],
  ['R', /VP8 .{7}\x9d.\*/gs, (photo, at) => [photo.readUInt16LE(at) % 2 ** 14, photo.readUInt16LE(at + 2) % 2 ** 14]],
  ['R', /VP8L.{4}\//gs, (photo, at) => [photo.readUInt32LE(at) % 2 ** 14, (photo.readUInt32LE(at) >>> 14) % 2 ** 14]],
];

/** Whether any size that the photo states is too large. The first one may be that of a small preview. */
function isHuge(photo: Buffer): boolean {
  const text = photo.toString('latin1');
  for (const [start, before, read] of SIDES) {
    if (!text.startsWith(start)) continue;
    for (const { index, 0: found } of text.matchAll(before)) {
      const [a, b] = read(photo, index + found.length);
      if (a * b > MOST_PIXELS) return true;
    }
  }
  return false;
}

async function read({ data: photo, gone: signal }: Photo): Promise<OcrReply> {
  if (!(await canRead())) return { ok: false, error: 'Этот сервер не умеет читать фото' };
  try {
    // Tesseract takes anything else for a list of files on this machine, and reads those.
    if (!PICTURE.test(photo.toString('hex', 0, 12))) throw new Error('not a JPEG, PNG or WebP');
    if (isHuge(photo)) throw new Error('too many pixels');
    const ffmpeg = converter();
    const page = ffmpeg ? straighten(await flatten(ffmpeg, photo, signal)) : photo;
    // As one block of lines: the search for columns loses its way on a page that lies a little turned.
    const printed = await run('tesseract', ['stdin', 'stdout', '-l', 'rus', '--psm', '6', 'tsv'], {
      ...OPTIONS,
      input: page,
      signal,
    });
    const text = textOf(printed.toString('utf8'));
    return text ? { ok: true, text } : { ok: false, error: 'На фото не видно печатного текста' };
  } catch (error) {
    if (!signal.aborted) console.error(`A photo was not read: ${(error as Error).message}`);
    return { ok: false, error: 'Фото не открылось' };
  }
}

/** The photo upright, as phones only note how they were held; not larger than reading needs; and evenly lit. */
function flatten(ffmpeg: string, photo: Uint8Array, signal: AbortSignal): Promise<Buffer> {
  const light = 'split[page][copy];[copy]gblur=sigma=40[light];[page][light]blend=all_mode=divide';
  const filter = `scale=w='min(2400,iw)':h='min(2400,ih)':force_original_aspect_ratio=decrease,format=gray,${light}`;
  // On one core: for each one ffmpeg would hold a picture of its own.
  const limits = ['-threads', '1', '-max_pixels', String(MOST_PIXELS)];
  const picture = ['-format_whitelist', 'jpeg_pipe,png_pipe,webp_pipe', '-i', 'pipe:0'];
  const page = ['-frames:v', '1', '-f', 'image2pipe', '-c:v', 'pgm', 'pipe:1'];
  return run(ffmpeg, ['-v', 'error', ...limits, ...picture, '-filter_complex', filter, ...page], {
    ...OPTIONS,
    input: photo,
    signal,
  });
}

/** How steep the lines of a turned page may run: up to 6 degrees to both sides, in steps of half a degree. */
const SLOPES = Array.from({ length: 25 }, (_, i) => Math.tan(((i - 12) * Math.PI) / 360));

/** Makes the printed lines level, so that none runs into another: each column of the picture slides up or down. */
function straighten(picture: Buffer): Buffer {
  const [head, w, h] = /^P5\s(\d+)\s(\d+)\s\d+\s/.exec(picture.toString('latin1', 0, 40))!;
  const [width, height] = [Number(w), Number(h)];
  const page = picture.subarray(head.length);
  const slope = slopeOf(page, width, height);
  const flat = Buffer.concat([picture.subarray(0, head.length), Buffer.alloc(page.length, 255)]);
  for (let y = 0, to = head.length; y < height; y++) {
    for (let x = 0; x < width; x++, to++) {
      const from = Math.round(y + (x - width / 2) * slope);
      if (from >= 0 && from < height) flat[to] = page[from * width + x]!;
    }
  }
  return flat;
}

/** Along the true slope, ink gathers in the lines and leaves the gaps between them empty. */
function slopeOf(page: Buffer, width: number, height: number): number {
  const ink: [number, number][] = [];
  for (let y = 0; y < height; y += 3) {
    for (let x = 0; x < width; x += 3) if (page[y * width + x]! < 150) ink.push([x, y]);
  }
  const gathered = SLOPES.map((slope) => {
    const rows = new Float64Array(Math.ceil((height + width) / 3));
    for (const [x, y] of ink) rows[Math.round((y - x * slope + width / 2) / 3)]! += 1;
    return rows.reduce((sum, row) => sum + row * row, 0);
  });
  return SLOPES[gathered.indexOf(Math.max(...gathered))]!;
}

/** Words that the recogniser is less sure of, in per cent, are shadows and edges of the table. */
const SURE = 40;

/** Flowing text out of a table with a row for each line (level 4) and word (5). */
function textOf(table: string): string {
  const printed = table.split('\n').map((row) => {
    const cells = row.split('\t');
    if (cells[0] === '4') return '\n';
    return cells[0] === '5' && Number(cells[10]) >= SURE ? ` ${cells[11]}` : '';
  });
  const text = printed
    .join('')
    .split('\n')
    .filter((line) => /[а-яё]{3}|\d[\d.,!?]/i.test(line))
    .join('\n')
    .replace(/([а-яё])-\n\s*(?=[а-яё])/g, '$1')
    .replace(/[|\s]+/g, ' ')
    .trim();
  return /[а-яё]{3}/i.test(text) ? text : '';
}

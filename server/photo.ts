// Reads the printed text of a photo, for a problem from the school notebook. The photo is never stored.
import type { OcrReply } from '../shared/wire';
import { converter, run } from './run';

const LIMIT = { limit: 30 };

/** Whether this machine has what it takes. */
export async function canRead(): Promise<boolean> {
  const languages = await run('tesseract', ['--list-langs'], LIMIT).catch(() => '');
  return /^rus$/m.test(String(languages));
}

/** Photos are read one after another: on a small machine ten at once would all come too late. */
let last: Promise<unknown> = Promise.resolve();

export function readPhoto(photo: Uint8Array): Promise<OcrReply> {
  const reply = last.then(() => read(photo));
  last = reply;
  return reply;
}

async function read(photo: Uint8Array): Promise<OcrReply> {
  if (!(await canRead())) return { ok: false, error: 'Этот сервер не умеет читать фото' };
  try {
    const ffmpeg = converter();
    const page = ffmpeg ? await flatten(ffmpeg, photo) : photo;
    // As one block of lines: the search for columns loses its way on a page that lies a little turned.
    const printed = await run('tesseract', ['stdin', 'stdout', '-l', 'rus', '--psm', '6'], { ...LIMIT, input: page });
    const text = tidy(printed.toString('utf8'));
    return text ? { ok: true, text } : { ok: false, error: 'На фото не видно печатного текста' };
  } catch (error) {
    console.error(`A photo was not read: ${(error as Error).message}`);
    return { ok: false, error: 'Фото не открылось' };
  }
}

/** The photo upright, as phones only note how they were held; not larger than reading needs; and evenly lit. */
function flatten(ffmpeg: string, photo: Uint8Array): Promise<Buffer> {
  const light = 'split[page][copy];[copy]gblur=sigma=40[light];[page][light]blend=all_mode=divide';
  const filter = `scale=w='min(2400,iw)':h='min(2400,ih)':force_original_aspect_ratio=decrease,format=gray,${light}`;
  const picture = ['-max_pixels', '200000000', '-format_whitelist', 'jpeg_pipe,png_pipe,webp_pipe', '-i', 'pipe:0'];
  const page = ['-frames:v', '1', '-f', 'image2pipe', '-c:v', 'pgm', 'pipe:1'];
  return run(ffmpeg, ['-v', 'error', ...picture, '-filter_complex', filter, ...page], { ...LIMIT, input: photo });
}

/** Flowing text out of printed lines. Lines without a word or a number are spots on the table. */
function tidy(printed: string): string {
  const lines = printed.split('\n').filter((line) => !line.trim() || /[а-яё]{3}|\d/i.test(line));
  const paragraphs = lines
    .join('\n')
    .replace(/([а-яё])-\n(?=[а-яё])/g, '$1')
    .split(/\n\s*\n/)
    .map((paragraph) => paragraph.replace(/\s+/g, ' ').trim());
  const text = paragraphs.filter(Boolean).join('\n');
  return /[а-яё]{3}/i.test(text) ? text : '';
}

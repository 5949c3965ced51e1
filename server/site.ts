// Hands out files: the built pages, and recordings, which a player asks for piece by piece.
import { createReadStream, readFileSync, type Stats, statSync } from 'node:fs';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { pipeline } from 'node:stream';
import { gzipSync } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.webp': 'image/webp',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.woff2': 'font/woff2',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.m4a': 'audio/mp4',
};

function look(path: string): Stats | null {
  try {
    const found = statSync(path);
    return found.isFile() ? found : null;
  } catch {
    return null;
  }
}

/** The file behind an address, or null. The app's folder lies at the root; nothing outside `site` is reachable. */
export function findPage(site: string, address: string): string | null {
  let path: string;
  try {
    path = decodeURIComponent(address);
  } catch {
    return null;
  }
  if (path.includes('\0') || path.includes('\\')) return null;
  if (path === '/oferta' || path === '/politika') path = `/parent${path}.html`;
  if (path.endsWith('/')) path += 'index.html';
  const root = resolve(site);
  for (const file of [resolve(join(root, 'app', path)), resolve(join(root, path))]) {
    if (file.startsWith(root + sep) && look(file)) return file;
  }
  return null;
}

/** Files that shrink to a third, each packed when it is first asked for. */
const PACKED = /\.(?:html|js|css|json|svg|txt)$/;
const packs = new Map<string, { tag: string; data: Buffer }>();

function pack(file: string, tag: string): Buffer {
  let kept = packs.get(file);
  if (kept?.tag !== tag) packs.set(file, (kept = { tag, data: gzipSync(readFileSync(file)) }));
  return kept.data;
}

/** Sends a file, whole or the range that was asked for. */
export function sendFile(ask: IncomingMessage, answer: ServerResponse, file: string, type?: string): void {
  const found = look(file);
  if (!found) {
    answer.writeHead(404).end();
    return;
  }
  const packed =
    PACKED.test(file) && !ask.headers.range && /\bgzip\b/.test(String(ask.headers['accept-encoding'] ?? ''));
  const tag = `"${found.size.toString(36)}-${Math.round(found.mtimeMs).toString(36)}${packed ? '-gz' : ''}"`;
  answer.setHeader('Content-Type', type ?? TYPES[extname(file)] ?? 'application/octet-stream');
  answer.setHeader('Cache-Control', 'no-cache');
  answer.setHeader('ETag', tag);
  answer.setHeader('Accept-Ranges', 'bytes');
  if (ask.headers['if-none-match'] === tag) {
    answer.writeHead(304).end();
    return;
  }
  if (PACKED.test(file)) answer.appendHeader('Vary', 'Accept-Encoding');
  if (packed) {
    const data = pack(file, tag);
    answer.writeHead(200, { 'Content-Encoding': 'gzip', 'Content-Length': data.length });
    answer.end(ask.method === 'HEAD' ? undefined : data);
    return;
  }
  let start = 0;
  let end = found.size - 1;
  const range = /^bytes=(\d*)-(\d*)$/.exec(ask.headers.range ?? '');
  if (range && (range[1] || range[2])) {
    if (range[1]) {
      start = Number(range[1]);
      if (range[2]) end = Math.min(end, Number(range[2]));
    } else start = Math.max(0, found.size - Number(range[2]));
    if (start > end) {
      answer.writeHead(416, { 'Content-Range': `bytes */${found.size}` }).end();
      return;
    }
    answer.statusCode = 206;
    answer.setHeader('Content-Range', `bytes ${start}-${end}/${found.size}`);
  }
  answer.setHeader('Content-Length', end - start + 1);
  if (ask.method === 'HEAD' || !found.size) {
    answer.end();
    return;
  }
  // Unlike a plain pipe it also closes the file of an asker who breaks off.
  pipeline(createReadStream(file, { start, end }), answer, () => {});
}

// The home server: both pages and all their requests on one machine.
import { existsSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { TLSSocket } from 'node:tls';
import { withoutSlash } from '../shared/text';
import { isRecord } from '../shared/values';
import { homeAddresses, householdOf } from './addresses';
import { type Ask, forAll, forFamily, forParent, NO_CHILD, refuse, refusePhoto } from './answers';
import { readBody } from './body';
import { markUnheard } from './by-length';
import { readyCertificate } from './certificate';
import { claim } from './claim';
import { catchUp, closeEars, DEAF, openEars } from './hear';
import { readAccount } from './mail';
import { canRead } from './photo';
import { speakBoth } from './port';
import { learnToHear } from './recogniser/learn';
import type { Model } from './recogniser/model';
import { converter, onPath } from './run';
import { findPage, sendFile } from './site';
import * as store from './store';
import { mayTry } from './tries';

interface ServerOptions {
  /** 0 picks a free one. */
  port: number;
  /** The address to listen on, with https too; without one only this machine reaches the server. */
  host?: string;
  dataDir: string;
  /** The folder that the build wrote. */
  site: string;
  /** The command that prints what is said in a recording. */
  hear?: string;
  /** The model of the server's own recogniser, for a server without `hear`. If its file is missing, it is fetched.
   *  Until it is there, and without a model, retellings are scored by their length. */
  model?: Model;
  /** The address of the mail account that writes to parents, with its password. */
  mail?: string;
  /** Says nothing at start. */
  quiet?: boolean;
}

/** Milliseconds that a stopping server gives to requests under way. */
const LAST_ANSWERS = 5000;
/** Milliseconds after which an idle connection is closed: somebody who doesn't take an answer keeps a file open. */
const SILENCE = 120_000;
/** How many failures the log notes for one network address in 15 minutes: causing them must not fill the disk. */
const TOLD = 20;
/** Only this server's files run as scripts, and workers that a page has made: markup that a record carries into a page
 *  runs nothing. Which servers a page may ask isn't limited, because the app may have another home server. */
const SCRIPTS = "script-src 'self' blob:; object-src 'none'; base-uri 'none'; frame-ancestors 'self'";
/** Bodies that are not JSON. */
const RAW = ['/upload', '/ocr'];

const BAD_KEY = refuse('Ключ семьи не принят');
const DELETED = { ...refuse('Данные этой семьи удалены'), deleted: true };
const BAD_TOKEN = refuse('Войдите по коду из письма');

function parseRecord(body: Buffer): Record<string, unknown> | null {
  try {
    const data: unknown = JSON.parse(body.toString('utf8') || '{}');
    return isRecord(data) ? data : null;
  } catch {
    return null;
  }
}

/** The origin of a page that this machine's own browser has loaded from a server here. Only these names prove it: a
 *  website can make any other name lead to this machine. */
const OWN_PAGE = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** The network address that asks; "" is this machine itself. A proxy on this machine names the real asker. A website
 *  in this machine's browser is a stranger, too. All websites count as one: each could use a thousand names. */
function askerOf({ socket, headers }: IncomingMessage): string {
  const from = socket.remoteAddress ?? 'gone'; // a caller who breaks off must not pass for this machine
  if (!/^(::ffff:)?127\.|^::1$/.test(from)) return householdOf(from);
  const last = String(headers['x-forwarded-for'] ?? '')
    .split(',')
    .pop()!;
  // A copy: a mere part would keep the whole header in memory for as long as anybody remembers the address.
  const forwarded = householdOf(Buffer.from(last.trim()).toString());
  return forwarded || (!headers.origin || OWN_PAGE.test(headers.origin) ? '' : 'a website');
}

/** The address that links carry: the one the asker used, unless the server has a public one. */
function originOf({ socket, headers }: IncomingMessage): string {
  const host = /^[\w.:[\]-]+$/.exec(headers.host ?? '')?.[0] ?? 'localhost';
  return withoutSlash(process.env.PUBLIC_SITE) || `${socket instanceof TLSSocket ? 'https' : 'http'}://${host}`;
}

function reply(answer: ServerResponse, status: number, data: unknown): void {
  answer.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8', 'Cache-Control': 'no-store' });
  answer.end(JSON.stringify(data));
}

/** What all requests share. */
type Home = Pick<Ask, 'kept' | 'site' | 'ears' | 'post'>;

/** An app opened from the phone's disk asks from another origin. There are no cookies: access takes the key itself. */
function allowApps(ask: IncomingMessage, answer: ServerResponse): void {
  answer.setHeader('Access-Control-Allow-Origin', ask.headers.origin ?? '*');
  answer.setHeader('Access-Control-Allow-Credentials', 'true');
  answer.setHeader('Vary', 'Origin');
  if (ask.method !== 'OPTIONS') return;
  answer.setHeader('Access-Control-Allow-Headers', 'Content-Type, X-Key, X-Auth');
  answer.setHeader('Access-Control-Allow-Methods', 'GET, POST');
  answer.setHeader('Access-Control-Max-Age', '600');
}

/** A file of the site; a folder's name without its slash leads to the one with it. */
function sendPage(ask: IncomingMessage, answer: ServerResponse, site: string): void {
  const { pathname, search } = new URL(`http://home${ask.url}`);
  const file = /^(GET|HEAD)$/.test(ask.method ?? '') ? findPage(site, pathname) : null;
  if (file) sendFile(ask, answer, file);
  else if (/^\/\w+$/.test(pathname) && findPage(site, `${pathname}/`)) {
    answer.writeHead(301, { Location: `${pathname}/${search}` }).end();
  } else reply(answer, 404, refuse('Здесь ничего нет'));
}

async function serve(ask: IncomingMessage, answer: ServerResponse, home: Home): Promise<void> {
  allowApps(ask, answer);
  answer.setHeader('X-Content-Type-Options', 'nosniff');
  answer.setHeader('Referrer-Policy', 'same-origin');
  answer.setHeader('Content-Security-Policy', SCRIPTS);
  if (ask.method === 'OPTIONS') {
    answer.writeHead(204).end();
    return;
  }

  const { kept } = home;
  const { pathname, searchParams: query } = new URL(`http://home${ask.url}`);
  const name = `${ask.method === 'HEAD' ? 'GET' : ask.method} ${pathname}`;
  const header = (name: string): string => String(ask.headers[name] ?? '');
  const key = header('x-key') || (query.get('key') ?? '');
  const findFamily = () => store.familyByKey(kept, key);
  /** The family and child whose data are asked for; null when that was refused. */
  const admit = () => {
    const family = findFamily();
    const child = family && store.ownChild(family, query.get('child') ?? '');
    if (family && child !== null) return { family, child };
    if (family) reply(answer, 404, refuse(NO_CHILD));
    else reply(answer, 401, store.wasDeleted(kept, key) ? DELETED : BAD_KEY);
    return null;
  };
  const findParent = () => store.parentByToken(kept, header('x-auth'));

  if (name === 'GET /recording') {
    const family = findFamily();
    if (!family) return reply(answer, 401, BAD_KEY);
    const recording = store.readRecording(kept, family, query.get('file') ?? '');
    if (!recording || Number.parseInt(recording.file, 10) <= store.keptSince())
      return reply(answer, 404, refuse('Этой записи больше нет'));
    return sendFile(ask, answer, store.audioPath(kept, family, recording), recording.type);
  }
  if (!(name in forAll || name in forFamily || name in forParent)) return sendPage(ask, answer, home.site);

  // Strangers are turned away before they send anything large.
  if (name in forFamily && !admit()) return;
  if (name in forParent && !findParent()) return reply(answer, 401, BAD_TOKEN);
  const from = askerOf(ask);
  const tooMany = name === 'POST /ocr' && refusePhoto(from);
  if (tooMany) return reply(answer, 200, tooMany);
  const gone = new AbortController();
  answer.on('close', () => gone.abort());
  const body = await readBody(ask, answer, pathname, from);
  if (!Buffer.isBuffer(body)) {
    answer.setHeader('Connection', 'close');
    return reply(answer, body, refuse(body === 413 ? 'Слишком большой запрос' : 'Сервер занят'));
  }
  const data = RAW.includes(pathname) ? {} : parseRecord(body);
  if (!data) return reply(answer, 400, refuse('Запрос не разобран'));

  const request: Ask = {
    ...home,
    query,
    data,
    body,
    type: header('content-type'),
    origin: originOf(ask),
    from,
    gone: gone.signal,
    child: '',
  };
  // The family is read again: other requests may have changed it while the body arrived. An answer that waits for
  // anything must do the same afterwards.
  if (name in forFamily) {
    const asked = admit();
    if (asked) reply(answer, 200, await forFamily[name]!({ ...request, child: asked.child }, asked.family));
    return;
  }
  if (name in forParent) {
    const parent = findParent();
    return reply(answer, parent ? 200 : 401, parent ? await forParent[name]!(request, parent) : BAD_TOKEN);
  }
  reply(answer, 200, await forAll[name]!(request));
}

/** Says at the start what this machine can do, and how to get what it lacks. */
async function introduce({ dataDir, model, mail }: ServerOptions, ears: Home['ears']): Promise<void> {
  const lines = [`Invite codes are in ${join(dataDir, 'invites.txt')}.`];
  const seen = process.stdout.isTTY ? 'here, and ' : '';
  if (!mail)
    lines.push(`Without MAIL no mail leaves: codes and links for parents appear ${seen}in ${join(dataDir, 'mails')}.`);
  const recogniser = ears?.command[0] ?? '';
  if (!ears) {
    if (!model) lines.push(DEAF);
  } else if (!(/[\\/]/.test(recogniser) ? existsSync(recogniser) : onPath(recogniser, `${recogniser}.exe`))) {
    lines.push(`${DEAF} HEAR names ${recogniser}, which isn’t there.`);
    ears.deaf = 'isn’t there'; // so that the first retelling doesn't tell it again
  } else if (!converter()) {
    lines.push('Without ffmpeg, what an older iPhone (before iOS 18.4) records is scored by its length.');
  }
  if (!(await canRead())) lines.push('Photos can’t be read: that takes tesseract with its Russian data.');
  console.log(lines.join('\n'));
}

interface Running {
  port: number;
  close(): Promise<void>;
}

export async function startServer(options: ServerOptions): Promise<Running> {
  const leave = await claim(options.dataDir, options.port);
  try {
    const { port, close } = await open(options);
    let closing: Promise<void> | undefined;
    return { port, close: () => (closing ??= close().then(leave)) };
  } catch (error) {
    leave();
    throw error;
  }
}

/** Removes what is old. If the data folder is missing for a moment or read-only, the next try is an hour later. */
function tidy(kept: store.Store): void {
  try {
    store.sweep(kept);
  } catch (error) {
    console.error(`Nothing old was removed from ${kept.dir}: ${(error as Error).message}`);
  }
}

async function open(options: ServerOptions): Promise<Running> {
  const kept = store.openStore(options.dataDir);
  tidy(kept);
  try {
    markUnheard(kept);
  } catch (error) {
    console.error(`Old scores stay as they are: ${(error as Error).message}`);
  }
  const post = options.mail ? readAccount(options.mail) : null;
  const home: Home = { kept, site: options.site, ears: null, post };
  const server = createServer((ask, answer) => {
    serve(ask, answer, home).catch((error) => {
      if (error.code === 'ECONNRESET') return; // the asker went away
      const isFull = error.code === 'ENOSPC';
      const isOver = error.code === store.OVER;
      // An error with a code comes from this machine, and its message is enough. Any other is a fault of this program.
      // The request's address stays out of the log: its query may hold a key.
      const line = isFull
        ? `The disk is full: nothing more can be kept in ${options.dataDir}.`
        : `A request failed: ${error.code ? error.message : error.stack}`;
      if (mayTry('failure', askerOf(ask), TOLD)) console.error(line);
      if (answer.headersSent) answer.destroy();
      else if (isFull || isOver) reply(answer, 507, refuse('На сервере кончилось место'));
      else reply(answer, 500, refuse('Сервер не справился — попробуйте ещё раз'));
    });
  });
  server.timeout = SILENCE;
  const hangUp = options.host
    ? speakBoth(server, await readyCertificate(options.dataDir, homeAddresses(options.host)))
    : null;
  await new Promise<void>((done, fail) =>
    server.once('error', fail).listen(options.port, options.host || '127.0.0.1', done),
  );
  const closing = new AbortController();
  const hear = (command: string, onDeaf?: (reason: string) => void): void => {
    if (home.ears) catchUp(home.ears);
    else home.ears = openEars(kept, options.site, command, onDeaf);
  };
  if (options.hear) hear(options.hear);
  else if (options.model) learnToHear(options.model, hear, closing.signal, options.quiet ? () => {} : console.log);
  const sweeping = setInterval(tidy, 3_600_000, kept);
  sweeping.unref();
  if (!options.quiet) await introduce(options, home.ears);
  return {
    port: (server.address() as AddressInfo).port,
    close: () =>
      new Promise((done) => {
        clearInterval(sweeping);
        closing.abort();
        const heard = home.ears ? closeEars(home.ears) : undefined;
        hangUp?.();
        // A request under way gets its answer; a connection that only waits for the next one goes.
        const idle = setInterval(() => server.closeIdleConnections(), 50);
        const late = setTimeout(() => server.closeAllConnections(), LAST_ANSWERS);
        server.close(() => {
          clearInterval(idle);
          clearTimeout(late);
          done(heard);
        });
      }),
  };
}

// What the home server answers, request by request, grouped by who may ask.
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { inDays, MAIL_DAYS, RECORDING_DAYS } from '../shared/consent';
import { sleep } from '../shared/time';
import type {
  AppVersionReply,
  FamilyInfoReply,
  HandoffReply,
  KeyReply,
  LinkApplyReply,
  LinkCodeReply,
  MailReply,
  MetricsRow,
  OcrReply,
  ParentProfile,
  ProfilesReply,
  RecordingKind,
  RecordingRow,
  Reply,
  ScoreReply,
  SignInReply,
  StateReply,
  UploadReply,
} from '../shared/wire';
import { RECORDING_KINDS } from '../shared/wire';
import { scoreByLength, scoreUnheard } from './by-length';
import { newLink, newToken, putCode, takeCode } from './codes';
import { canHear, type Ears, listen, scoreNow } from './hear';
import { familyKey, parentToken } from './keys';
import { type Account, isAddress, sendMail } from './mail';
import { isOpen, mailCode, useMailCode } from './mail-code';
import { readPhoto } from './photo';
import type { Family, Parent, Store } from './store';
import * as store from './store';
import { mayGuess, mayMail, mayTry, noteWrong } from './tries';

/** One request, its body already read and understood. */
export interface Ask {
  kept: Store;
  site: string;
  /** Null on a server without a recogniser. */
  ears: Ears | null;
  /** Sends the mails to parents; null on a server without one. */
  post: Account | null;
  query: URLSearchParams;
  /** The JSON record that was sent; empty where the body is something else. */
  data: Record<string, unknown>;
  body: Buffer;
  type: string;
  /** The server's own address, as the asker knows it. */
  origin: string;
  /** The network address that asks, for limits; "" for this machine itself. */
  from: string;
  /** Tells that whoever asked has gone without the answer. */
  gone: AbortSignal;
  /** The id of the child whose data are asked for; "" is the family's common place, as long as no child owns it. */
  child: string;
}

const text = (value: unknown, max: number): string =>
  (typeof value === 'string' || typeof value === 'number' ? String(value) : '').trim().slice(0, max);
export const refuse = (error: string): { ok: false; error: string } => ({ ok: false, error });
export const NO_CHILD = 'Этого ребёнка сервер не знает';

const WAIT = 'Слишком много попыток. Подождите 15 минут';
const GUESSED = 'Слишком много неверных кодов. Попробуйте завтра или через другую сеть';
const MAILED = 'Сегодня отправлено слишком много писем. Попробуйте завтра';
/** What one network address may ask for in 15 minutes; a school can stand behind it. */
const NEW_GUESTS = 60;
const LINKS = 60;
const PHOTOS = 60;

/** Asked before a photo is taken in: many at once would fill the memory. */
export const refusePhoto = (from: string): Reply | null => (mayTry('photo', from, PHOTOS) ? null : refuse(WAIT));

// ---- requests that anybody may make ----

export const forAll: Record<string, (ask: Ask) => unknown> = {
  'POST /guest': ({ kept, data, from }): KeyReply => {
    if (!mayTry('guest', from, NEW_GUESTS)) return refuse(WAIT);
    const family = store.newFamily(kept, { device: text(data.device, 100), src: data.src ?? null });
    return { ok: true, key: familyKey(kept, family.id) };
  },

  'POST /register': ({ kept, data, from }): KeyReply => {
    if (!mayGuess(kept, from)) return refuse(GUESSED);
    const family = store.useInvite(kept, text(data.invite, 40));
    if (family) return { ok: true, key: familyKey(kept, family.id) };
    noteWrong(kept, from);
    return refuse('Такого кода нет — проверьте буквы и цифры');
  },

  'POST /link/apply': ({ kept, data, from }): LinkApplyReply => {
    if (!mayGuess(kept, from)) return refuse(GUESSED);
    const found = takeCode(kept, 'link', text(data.code, 6));
    const family = found && store.readFamily(kept, found.family!);
    const child = family?.children.find(({ id }) => id === found?.child);
    if (family && child) {
      return { ok: true, key: familyKey(kept, family.id), child: { id: child.id, name: child.name } };
    }
    noteWrong(kept, from);
    return refuse('Код не подошёл или устарел — возьмите новый в кабинете родителя');
  },

  // Parents photograph a problem before they have given any consent, so without a family.
  'POST /ocr': ({ body, from, gone }): Promise<OcrReply> => readPhoto(body, from, gone),

  'GET /app/version': ({ kept }): AppVersionReply => {
    try {
      return JSON.parse(readFileSync(join(kept.dir, 'version.json'), 'utf8'));
    } catch {
      return { versionCode: 0 };
    }
  },

  'POST /auth/email/request': async ({ kept, post, data, from }): Promise<MailReply> => {
    const email = text(data.email, 254).toLowerCase();
    // A parent known by this address gets in even if no mail can reach it: the code can also be read at the server.
    if (!isAddress(email) && !store.isParent(kept, email)) return refuse('Проверьте адрес почты');
    const lies = await mailCode(kept, from, email, (code) => {
      const mail = { to: email, subject: 'Код для входа', text: `Код для входа: ${code}\nОн действует 10 минут.` };
      return sendMail(kept, post, { ...mail, line: `the sign-in code is ${code}`, what: 'Код' });
    });
    return lies === null ? refuse(MAILED) : { ok: true, lies };
  },

  'POST /auth/email/verify': ({ kept, data, from }): SignInReply => {
    if (!mayGuess(kept, from)) return refuse(GUESSED);
    const email = text(data.email, 254).toLowerCase();
    const code = text(data.code, 6);
    if (useMailCode(kept, email, code)) return signIn(kept, store.parentByEmail(kept, email));
    if (code.length === 6) noteWrong(kept, from); // a digit left out is no guess
    // Another mail would bring the same code, so the parent is told to check the digits.
    if (isOpen(kept, email)) return refuse('Неверный код. Проверьте цифры: действует только последний');
    return refuse('Неверный код, или он больше не действует — возьмите новый');
  },

  'POST /parent/redeem': ({ kept, data }): SignInReply => {
    const found = takeCode(kept, 'login', text(data.token, 64));
    return found
      ? signIn(kept, store.parentByEmail(kept, found.email!))
      : refuse('Ссылка уже открывалась или устарела — войдите по коду из письма');
  },
};

function signIn(kept: Store, parent: Parent): SignInReply {
  return { ok: true, key: familyKey(kept, parent.family), token: parentToken(kept, parent.id) };
}

// ---- requests with a family key ----

export const forFamily: Record<string, (ask: Ask, family: Family) => unknown> = {
  'GET /family/info': ({ kept }, family): FamilyInfoReply => ({
    ok: true,
    family: family.id,
    recordings: store.countRecordings(kept, family),
    retention_days: RECORDING_DAYS,
    children: family.children,
  }),

  'POST /family/child': ({ kept, data }, family): Reply<{ child: string }> => {
    const name = text(data.name, 30);
    const grade = text(data.grade, 10);
    if (!name) return refuse('Впишите имя ребёнка');
    const id = text(data.id, 40);
    if (!id) return { ok: true, child: store.addChild(kept, family, name, grade) };
    return store.restoreChild(kept, family, id, name, grade) ? { ok: true, child: id } : refuse(NO_CHILD);
  },

  'POST /family/delete': ({ kept, data }, family): Reply => {
    if (data.confirm !== family.id) return refuse('Откройте раздел «Родителям» ещё раз и повторите');
    store.deleteForGood(kept, family.id);
    return { ok: true };
  },

  'POST /guest/leave': async ({ kept, ears, data }, { id }): Promise<Reply> => {
    // Recordings move in portions, even if the phone has stopped waiting. Other requests are served in between and may
    // change both families: each portion reads them anew.
    for (let guest = store.readFamily(kept, id); guest; guest = store.readFamily(kept, id)) {
      const family = store.familyByKey(kept, text(data.key, 60));
      const child = family && store.ownChild(family, text(data.child, 40));
      // Too early, and the app will ask again: recordings of the guest still wait for their scores, or the server has
      // lost this child and its phone is about to restore it.
      const awaited = ears?.queue.some((one) => one.family.id === id);
      if (awaited || (family && child === null)) return refuse('Ещё не время');
      if (store.closeGuest(kept, guest, family && child !== null ? { family, child } : null)) break;
      await sleep();
    }
    return { ok: true };
  },

  'POST /link/code': ({ kept, data, from }, family): LinkCodeReply => {
    const child = store.ownChild(family, text(data.child, 40));
    if (!child) return refuse('Сначала добавьте и выберите ребёнка');
    if (!mayTry('link', from, LINKS)) return refuse(WAIT);
    return { ok: true, code: newLink(kept, family.id, child) };
  },

  'POST /consent': ({ kept, data }, family): Reply => {
    const consent = {
      text_id: text(data.text_id, 60),
      version: text(data.version, 20),
      device: text(data.device, 100),
    };
    store.writeFamily(kept, { ...family, consents: [...family.consents, { ...consent, at: store.stamp() }] });
    return { ok: true };
  },

  'POST /event': ({ kept, data }, family): Reply => {
    store.addEvent(kept, family, { name: text(data.name, 60), child: text(data.child, 40), data: data.data ?? {} });
    return { ok: true };
  },

  'POST /state': ({ kept, child, data }, family): Reply => {
    store.writeState(kept, family, child, data);
    return { ok: true };
  },

  'GET /state': ({ kept, child }, family): StateReply => store.readState(kept, family, child) ?? { empty: true },

  'POST /upload': ({ kept, site, ears, query, child, body, type, from }, family): UploadReply => {
    const kind = query.get('kind') as RecordingKind;
    const dur = Number(query.get('dur'));
    if (!RECORDING_KINDS.includes(kind) || !(dur >= 0) || !body.length) return refuse('Запись не распознана');
    const take = /^[0-9a-f]{8}$/.exec(query.get('take') ?? '')?.[0] ?? '';
    const known = store.findTake(kept, family, take);
    if (known) {
      if (ears) listen(ears, family, known, from);
      return { ok: true, file: known.file };
    }
    const story = text(query.get('story'), 80);
    const byLength = scoreByLength(site, { kind, dur, story });
    const isHeard = ears && canHear(type) && (kind === 'read' || byLength.score);
    const now = Date.now();
    const told = Number(query.get('told'));
    const since = store.sinceOf(kept);
    const about = {
      child,
      // The phone's time counts if it is plausible. It also counts while this machine shows a time from before the
      // server existed: some clocks begin in 1970, and are right a minute later.
      at: (told > store.keptSince() && told < now) || (now < since && told > since) ? told : now,
      kind,
      dur,
      story,
      title: text(query.get('title'), 200),
      type: /^audio\/[\w.+-]{1,60}/.exec(type)?.[0] ?? 'audio/webm',
      score: isHeard ? ({ score_status: 'pending' } as const) : byLength,
    };
    const recording = store.addRecording(kept, family, body, about, take);
    if (ears) listen(ears, family, recording, from);
    return { ok: true, file: recording.file };
  },

  'GET /score': ({ kept, site, ears, query, from }, family): ScoreReply => {
    const recording = store.readRecording(kept, family, query.get('file') ?? '');
    if (!recording) return { score_status: 'unavailable' };
    return ears ? scoreNow(ears, family, recording, from) : scoreUnheard(kept, site, family, recording);
  },

  'GET /metrics': ({ kept, child }, family): MetricsRow[] =>
    store.listRecordings(kept, family, child).flatMap((row) => {
      const { mode: kind, facts_detail: _, ...figures } = row.score.score ?? {};
      if (!kind) return [];
      const [year, month, day] = store.stamp(row.at).split(/[-T]/);
      return { kind, d: `${day}.${month}.${year}`, story: row.story, ...figures };
    }),

  'GET /recordings': ({ kept, child }, family): RecordingRow[] =>
    store
      .listRecordings(kept, family, child, store.keptSince())
      .reverse()
      .map((row) => ({
        kind: row.kind,
        saved: store.stamp(row.at),
        audio: `/recording?file=${row.file}`,
        score: { ...row.score.score, transcript: store.readTranscript(kept, family, row) },
      })),

  'POST /parent/handoff': ({ kept, data, from, origin }, family): HandoffReply => {
    const child = store.ownChild(family, text(data.child, 40));
    if (child === null) return refuse(NO_CHILD);
    if (!mayTry('link', from, LINKS)) return refuse(WAIT);
    const token = newToken();
    putCode(kept, 'handoff', token, 60, { family: family.id, child });
    return { ok: true, url: `${origin}/parent/#connect=${token}` };
  },
};

// ---- requests with a parent's token ----

/** The parent's page sends this for a name that was left out. */
const UNNAMED = 'Ребёнок';

export const forParent: Record<string, (ask: Ask, parent: Parent) => unknown> = {
  'POST /parent/bind': ({ kept, data }, parent): Reply => {
    const found = takeCode(kept, 'handoff', text(data.handoff, 64));
    const family = found && store.readFamily(kept, found.family!);
    if (!family) return refuse('Ссылка из приложения устарела — откройте кабинет из приложения ещё раз');
    const own = store.ownChild(family, found.child ?? '');
    const known = family.children.find(({ id }) => id === own);
    // If the parent leaves the name out, the child keeps the name that the family knows, or its nickname in the app.
    const nickname = text(store.readState(kept, family, found.child ?? '')?.nickname, 30);
    const name = [text(data.name, 30), known?.name, nickname].find((one) => one && one !== UNNAMED) ?? UNNAMED;
    const children = family.children.map((one) => (one === known ? { ...one, name } : one));
    if (known?.name === UNNAMED) store.writeFamily(kept, { ...family, children });
    const child = own || store.addHeir(kept, family, name);
    const others = parent.bound.filter((one) => one.family !== family.id || one.child !== child);
    const id = `${family.id}-${child}`;
    store.writeParent(kept, { ...parent, bound: [...others, { id, name, family: family.id, child }] });
    return { ok: true };
  },

  'POST /parent/mail': async ({ kept, post, from, origin }, { email: to }): Promise<MailReply> => {
    if (!mayMail(kept, from, to, true)) return refuse(MAILED);
    const token = newToken();
    putCode(kept, 'login', token, MAIL_DAYS * 24 * 60, { email: to });
    const link = `${origin}/parent/#login=${token}`;
    const mail = { to, subject: 'Кабинет родителя', text: cabinetMail(link), line: cabinetLine(link) };
    return { ok: true, lies: await sendMail(kept, post, { ...mail, what: 'Ссылка на кабинет' }) };
  },

  'POST /parent/profiles': ({ kept }, parent): ProfilesReply => ({ ok: true, profiles: profilesOf(kept, parent) }),
};

/** What the link is good for, and what brings the progress back when its address leads nowhere any more. */
const cabinetMail = (link: string): string => `Кабинет родителя: ${link}

Ссылка открывается один раз и действует ${inDays(MAIL_DAYS)}. После этого входите по коду, с этой же почтой.

Кабинет показывает, как ребёнок читает и пересказывает. И он вернёт пройденные занятия, если приложение вдруг начнёт с нуля: на новом телефоне или когда у компьютера с «Вербинкой» сменился адрес. Откройте кабинет по новому адресу, войдите с этой почтой, выберите ребёнка и нажмите «Подключить устройство ребёнка».`;

/** The same for the terminal. */
const cabinetLine = (link: string): string => `the parent’s page opens once with this link, within ${MAIL_DAYS} days:
${link}
Should the app begin anew, on a new phone or at another address of this machine,
sign in there with the same e-mail address: a code brings the progress back.`;

/** The children handed over to a parent, then the other children of the same families and of the parent's own. */
function profilesOf(kept: Store, parent: Parent): ParentProfile[] {
  if (!parent.bound.length) return [];
  const profiles: ParentProfile[] = [];
  for (const id of new Set([...parent.bound.map(({ family }) => family), parent.family])) {
    const family = store.readFamily(kept, id);
    if (!family) continue;
    const key = familyKey(kept, id);
    const bound = parent.bound.filter((one) => one.family === id);
    profiles.push(...bound.map((one) => ({ id: one.id, name: one.name, key, child: one.child })));
    for (const child of family.children) {
      if (bound.some((one) => one.child === child.id)) continue;
      profiles.push({ id: `${id}-${child.id}`, name: child.name, key, child: child.id });
    }
  }
  return profiles;
}

// What a parent agrees to, and how long the server keeps recordings and mails. The build writes it into the pages.
import { rw3Pl } from './text';

/** «30 дней», «31 день». */
export const inDays = (n: number): string => `${n} ${rw3Pl(n, ['день', 'дня', 'дней'])}`;

/**
 * Recordings and their transcripts are deleted after so many days; the figures stay. The consent names this number too,
 * and the parents' screen promises that one can hear in them what has changed in a month.
 */
export const RECORDING_DAYS = 30;
/** A mail's copy on the server, and the login link in it. */
export const MAIL_DAYS = 7;

/**
 * The server notes to which text a parent has agreed: raise this whenever the text below says something else than
 * before, also by another number of days. Parents who have agreed already aren't asked again.
 */
export const CONSENT_VERSION = '1';
export const CONSENT_TEXT = `«Вербинка» записывает голос ребёнка во время упражнений, чтобы родитель видел прогресс. Записи передаются по защищённому соединению, хранятся ${inDays(RECORDING_DAYS)}, доступны только вашей семье; для расшифровки используется сервис распознавания речи. Для игры можно выбрать придуманный ник; не указывайте настоящее имя, фамилию и телефон. Без вашего согласия голос и занятия ребёнка не покидают это устройство.`;

// Usage facts for the home server and the two activity times for the phone app's reminders. Every failure is silent.

import { utcDay } from '../../shared/dates';
import type { EventRequest, VisitSource } from '../../shared/wire';
import { hasNative, native } from './native';
import { readKey, readRecord, writeKey } from './record/storage';
import { famChild, famKey, serverBase } from './server';

/** Where this device's first visit came from; made once and never changed. */
export function analyticsSrc(): VisitSource {
  const stored = readRecord('zw_src');
  if (stored) return stored as unknown as VisitSource;
  const query = new URLSearchParams(location.search);
  const source: VisitSource = {
    u: (query.get('utm_source') || '').slice(0, 60),
    m: (query.get('utm_medium') || '').slice(0, 60),
    c: (query.get('utm_campaign') || '').slice(0, 80),
    r: document.referrer
      .replace(/^https?:\/\//, '')
      .split('/')[0]!
      .slice(0, 120),
    p: hasNative('appVersionCode') ? 'apk' : 'web',
  };
  writeKey('zw_src', JSON.stringify(source));
  return source;
}

/** Sends one event. Without a family key it is dropped, not queued. `leaving`: the page is going away and the request
 *  must outlive it. Web views of 2020 refuse to send such a request, so only these events ask for it. */
export function trackEvent(name: string, data: Record<string, unknown> = {}, leaving = false): void {
  const key = famKey();
  if (!key) return;
  const event: EventRequest = { name, child: famChild(), data };
  fetch(`${serverBase()}/event`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', 'X-Key': key },
    body: JSON.stringify(event),
    keepalive: leaving,
  }).catch(() => {});
}

/** At most once per UTC day, from the day's first state push. */
export function trackAppOpen(leaving = false): void {
  const today = utcDay();
  if (readKey('zw_open_day') === today) return;
  writeKey('zw_open_day', today);
  trackEvent('app_open', { src: analyticsSrc() }, leaving);
}

/** At start: the phone app reminds a child who has not retold for a while. */
export function reportStart(): void {
  if (!readKey('zw_first_seen')) writeKey('zw_first_seen', String(Date.now()));
  native('reportActivity', wholeNumber('zw_last_activity') || 0, wholeNumber('zw_first_seen') || 0);
}

/** After a rewarded lesson. */
export function reportLesson(): void {
  const now = Date.now();
  writeKey('zw_last_activity', String(now));
  native('reportActivity', now, wholeNumber('zw_first_seen') || now);
}

function wholeNumber(key: string): number {
  return Number.parseInt(readKey(key), 10);
}

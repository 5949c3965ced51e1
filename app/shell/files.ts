// The app's own data files, which lie beside the page.

import { timeLimit } from '../../shared/time';

const FILE_WAIT = 30_000;

/** Text of an app file, or null. Pages opened from local files refuse `fetch`, and say so in the console each time. */
export async function localFetch(url: string): Promise<string | null> {
  if (location.protocol === 'file:') return xhrFetch(url);
  const signal = timeLimit(FILE_WAIT);
  try {
    const reply = await fetch(url, { signal });
    return reply.ok ? await reply.text() : null;
  } catch {
    return signal.aborted ? null : xhrFetch(url);
  }
}

export function xhrFetch(url: string): Promise<string | null> {
  return new Promise((resolve) => {
    try {
      const request = new XMLHttpRequest();
      request.open('GET', url, true);
      // Older web views answer a file from the disk with status 0.
      request.onload = () => resolve(request.status === 200 || !request.status ? request.responseText : null);
      request.timeout = FILE_WAIT;
      request.onerror = request.ontimeout = () => resolve(null);
      request.send();
    } catch {
      resolve(null);
    }
  });
}

// Brings scripts, pictures and files into the page. Scripts and pictures come through elements, which also works in a
// page opened from the disk; `buffer` may be refused there. Failures are rejected promises.
import type { Load } from './types';

const scripts = new Map<string, Promise<string>>();
const images = new Map<string, Promise<HTMLImageElement>>();

const onTheWay = new Set<unknown>();
/** Some file has been asked for and has neither come nor failed. */
export const isLoading = (): boolean => onTheWay.size > 0;

function watched<T>(file: Promise<T>): Promise<T> {
  const done = () => onTheWay.delete(file);
  onTheWay.add(file);
  file.then(done, done);
  return file;
}

/** Begins to fetch a script that will run later. */
export function bringAhead(path: string): void {
  const link = document.createElement('link');
  Object.assign(link, { rel: 'preload', as: 'script', href: path });
  document.head.append(link);
}

export const load: Load = {
  script(path) {
    let loading = scripts.get(path);
    if (!loading) {
      loading = new Promise((resolve, reject) => {
        const el = document.createElement('script');
        el.async = false;
        el.onload = () => resolve(path);
        el.onerror = () => reject(new Error(`нет файла ${path}`));
        el.src = path;
        document.head.append(el);
      });
      scripts.set(path, watched(loading));
    }
    return loading;
  },

  image(path) {
    let loading = images.get(path);
    if (!loading) {
      loading = new Promise((resolve, reject) => {
        const img = new Image();
        img.decoding = 'async';
        // A picture that has arrived but refuses to decode ahead of time can still be drawn.
        img.onload = () =>
          img.decode().then(
            () => resolve(img),
            () => resolve(img),
          );
        img.onerror = () => reject(new Error(`нет картинки ${path}`));
        img.src = path;
      });
      images.set(path, watched(loading));
    }
    return loading;
  },

  forget(path) {
    images.delete(path);
  },

  buffer(path) {
    const loading = new Promise<ArrayBuffer>((resolve, reject) => {
      const request = new XMLHttpRequest();
      request.open('GET', path);
      request.responseType = 'arraybuffer';
      request.onload = () => {
        const { status } = request;
        if (status === 0 || (status >= 200 && status < 300)) resolve(request.response as ArrayBuffer);
        else reject(new Error(`XHR ${status} ${path}`));
      };
      request.onerror = () => reject(new Error(`XHR ${path}`));
      request.send();
    });
    return watched(loading);
  },
};

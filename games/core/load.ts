// Brings scripts, pictures and files into the page without network requests of its own,
// so that everything also runs from the phone's disk. Failures are rejected promises.
import type { Load } from './types';

const scripts = new Map<string, Promise<string>>();
const images = new Map<string, Promise<HTMLImageElement>>();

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
      scripts.set(path, loading);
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
      images.set(path, loading);
    }
    return loading;
  },

  forget(path) {
    images.delete(path);
  },

  buffer(path) {
    return new Promise((resolve, reject) => {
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
  },
};

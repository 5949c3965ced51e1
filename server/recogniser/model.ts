// The model of the server's own recogniser: what it is, where it comes from and where it is kept.
import { homedir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';

export interface Model {
  url: string;
  /** In bytes. */
  size: number;
  sha256: string;
  file: string;
}

/** Where this machine keeps what can be fetched again: one copy for all data folders, and none inside the sources. */
const CACHE =
  process.env.XDG_CACHE_HOME ||
  (process.platform === 'win32' && process.env.LOCALAPPDATA) ||
  join(homedir(), process.platform === 'darwin' ? 'Library/Caches' : '.cache');

/** GigaAM v3, under the MIT licence. Another model brings its own `letters.txt`. */
export const RUSSIAN: Model = {
  url: 'https://huggingface.co/csukuangfj/sherpa-onnx-nemo-ctc-giga-am-v3-russian-2025-12-16/resolve/32a4c7cc81809bd132e2d935ab99e9e6ab47fbec/model.int8.onnx',
  size: 224_721_476,
  sha256: 'f86ebfa0429ced91be6054fc344827e9c6c2572f3c318416cd974b06f66437ec',
  file: join(CACHE, 'verbinka', 'giga-am-v3.onnx'),
};

export const RECOGNISER = fileURLToPath(new URL('recognise.mjs', import.meta.url));

/** In the form of the setting HEAR. */
export const commandOf = ({ file }: Model): string => `"${process.execPath}" "${RECOGNISER}" "${file}"`;

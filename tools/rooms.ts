// Finds the files that rooms keep for the tools (each room's `places.ts`, the benches), wherever they lie.
import { existsSync, readdirSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';

/** Imports every file below the folders whose path ends as asked, in the order of their paths. */
export async function fromRooms<T>(folders: string[], ending: string): Promise<T[]> {
  const files = folders
    .filter((folder) => existsSync(folder))
    .flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)))
    .filter((file) => file.endsWith(ending))
    .sort();
  return Promise.all(files.map((file) => import(pathToFileURL(resolve(file)).href) as Promise<T>));
}

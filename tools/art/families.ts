// The families are the modules of sheets/: nothing lists them.
import { createHash } from 'node:crypto';
import { readdirSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Family } from './press/recipe';

/** Every checkout has a scratch folder of its own. */
export const SCRATCH = join(
  tmpdir(),
  `verbinka-art-${createHash('sha256').update(process.cwd()).digest('hex').slice(0, 6)}`,
);
export const DRAFTS = join(SCRATCH, 'drafts');

export const familyNames = (): string[] =>
  readdirSync('tools/art/sheets')
    .filter((file) => file.endsWith('.ts') && !file.endsWith('.test.ts'))
    .map((file) => file.slice(0, -3));

/** A family's recipes, for their keys and facts; only a browser can draw them. */
export const loadFamily = (name: string): Promise<Family> => import(`./sheets/${name}.ts`);

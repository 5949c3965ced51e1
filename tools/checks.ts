// What `npm run check` and `npm test` ask the compiler and lint.
import { spawn } from 'node:child_process';

export const LINT = ['node_modules/@biomejs/biome/bin/biome', 'check', '--diagnostic-level=error'];
const TYPES = ['node_modules/typescript/bin/tsc', '--noEmit', '--pretty', `${!!process.stdout.isTTY}`, '-p'];

const CHECKS = {
  'type check': [...TYPES, 'tsconfig.tools.json'],
  'type check for old phones': [...TYPES, 'tsconfig.pages.json'],
  lint: LINT,
};

/** Makes all checks at once. Each speaks as soon as it has ended; a good one in one line. */
export function check(): Promise<boolean[]> {
  const began = performance.now();
  const one = ([what, args]: [string, string[]]): Promise<boolean> => {
    const child = spawn(process.execPath, args);
    let said = '';
    for (const stream of [child.stdout, child.stderr]) stream.setEncoding('utf8').on('data', (text) => (said += text));
    return new Promise((done) => {
      child.on('close', (code) => {
        const isGood = code === 0;
        const help = what === 'lint' ? ': `npm run format` mends most of it' : '';
        const seconds = ((performance.now() - began) / 1000).toFixed(1);
        console.log(isGood ? `ok     ${what} (${seconds} s)` : `${said}\nFAILED ${what}${help}`);
        done(isGood);
      });
    });
  };
  return Promise.all(Object.entries(CHECKS).map(one));
}

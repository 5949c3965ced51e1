// npm run format [-- FILE ...]: formats the code, and mends what lint can mend by itself.
import { spawnSync } from 'node:child_process';
import { LINT } from './checks';

const { status } = spawnSync(process.execPath, [...LINT, '--write', ...process.argv.slice(2)], { stdio: 'inherit' });
process.exitCode = status ?? 1;

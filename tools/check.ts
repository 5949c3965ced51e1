// npm run check: type checks and lint, without the tests.
import { check } from './checks';

if ((await check()).includes(false)) process.exitCode = 1;

// Builds the pages, starts the home server and builds again whenever a source changes.
import { watch } from 'node:fs';
import { startServer } from '../server/server';
import { build, report } from './build';

const port = Number(process.env.PORT ?? 8080);
const host = process.env.HOST;
const dataDir = process.env.DATA_DIR ?? 'data';
const hear = process.env.HEAR;

await build().catch((error) => {
  report(error);
  process.exit(1);
});
const server = await startServer({ port, host, dataDir, site: 'dist', hear }).catch((error: NodeJS.ErrnoException) => {
  console.error(
    error.code === 'EADDRINUSE' ? `Port ${port} is taken. Choose another: PORT=8090 npm start` : error.message,
  );
  process.exit(1);
});

// A recogniser at work ends with the server.
for (const signal of ['SIGINT', 'SIGTERM']) process.once(signal, () => server.close().then(() => process.exit()));

const everywhere = host === '0.0.0.0' || host === '::';
const shown = host && !everywhere ? host : 'localhost';
if (everywhere) console.log('The server is open to the whole network, under the address of this machine.');
console.log(`
  The child's app:    http://${shown}:${server.port}/
  The parent's page:  http://${shown}:${server.port}/parent/
`);

let waiting: NodeJS.Timeout | undefined;
let running = false;
async function rebuild(): Promise<void> {
  if (running) {
    waiting = setTimeout(rebuild, 200);
    return;
  }
  running = true;
  await build().then(() => console.log('Built again.'), report);
  running = false;
}
for (const folder of ['app', 'games', 'parent', 'shared', 'audio']) {
  try {
    const changed = (): void => {
      clearTimeout(waiting);
      waiting = setTimeout(rebuild, 150);
    };
    // A folder that is moved away makes the watcher fail: for the build that is a change like any other.
    watch(folder, { recursive: true }, changed).on('error', changed);
  } catch {
    console.log(`Changes in ${folder}/ are not watched on this machine; start again to see them.`);
  }
}

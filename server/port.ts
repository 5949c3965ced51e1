// One port that speaks both http and https: phones need https, and a proxy before the server speaks http.
import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import { createSecureContext, TLSSocket } from 'node:tls';

/** The first byte of every https connection; no http request begins with it. */
const HANDSHAKE = 22;

/**
 * Lets an http server answer https too, with the key and certificate in `pem`. Returns a function that closes the
 * connections on which nothing was said yet: the server itself doesn't know them.
 */
export function speakBoth(server: Server, pem: string): () => void {
  const secureContext = createSecureContext({ key: pem, cert: pem });
  const [answer] = server.listeners('connection');
  server.removeAllListeners('connection');
  const silent = new Set<Socket>();
  server.on('connection', (socket: Socket) => {
    const hangUp = (): void => void socket.destroy();
    silent.add(socket);
    socket.on('close', () => silent.delete(socket));
    socket.on('error', hangUp);
    socket.setTimeout(server.headersTimeout, hangUp);
    socket.once('readable', () => {
      const said: Buffer | null = socket.read();
      if (!said) return hangUp(); // went away again
      silent.delete(socket);
      socket.setTimeout(0, hangUp);
      socket.unshift(said);
      answer!.call(server, said[0] === HANDSHAKE ? new TLSSocket(socket, { isServer: true, secureContext }) : socket);
    });
  });
  return () => {
    for (const socket of silent) socket.destroy();
  };
}

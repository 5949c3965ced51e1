// The certificate with which this server speaks https at home. Nobody vouches for it, so a browser warns. Once that is
// tapped away, the site may use the microphone like any other; Chrome warns again after a week.
import { createPrivateKey, X509Certificate } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { isIP } from 'node:net';
import { join } from 'node:path';
import { writeSafe } from './files';

const DAY = 86_400_000;
/** Phones refuse a certificate that is valid for much longer than a year. */
const DAYS = 390;
/** One with fewer days left is made anew. */
const LEAST = 30;

/** Whether it still serves: whole, with its own key, for this address and for long enough. */
function serves(pem: string, address: string): boolean {
  try {
    const made = new X509Certificate(pem);
    return (
      made.checkPrivateKey(createPrivateKey(pem)) &&
      Boolean(isIP(address) ? made.checkIP(address) : made.checkHost(address)) &&
      Date.parse(made.validTo) - Date.now() > LEAST * DAY
    );
  } catch {
    return false;
  }
}

/**
 * Key and certificate in one text, kept in the data folder. Every new one means a new warning on every phone: it is
 * made for all addresses, and anew only when the first of them, the one that phones are told, isn't in it.
 */
export async function readyCertificate(dataDir: string, addresses: string[]): Promise<string> {
  const path = join(dataDir, 'certificate.pem');
  const first = addresses[0] ?? 'localhost';
  const kept = existsSync(path) ? readFileSync(path, 'utf8') : '';
  if (serves(kept, first)) return kept;

  const { generate } = await import('selfsigned');
  const made = await generate([{ name: 'commonName', value: 'Verbinka' }], {
    keyType: 'ec',
    algorithm: 'sha256',
    notAfterDate: new Date(Date.now() + DAYS * DAY),
    extensions: [
      { name: 'basicConstraints', cA: false, critical: true },
      { name: 'keyUsage', digitalSignature: true, critical: true },
      { name: 'extKeyUsage', serverAuth: true },
      {
        name: 'subjectAltName',
        altNames: ['localhost', '127.0.0.1', ...addresses].map((one) =>
          isIP(one) ? { type: 7, ip: one } : { type: 2, value: one },
        ),
      },
    ],
  });
  const pem = made.private + made.cert;
  writeSafe(path, pem);
  return pem;
}

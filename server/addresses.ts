// Under which addresses others in the home network find this machine, and by which it tells them apart.
import { isIPv6 } from 'node:net';
import { type NetworkInterfaceInfo, networkInterfaces } from 'node:os';

/** Networks that only live inside this machine, or lead far away: containers, virtual machines, VPNs. */
const NOT_HOME =
  /^(docker|br-|veth|virbr|vbox|vmnet|bridge|lxc|cni|tun|tap|wg|utun|ppp|zt|tailscale)|vEthernet|Virtual|VMware|VPN/i;
/** What home routers give out, the most usual first. */
const RANGES = [/^192\.168\./, /^10\./, /^172\.(1[6-9]|2\d|3[01])\./];

/** Lower is likelier to be the one that a phone reaches. */
function rank(name: string, address: string): number {
  const range = RANGES.findIndex((one) => one.test(address));
  return (NOT_HOME.test(name) ? 100 : 0) + (isIPv6(address) ? 10 : 0) + (range < 0 ? RANGES.length : range);
}

/** This machine's addresses for a server that listens on `host`, the likeliest first. */
export function homeAddresses(host: string, networks = networkInterfaces()): string[] {
  if (host !== '0.0.0.0' && host !== '::') return [host];
  const isReached = ({ internal, address, family }: NetworkInterfaceInfo): boolean =>
    // Addresses that a machine gives itself mean that it found no network.
    !internal && !/^(169\.254\.|fe80:)/i.test(address) && (family === 'IPv4' || host === '::');
  return Object.entries(networks)
    .flatMap(([name, list]) => (list ?? []).filter(isReached).map(({ address }) => ({ name, address })))
    .sort((a, b) => rank(a.name, a.address) - rank(b.name, b.address))
    .map(({ address }) => address);
}

export const inUrl = (address: string): string => (isIPv6(address) ? `[${address}]` : address);

/** The address by which limits tell askers apart. Of an IPv6 address only the first half counts: a device can take any
 *  number of addresses that share it. */
export function householdOf(address: string): string {
  const bare = address.replace(/^\[|\](:\d+)?$/g, ''); // some proxies add a port
  const old = /(?:^|:)(\d+(?:\.\d+){3})(?::\d+)?$/.exec(bare)?.[1];
  if (old || !isIPv6(bare)) return old ?? bare;
  const [head, tail] = bare.split('::').map((part) => part.split(':').filter(Boolean));
  const zeros = Array(8 - head!.length - (tail?.length ?? 0)).fill('0');
  return [...head!, ...zeros, ...(tail ?? [])].slice(0, 4).join(':');
}

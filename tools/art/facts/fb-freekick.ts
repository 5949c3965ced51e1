// The rest of the free kick's wall: three more children, each with the eight drawings of `fb-wall`.
import { AWAY, figure } from './football';

const each = [1, 2, 3].flatMap((n) => [
  [`stand${n}`, 2],
  [`jump${n}`, 6],
]);
const mates = figure(AWAY, Object.fromEntries(each), { stand1: 3, jump1: 14 });

export const FREE_KICK = { 'fb-wall-mates': mates, 'fb-wall-mates-back': mates };

// What the tests and the pictures of the game share.

/** Every captain brings the cannon. */
export const CANNONEER = { id: 'kip', name: 'Кип Ловкий', short: 'Кип', num: 7, role: '', photo: null, cel: null };

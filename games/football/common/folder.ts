/** Where the pictures of all football games lie. */
export const FOLDER = 'assets/football/';

/** Only a sheet's data, for a game that brings the picture itself; `path` has no ending. */
export const sheetData = (path: string) => ({ src: `${path}.atlas.js`, data: true });

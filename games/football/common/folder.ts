/** Where the pictures of all football games lie. */
export const FOLDER = 'assets/football/';

/** Waits by the wall clock. Without a time it only lets the page draw and take touches before going on. */
export const sleep = (ms = 0): Promise<void> => new Promise((done) => setTimeout(done, ms));

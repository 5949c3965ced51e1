import { serverBase } from '../../shell/server';

/** The voice whose recordings ship inside the app, so that it works without a network. */
export const APK_BUNDLED_VOICE = 'tembrik';

/** The folder of everything a voice has recorded. */
export function audioBase(voice: string): string {
  const server = serverBase();
  return server === '' || voice === APK_BUNDLED_VOICE ? `audio/${voice}` : `${server}/audio/${voice}`;
}

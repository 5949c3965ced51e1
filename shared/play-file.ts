/** Plays a file. Where the player refuses its address, the page fetches the file and plays it from memory. */
export async function playFile(player: HTMLAudioElement, file: string): Promise<void> {
  player.src = file;
  try {
    await player.play();
  } catch (refusal) {
    if ((refusal as Error).name !== 'NotSupportedError') throw refusal;
    await playFromMemory(player);
  }
}

/** Safari's player loads nothing from a server whose certificate nobody vouches for, though the page itself can. The
 *  same player goes on: a new one might not be allowed to sound without a tap. */
export async function playFromMemory(player: HTMLAudioElement): Promise<void> {
  const { src } = player;
  const reply = await fetch(src);
  const sound = await reply.blob();
  if (!reply.ok || player.src !== src) throw new Error(`${src} can't be played`);
  player.src = URL.createObjectURL(sound);
  const { src: copy } = player;
  await player.play();
  player.addEventListener('emptied', () => URL.revokeObjectURL(copy), { once: true });
}

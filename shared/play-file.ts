/** Like `play` with a new address, where the player may refuse the address but the page may read from it. */
export async function playFile(player: HTMLAudioElement, file: string): Promise<void> {
  player.src = file;
  try {
    await player.play();
  } catch (refusal) {
    if ((refusal as Error).name !== 'NotSupportedError') throw refusal;
    await playFromMemory(player);
  }
}

/** Safari's player takes nothing from a server whose certificate nobody vouches for, though the page itself may. The
 *  player stays the same one: it keeps its leave to sound. */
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

// The heroes' portraits for master rounds, stored inside a script. A page opened from the disk may draw a picture file,
// but can't read a canvas with such a picture on it: no photo of the painting could be taken.

import artist from '../../assets/rivodezod/sh-graffiti/face-artist.inline.webp';
import artistMask from '../../assets/rivodezod/sh-graffiti/face-artist-mask.inline.webp';
import rivodezod from '../../assets/rivodezod/sh-graffiti/face-rivodezod.inline.webp';
import rivodezodMask from '../../assets/rivodezod/sh-graffiti/face-rivodezod-mask.inline.webp';

declare global {
  /** By hero: the portrait, and the mask of what takes a can's colour. */
  var GR_FACES: Record<string, [picture: string, mask: string]> | undefined;
}

globalThis.GR_FACES = { artist: [artist, artistMask], rivodezod: [rivodezod, rivodezodMask] };

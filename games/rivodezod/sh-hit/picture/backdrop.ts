// The page's layers behind the scene: the stage's picture in the round's light.
import type { Sheets } from '../../../kit/sheets';
import { hangBacklight } from '../../common/backlight';
import { hexA } from '../../common/stamps';
import { STAGE } from '../../common/worn';
import type { Show } from '../show';
import { COARSE, litDown } from './lights';

const SHADE = 'linear-gradient(rgba(10,3,18,.82), rgba(10,3,18,.5) 9%, rgba(10,3,18,0) 17%)';

/** Sets the layers, and returns the surface for the light that lies over them. */
export function setBg({ ctx, dress, GM }: Show, sheets: Sheets): HTMLCanvasElement {
  const { GOLD, VK, dream, theme, arenaLight } = dress;
  const picture = GOLD ? 'bg-stage-gold' : VK ? `bg-venue-${VK}` : 'bg-stage';
  const tint = dream ? hexA(dream, 0.16) : theme?.tint;
  const fadeTop = GM.bgH - GM.shift - 70;
  const layers = ctx.bg.set([
    { className: GOLD ? 'sh-sky is-gold' : 'sh-sky' },
    { src: `${STAGE}${picture}.webp`, depth: 0.04, top: -GM.shift, h: `${GM.bgH}px`, size: '100% 100%' },
    { css: tint ? `${SHADE}, ${tint}` : SHADE },
    {
      css: 'linear-gradient(rgba(14,4,22,0), #0e0416 70px)',
      top: fadeTop,
      h: `${Math.max(0, GM.H + 20 - fadeTop)}px`,
    },
    {},
  ]);
  if (layers) layers[1]!.el.style.filter = `${arenaLight?.filter ?? ''} ${(!GOLD && theme?.filter) || ''}`.trim();
  return hangBacklight(sheets, litDown(GM), COARSE);
}

// What the theme of the last story does to the stadium.

export type Weather = 'rain' | 'snow' | 'spray' | 'stars' | 'leaves' | 'confetti';

export interface Theme {
  wx?: Weather;
  /** A veil over the sky, as a page background, and a colour over the grass. */
  sky?: string;
  grass?: string;
  /** 2: twice the floodlights. */
  lights?: 2;
}

export const TH: Record<string, Theme | undefined> = {
  winter: { wx: 'snow' },
  night: {
    sky: 'radial-gradient(70% 14% at 50% 42%,rgba(255,250,220,.1),rgba(255,250,220,0)),linear-gradient(rgba(2,4,14,.62),rgba(2,6,18,.35))',
    grass: 'rgba(0,6,22,.34)',
    lights: 2,
  },
  sea: {
    wx: 'spray',
    sky: 'linear-gradient(rgba(40,120,190,.26),rgba(120,200,240,.1))',
    grass: 'rgba(30,100,170,.12)',
  },
  space: {
    wx: 'stars',
    sky: 'linear-gradient(rgba(6,4,30,.78),rgba(20,10,60,.45) 55%,rgba(20,10,60,.1))',
    grass: 'rgba(14,4,46,.3)',
  },
  city: {
    sky: 'linear-gradient(rgba(130,40,210,.32),rgba(255,60,160,.1) 70%,rgba(255,60,160,0))',
    grass: 'rgba(110,30,170,.14)',
    lights: 2,
  },
  forest: {
    wx: 'leaves',
    sky: 'linear-gradient(rgba(40,110,60,.3),rgba(160,200,120,.08))',
    grass: 'rgba(20,70,20,.12)',
  },
  summer: {
    sky: 'radial-gradient(42% 19% at 80% 12%,rgba(255,240,180,.85),rgba(255,200,90,.25) 45%,rgba(255,200,90,0)),linear-gradient(rgba(255,190,90,.28),rgba(255,220,150,.06))',
    grass: 'rgba(255,200,90,.12)',
  },
  home: { sky: 'linear-gradient(rgba(255,170,110,.22),rgba(255,200,150,.06))', grass: 'rgba(255,160,100,.08)' },
  circus: {
    wx: 'confetti',
    sky: 'linear-gradient(rgba(255,70,150,.22),rgba(255,210,63,.08))',
    grass: 'rgba(255,80,160,.08)',
    lights: 2,
  },
};

(window.ATLAS = window.ATLAS || {})["fb-duel-tv-2"] = {
  "image": "fb-duel-tv-2.webp",
  "mask": "fb-duel-tv-2-mask.webp",
  "frames": [
    {"x":126,"y":0,"w":70,"h":150,"ax":29,"ay":146},
    {"x":0,"y":0,"w":124,"h":152,"ax":53,"ay":150},
    {"x":113,"y":154,"w":144,"h":119,"ax":71,"ay":139},
    {"x":125,"y":293,"w":146,"h":105,"ax":73,"ay":136},
    {"x":0,"y":293,"w":123,"h":111,"ax":61,"ay":135},
    {"x":0,"y":154,"w":111,"h":137,"ax":38,"ay":138}
  ],
  "anims": {"scissors":[0,1,2,3,4,5]},
  "fps": {"scissors":14},
  "ppm": 70.93,
  "kit": "#e8463a",
  "ref": "fb-player-tv"
};

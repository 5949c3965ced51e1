(window.ATLAS = window.ATLAS || {})["fb-cel-heart-tv-band"] = {
  "image": "fb-cel-heart-tv-band.webp",
  "mask": "fb-cel-heart-tv-band-mask.webp",
  "frames": [
    {"x":49,"y":44,"w":15,"h":15,"ax":25,"ay":69},
    {"x":64,"y":63,"w":16,"h":13,"ax":-18,"ay":73},
    {"x":48,"y":63,"w":14,"h":14,"ax":13,"ay":67},
    {"x":66,"y":44,"w":16,"h":15,"ax":-17,"ay":71},
    {"x":49,"y":0,"w":46,"h":19,"ax":13,"ay":73},
    {"x":48,"y":24,"w":46,"h":17,"ax":13,"ay":75},
    {"x":0,"y":0,"w":47,"h":22,"ax":5,"ay":80},
    {"x":0,"y":24,"w":46,"h":18,"ax":10,"ay":76},
    {"x":0,"y":63,"w":46,"h":15,"ax":22,"ay":75},
    {"x":0,"y":44,"w":47,"h":17,"ax":17,"ay":75}
  ],
  "anims": {"band":[[0,1],[2,3],[4],[5],[6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-heart-tv",
  "layer": "band"
};

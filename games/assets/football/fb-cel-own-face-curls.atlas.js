// Registers the curls layer of fb-cel-own-face; frames 6 and 7 have the same size and ax, but ay
// is 347 in one and 341 in the other, so copying one entry over the other loses that difference.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-curls"] = {
  "image": "fb-cel-own-face-curls.webp",
  "mask": "fb-cel-own-face-curls-mask.webp",
  "frames": [
    {"x":0,"y":771,"w":146,"h":81,"ax":94,"ay":303},
    {"x":0,"y":257,"w":126,"h":119,"ax":78,"ay":387},
    {"x":0,"y":0,"w":144,"h":127,"ax":79,"ay":403},
    {"x":0,"y":129,"w":140,"h":126,"ax":41,"ay":410},
    {"x":0,"y":378,"w":130,"h":115,"ax":51,"ay":390},
    {"x":0,"y":687,"w":149,"h":82,"ax":76,"ay":306},
    {"x":0,"y":495,"w":146,"h":94,"ax":74,"ay":347},
    {"x":0,"y":591,"w":146,"h":94,"ax":74,"ay":341}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "curls"
};

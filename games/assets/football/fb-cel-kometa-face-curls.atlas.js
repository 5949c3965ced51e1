// Publishes the curls layer of fb-cel-kometa-face; the second row begins at y 95 because the
// tallest frame above it is 93 pixels high and a 2-pixel gap follows, so a taller frame there
// would overlap it.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-curls"] = {
  "image": "fb-cel-kometa-face-curls.webp",
  "mask": "fb-cel-kometa-face-curls-mask.webp",
  "frames": [
    {"x":146,"y":95,"w":149,"h":88,"ax":51,"ay":297},
    {"x":442,"y":95,"w":143,"h":87,"ax":-16,"ay":291},
    {"x":0,"y":0,"w":143,"h":93,"ax":-73,"ay":251},
    {"x":297,"y":95,"w":143,"h":88,"ax":-100,"ay":159},
    {"x":0,"y":95,"w":144,"h":90,"ax":-109,"ay":150},
    {"x":145,"y":0,"w":143,"h":92,"ax":-106,"ay":185},
    {"x":290,"y":0,"w":143,"h":92,"ax":-99,"ay":188},
    {"x":435,"y":0,"w":143,"h":92,"ax":-99,"ay":188}
  ],
  "anims": {"curls":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "curls"
};

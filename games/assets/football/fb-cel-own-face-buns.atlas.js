// Adds the buns layer of fb-cel-own-face to the shared table; ay climbs from 303 to 416 at frame 3
// and is back at 306 by frame 5, while heights vary between 74 and 129.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-face-buns"] = {
  "image": "fb-cel-own-face-buns.webp",
  "mask": "fb-cel-own-face-buns-mask.webp",
  "frames": [
    {"x":0,"y":692,"w":138,"h":75,"ax":91,"ay":303},
    {"x":0,"y":262,"w":115,"h":127,"ax":67,"ay":395},
    {"x":0,"y":0,"w":133,"h":129,"ax":67,"ay":411},
    {"x":0,"y":131,"w":130,"h":129,"ax":42,"ay":416},
    {"x":0,"y":391,"w":115,"h":121,"ax":49,"ay":396},
    {"x":0,"y":769,"w":141,"h":74,"ax":70,"ay":306},
    {"x":0,"y":514,"w":139,"h":87,"ax":74,"ay":352},
    {"x":0,"y":603,"w":139,"h":87,"ax":74,"ay":346}
  ],
  "anims": {"buns":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-face",
  "layer": "buns"
};

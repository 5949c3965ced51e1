// Registers the boots layer of fb-cel-salute-face; frames 0 to 3 are alike in size, ax and ay and
// lie 43 pixels apart (41 high plus a gap of 2), yet each step names its own.
(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-boots"] = {
  "image": "fb-cel-salute-face-boots.webp",
  "mask": "fb-cel-salute-face-boots-mask.webp",
  "frames": [
    {"x":0,"y":130,"w":89,"h":41,"ax":44,"ay":26},
    {"x":0,"y":173,"w":89,"h":41,"ax":44,"ay":26},
    {"x":0,"y":216,"w":89,"h":41,"ax":44,"ay":26},
    {"x":0,"y":259,"w":89,"h":41,"ax":44,"ay":26},
    {"x":0,"y":345,"w":127,"h":39,"ax":63,"ay":24},
    {"x":0,"y":0,"w":107,"h":84,"ax":51,"ay":121},
    {"x":0,"y":302,"w":121,"h":41,"ax":60,"ay":26},
    {"x":0,"y":86,"w":121,"h":42,"ax":60,"ay":27}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "boots"
};

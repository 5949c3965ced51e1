(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-boots"] = {
  "image": "fb-cel-salute-face-boots.webp",
  "mask": "fb-cel-salute-face-boots-mask.webp",
  "frames": [
    {"x":0,"y":174,"w":89,"h":41,"ax":44,"ay":26},
    {"x":0,"y":86,"w":89,"h":42,"ax":44,"ay":27},
    {"x":0,"y":217,"w":89,"h":41,"ax":44,"ay":26},
    {"x":0,"y":260,"w":89,"h":41,"ax":44,"ay":26},
    {"x":0,"y":346,"w":126,"h":39,"ax":63,"ay":24},
    {"x":0,"y":0,"w":107,"h":84,"ax":51,"ay":120},
    {"x":0,"y":303,"w":121,"h":41,"ax":60,"ay":26},
    {"x":0,"y":130,"w":121,"h":42,"ax":60,"ay":27}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "boots"
};

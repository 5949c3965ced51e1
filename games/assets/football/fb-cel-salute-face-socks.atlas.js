(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-socks"] = {
  "image": "fb-cel-salute-face-socks.webp",
  "mask": "fb-cel-salute-face-socks-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":81,"h":46,"ax":40,"ay":63},
    {"x":83,"y":0,"w":81,"h":46,"ax":40,"ay":63},
    {"x":166,"y":0,"w":81,"h":46,"ax":40,"ay":63},
    {"x":249,"y":0,"w":81,"h":46,"ax":40,"ay":63},
    {"x":706,"y":0,"w":129,"h":39,"ax":64,"ay":51},
    {"x":332,"y":0,"w":130,"h":45,"ax":57,"ay":120},
    {"x":583,"y":0,"w":121,"h":41,"ax":60,"ay":54},
    {"x":464,"y":0,"w":117,"h":44,"ax":58,"ay":58}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "socks"
};

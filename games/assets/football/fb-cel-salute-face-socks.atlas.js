(window.ATLAS = window.ATLAS || {})["fb-cel-salute-face-socks"] = {
  "image": "fb-cel-salute-face-socks.webp",
  "mask": "fb-cel-salute-face-socks-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":81,"h":45,"ax":40,"ay":62},
    {"x":83,"y":0,"w":80,"h":45,"ax":40,"ay":62},
    {"x":165,"y":0,"w":81,"h":45,"ax":40,"ay":62},
    {"x":248,"y":0,"w":81,"h":45,"ax":40,"ay":62},
    {"x":702,"y":0,"w":129,"h":38,"ax":64,"ay":50},
    {"x":331,"y":0,"w":128,"h":45,"ax":56,"ay":119},
    {"x":580,"y":0,"w":120,"h":41,"ax":60,"ay":54},
    {"x":461,"y":0,"w":117,"h":42,"ax":58,"ay":57}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-salute-face",
  "layer": "socks"
};

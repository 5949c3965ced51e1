(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-face-boots"] = {
  "image": "fb-cel-siyanie-face-boots.webp",
  "mask": "fb-cel-siyanie-face-boots-mask.webp",
  "frames": [
    {"x":0,"y":329,"w":121,"h":40,"ax":60,"ay":25},
    {"x":0,"y":129,"w":113,"h":58,"ax":56,"ay":58},
    {"x":92,"y":0,"w":44,"h":62,"ax":96,"ay":87},
    {"x":0,"y":66,"w":44,"h":61,"ax":-53,"ay":86},
    {"x":0,"y":0,"w":44,"h":64,"ax":104,"ay":91},
    {"x":46,"y":0,"w":44,"h":63,"ax":-61,"ay":90},
    {"x":46,"y":66,"w":45,"h":59,"ax":78,"ay":66},
    {"x":115,"y":129,"w":44,"h":58,"ax":-34,"ay":65},
    {"x":0,"y":285,"w":155,"h":42,"ax":92,"ay":27},
    {"x":0,"y":189,"w":155,"h":46,"ax":92,"ay":31},
    {"x":0,"y":237,"w":155,"h":46,"ax":92,"ay":31}
  ],
  "anims": {"boots":[[0],[1],[2,3],[4,5],[6,7],[8],[9],[10]]},
  "fps": {},
  "of": "fb-cel-siyanie-face",
  "layer": "boots"
};

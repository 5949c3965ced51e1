(window.ATLAS = window.ATLAS || {})["fb-cel-siyanie-face-boots"] = {
  "image": "fb-cel-siyanie-face-boots.webp",
  "mask": "fb-cel-siyanie-face-boots-mask.webp",
  "frames": [
    {"x":0,"y":278,"w":121,"h":40,"ax":60,"ay":25},
    {"x":0,"y":129,"w":113,"h":58,"ax":56,"ay":58},
    {"x":92,"y":0,"w":44,"h":62,"ax":96,"ay":87},
    {"x":0,"y":66,"w":44,"h":61,"ax":-53,"ay":86},
    {"x":0,"y":0,"w":44,"h":64,"ax":104,"ay":91},
    {"x":46,"y":0,"w":44,"h":63,"ax":-61,"ay":90},
    {"x":46,"y":66,"w":45,"h":59,"ax":78,"ay":66},
    {"x":115,"y":129,"w":44,"h":58,"ax":-34,"ay":65},
    {"x":0,"y":320,"w":146,"h":39,"ax":73,"ay":24},
    {"x":0,"y":234,"w":146,"h":42,"ax":73,"ay":27},
    {"x":0,"y":189,"w":146,"h":43,"ax":73,"ay":28}
  ],
  "anims": {"boots":[[0],[1],[2,3],[4,5],[6,7],[8],[9],[10]]},
  "fps": {},
  "of": "fb-cel-siyanie-face",
  "layer": "boots"
};

// Registers the boots layer of fb-cel-kometa-face, using eleven frames for eight steps. Steps 0 to
// 2 each list two frames, so step 3 names frame 6. Frame 5 is only 2x2 pixels but is still needed
// to keep later indices aligned.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-face-boots"] = {
  "image": "fb-cel-kometa-face-boots.webp",
  "mask": "fb-cel-kometa-face-boots-mask.webp",
  "frames": [
    {"x":180,"y":111,"w":47,"h":31,"ax":65,"ay":18},
    {"x":0,"y":65,"w":52,"h":44,"ax":-18,"ay":27},
    {"x":42,"y":0,"w":39,"h":62,"ax":52,"ay":81},
    {"x":0,"y":0,"w":40,"h":63,"ax":-26,"ay":73},
    {"x":144,"y":65,"w":98,"h":43,"ax":41,"ay":168},
    {"x":229,"y":111,"w":2,"h":2,"ax":-57,"ay":168},
    {"x":0,"y":111,"w":99,"h":40,"ax":-10,"ay":145},
    {"x":101,"y":111,"w":77,"h":37,"ax":-36,"ay":107},
    {"x":54,"y":65,"w":88,"h":44,"ax":-33,"ay":125},
    {"x":83,"y":0,"w":86,"h":59,"ax":-24,"ay":131},
    {"x":171,"y":0,"w":86,"h":58,"ax":-30,"ay":134}
  ],
  "anims": {"boots":[[0,1],[2,3],[4,5],[6],[7],[8],[9],[10]]},
  "fps": {},
  "of": "fb-cel-kometa-face",
  "layer": "boots"
};

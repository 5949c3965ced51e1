// Registers the boots layer of fb-cel-kometa-tv with ten frames for eight steps: steps 0 and 1
// take two frames each, so step 2 names frame 4, and inserting a frame means renumbering the lists
// after it.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-tv-boots"] = {
  "image": "fb-cel-kometa-tv-boots.webp",
  "mask": "fb-cel-kometa-tv-boots-mask.webp",
  "frames": [
    {"x":38,"y":64,"w":22,"h":19,"ax":22,"ay":11},
    {"x":62,"y":64,"w":28,"h":18,"ax":-4,"ay":15},
    {"x":44,"y":0,"w":19,"h":28,"ax":43,"ay":29},
    {"x":98,"y":0,"w":17,"h":25,"ax":9,"ay":28},
    {"x":39,"y":37,"w":33,"h":21,"ax":50,"ay":68},
    {"x":74,"y":37,"w":35,"h":21,"ax":36,"ay":61},
    {"x":0,"y":64,"w":36,"h":21,"ax":32,"ay":46},
    {"x":0,"y":37,"w":37,"h":25,"ax":17,"ay":57},
    {"x":0,"y":0,"w":42,"h":35,"ax":22,"ay":63},
    {"x":65,"y":0,"w":31,"h":26,"ax":16,"ay":58}
  ],
  "anims": {"boots":[[0,1],[2,3],[4],[5],[6],[7],[8],[9]]},
  "fps": {},
  "of": "fb-cel-kometa-tv",
  "layer": "boots"
};

// Registers the boots layer of fb-cel-plane-tv; steps 0 to 5 match their frame numbers, but step 6
// lists frames 6 and 7 and step 7 lists 8 and 9, so the frame count, ten, is not the step count.
(window.ATLAS = window.ATLAS || {})["fb-cel-plane-tv-boots"] = {
  "image": "fb-cel-plane-tv-boots.webp",
  "mask": "fb-cel-plane-tv-boots-mask.webp",
  "frames": [
    {"x":40,"y":118,"w":49,"h":24,"ax":20,"ay":16},
    {"x":71,"y":0,"w":24,"h":33,"ax":13,"ay":33},
    {"x":30,"y":0,"w":39,"h":38,"ax":19,"ay":30},
    {"x":0,"y":0,"w":28,"h":52,"ax":18,"ay":44},
    {"x":0,"y":88,"w":83,"h":28,"ax":40,"ay":35},
    {"x":0,"y":54,"w":67,"h":32,"ax":32,"ay":27},
    {"x":21,"y":118,"w":17,"h":27,"ax":32,"ay":43},
    {"x":25,"y":148,"w":25,"h":19,"ax":-1,"ay":14},
    {"x":0,"y":118,"w":19,"h":28,"ax":26,"ay":37},
    {"x":0,"y":148,"w":23,"h":20,"ax":-4,"ay":26}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6,7],[8,9]]},
  "fps": {},
  "of": "fb-cel-plane-tv",
  "layer": "boots"
};

// Adds the boots layer of fb-cel-own-tv in two rows, at y 0 and 36; frame 3 is the only one with a
// negative ax (-7), and frames 6 and 7 differ only in x.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-tv-boots"] = {
  "image": "fb-cel-own-tv-boots.webp",
  "mask": "fb-cel-own-tv-boots-mask.webp",
  "frames": [
    {"x":124,"y":36,"w":51,"h":20,"ax":23,"ay":13},
    {"x":0,"y":0,"w":38,"h":34,"ax":27,"ay":45},
    {"x":84,"y":0,"w":38,"h":29,"ax":28,"ay":52},
    {"x":124,"y":0,"w":23,"h":29,"ax":-7,"ay":57},
    {"x":40,"y":0,"w":42,"h":30,"ax":17,"ay":44},
    {"x":149,"y":0,"w":55,"h":24,"ax":23,"ay":16},
    {"x":0,"y":36,"w":60,"h":23,"ax":26,"ay":16},
    {"x":62,"y":36,"w":60,"h":23,"ax":26,"ay":16}
  ],
  "anims": {"boots":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-tv",
  "layer": "boots"
};

// Registers the socks layer of fb-cel-own-tv as one row sorted by falling height, from frame 7 (29
// pixels) at x 0 to frame 4 (18 pixels) at x 339, whatever the step order.
(window.ATLAS = window.ATLAS || {})["fb-cel-own-tv-socks"] = {
  "image": "fb-cel-own-tv-socks.webp",
  "mask": "fb-cel-own-tv-socks-mask.webp",
  "frames": [
    {"x":288,"y":0,"w":49,"h":21,"ax":21,"ay":25},
    {"x":168,"y":0,"w":41,"h":25,"ax":17,"ay":51},
    {"x":211,"y":0,"w":43,"h":25,"ax":37,"ay":63},
    {"x":256,"y":0,"w":30,"h":23,"ax":9,"ay":65},
    {"x":339,"y":0,"w":45,"h":18,"ax":24,"ay":48},
    {"x":113,"y":0,"w":53,"h":26,"ax":21,"ay":28},
    {"x":57,"y":0,"w":54,"h":28,"ax":22,"ay":31},
    {"x":0,"y":0,"w":55,"h":29,"ax":22,"ay":31}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-own-tv",
  "layer": "socks"
};

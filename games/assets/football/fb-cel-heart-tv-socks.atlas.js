// Stores the socks layer of fb-cel-heart-tv under its own key; the anims lists point into frames
// by array position, not sheet position, so reordering frames would change which rectangle a step
// names.
(window.ATLAS = window.ATLAS || {})["fb-cel-heart-tv-socks"] = {
  "image": "fb-cel-heart-tv-socks.webp",
  "mask": "fb-cel-heart-tv-socks-mask.webp",
  "frames": [
    {"x":320,"y":0,"w":39,"h":22,"ax":15,"ay":27},
    {"x":0,"y":0,"w":44,"h":24,"ax":17,"ay":28},
    {"x":46,"y":0,"w":44,"h":24,"ax":17,"ay":28},
    {"x":92,"y":0,"w":44,"h":24,"ax":17,"ay":28},
    {"x":230,"y":0,"w":46,"h":23,"ax":16,"ay":28},
    {"x":138,"y":0,"w":45,"h":24,"ax":17,"ay":28},
    {"x":278,"y":0,"w":40,"h":23,"ax":18,"ay":28},
    {"x":185,"y":0,"w":43,"h":24,"ax":18,"ay":28}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6],[7]]},
  "fps": {},
  "of": "fb-cel-heart-tv",
  "layer": "socks"
};

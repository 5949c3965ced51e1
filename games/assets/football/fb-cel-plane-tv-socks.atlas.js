// Stores the socks layer of fb-cel-plane-tv, whose last two steps list two frames each; frame 9 is
// a 2x2 rectangle that shares ay 47 with its partner, frame 8, but has ax -20 instead of 19.
(window.ATLAS = window.ATLAS || {})["fb-cel-plane-tv-socks"] = {
  "image": "fb-cel-plane-tv-socks.webp",
  "mask": "fb-cel-plane-tv-socks-mask.webp",
  "frames": [
    {"x":94,"y":0,"w":48,"h":25,"ax":17,"ay":28},
    {"x":0,"y":0,"w":23,"h":28,"ax":5,"ay":44},
    {"x":25,"y":0,"w":26,"h":26,"ax":10,"ay":31},
    {"x":271,"y":0,"w":25,"h":22,"ax":9,"ay":26},
    {"x":144,"y":0,"w":68,"h":24,"ax":32,"ay":46},
    {"x":214,"y":0,"w":55,"h":24,"ax":25,"ay":32},
    {"x":298,"y":0,"w":18,"h":21,"ax":23,"ay":37},
    {"x":318,"y":0,"w":22,"h":21,"ax":-4,"ay":27},
    {"x":53,"y":0,"w":39,"h":26,"ax":19,"ay":47},
    {"x":342,"y":0,"w":2,"h":2,"ax":-20,"ay":47}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6,7],[8,9]]},
  "fps": {},
  "of": "fb-cel-plane-tv",
  "layer": "socks"
};

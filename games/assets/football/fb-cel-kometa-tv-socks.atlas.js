// Supplies the socks layer of fb-cel-kometa-tv; step 1 pairs frames 1 and 2, which share ay 33 but
// have ax 30 and -3, and the extra frame makes step 7 name frame 8.
(window.ATLAS = window.ATLAS || {})["fb-cel-kometa-tv-socks"] = {
  "image": "fb-cel-kometa-tv-socks.webp",
  "mask": "fb-cel-kometa-tv-socks-mask.webp",
  "frames": [
    {"x":68,"y":0,"w":52,"h":28,"ax":19,"ay":29},
    {"x":98,"y":42,"w":24,"h":21,"ax":30,"ay":33},
    {"x":124,"y":42,"w":24,"h":18,"ax":-3,"ay":33},
    {"x":66,"y":42,"w":30,"h":23,"ax":31,"ay":63},
    {"x":122,"y":0,"w":33,"h":27,"ax":20,"ay":55},
    {"x":0,"y":42,"w":35,"h":26,"ax":15,"ay":41},
    {"x":36,"y":0,"w":30,"h":30,"ax":5,"ay":45},
    {"x":0,"y":0,"w":34,"h":40,"ax":9,"ay":50},
    {"x":37,"y":42,"w":27,"h":24,"ax":5,"ay":45}
  ],
  "anims": {"socks":[[0],[1,2],[3],[4],[5],[6],[7],[8]]},
  "fps": {},
  "of": "fb-cel-kometa-tv",
  "layer": "socks"
};

// Registers the socks layer of fb-cel-molniya-tv; step 6 is split into frames 6 and 7, about 20
// pixels wide each with ax 24 and -21, while the neighbouring steps use one 65-pixel frame.
(window.ATLAS = window.ATLAS || {})["fb-cel-molniya-tv-socks"] = {
  "image": "fb-cel-molniya-tv-socks.webp",
  "mask": "fb-cel-molniya-tv-socks-mask.webp",
  "frames": [
    {"x":329,"y":0,"w":45,"h":24,"ax":18,"ay":29},
    {"x":399,"y":0,"w":57,"h":21,"ax":23,"ay":25},
    {"x":267,"y":0,"w":60,"h":25,"ax":24,"ay":29},
    {"x":200,"y":0,"w":65,"h":26,"ax":24,"ay":29},
    {"x":0,"y":0,"w":64,"h":28,"ax":24,"ay":30},
    {"x":66,"y":0,"w":65,"h":27,"ax":24,"ay":29},
    {"x":376,"y":0,"w":21,"h":22,"ax":24,"ay":24},
    {"x":458,"y":0,"w":19,"h":21,"ax":-21,"ay":30},
    {"x":133,"y":0,"w":65,"h":27,"ax":24,"ay":29}
  ],
  "anims": {"socks":[[0],[1],[2],[3],[4],[5],[6,7],[8]]},
  "fps": {},
  "of": "fb-cel-molniya-tv",
  "layer": "socks"
};

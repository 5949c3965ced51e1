(window.ATLAS = window.ATLAS || {})["gr-cans"] = {
  "image": "gr-cans.webp",
  "mask": "gr-cans-mask.webp",
  "frames": [
    {"x":0,"y":0,"w":74,"h":180,"ax":37,"ay":108.2,"nx":32.9,"ny":18.9},
    {"x":0,"y":182,"w":74,"h":180,"ax":37,"ay":108.2,"nx":32.9,"ny":18.9},
    {"x":0,"y":364,"w":74,"h":180,"ax":37,"ay":108.2,"nx":32.9,"ny":18.9},
    {"x":0,"y":546,"w":74,"h":180,"ax":37,"ay":108.2,"nx":32.9,"ny":18.9}
  ],
  "anims": {"can":[0,1,2,3]},
  "fps": {},
  "note": "Four labels. ax, ay: the middle of the body; nx, ny: the nozzle. The mask marks body and cap."
};

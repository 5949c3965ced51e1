(window.ATLAS = window.ATLAS || {})["gr-cans-gems"] = {
  "image": "gr-cans-gems.webp",
  "mask": "gr-cans-gems-mask.webp",
  "frames": [{"x":0,"y":0,"w":74,"h":180,"ax":37,"ay":108.2,"nx":32.9,"ny":18.9}],
  "anims": {"can":[0]},
  "fps": {},
  "ppm": 560,
  "note": "With rhinestones. ax, ay: the middle of the body; nx, ny: the nozzle. The mask marks body and cap."
};

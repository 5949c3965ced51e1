(window.ATLAS = window.ATLAS || {})["fb-defender"] = {
  "image": "fb-defender.webp",
  "mask": "fb-defender-mask.webp",
  "frames": [
    {"x":644,"y":0,"w":162,"h":259,"ax":80,"ay":250},
    {"x":242,"y":0,"w":236,"h":261,"ax":131,"ay":253},
    {"x":0,"y":0,"w":240,"h":271,"ax":132,"ay":299},
    {"x":480,"y":0,"w":162,"h":260,"ax":74,"ay":251}
  ],
  "anims": {"block":[0,1,2,3]},
  "fps": {"block":12},
  "kit": "#2f6fe0"
};
